package kr.co.k3vane.utils;

import java.util.Locale;

public final class LocalizeUtils {
  private LocalizeUtils() {}

  /** Such as "en_US". */
  public static String getDeviceLocale() {
    return Locale.getDefault().toString();
  }
}
