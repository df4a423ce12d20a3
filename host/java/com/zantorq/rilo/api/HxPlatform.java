package com.zantorq.rilo.api;

import com.zantorq.rilo.consts.EPlatform;
import com.zantorq.rilo.jv.ApiName;
import com.zantorq.rilo.schedule.SchedulingInfo;
import java.util.ArrayList;
import java.util.List;
import kr.co.k3vane.engine.WebViews;

/** The platform's SDK as the native library calls it, for the desktop. */
public final class HxPlatform {
  private static final String CHANNEL = "desktop";

  private HxPlatform() {}

  public static void HxLogin(EPlatform platform) {
    PlatformApps.logIn(platform);
  }

  public static boolean HxLogout() {
    Session.setPlatform(EPlatform.NONE);
    return true;
  }

  public static int HxGetLoginRecord(LoginRet record) {
    record.flag = PlatformApps.storedLoginFlag();
    return Session.describe(record).platform;
  }

  public static void HxRefreshTkToken() {
    PlatformApps.refreshTokens();
  }

  public static String HxGetPf() {
    return Session.describe(new LoginRet()).pf;
  }

  public static String HxGetPfKey() {
    return Session.describe(new LoginRet()).pf_key;
  }

  public static void HxSendToTamrik(
      int scene, String title, String desc, String url, String mediaTagName, byte[] thumb, int length) {
    PlatformApps.share(EPlatform.CHAT_APP, scene, title, desc, url, mediaTagName, thumb.length);
    WebViews.showFullScreen(url);
  }

  public static void HxSendToTamrikWithPhoto(int scene, String mediaTagName, byte[] image, int length) {
    PlatformApps.share(EPlatform.CHAT_APP, scene, mediaTagName, image.length);
  }

  public static void HxSendToJv(int scene, String title, String desc, String url, String imageUrl, int length) {
    PlatformApps.share(EPlatform.MESSENGER, scene, title, desc, url, imageUrl);
    WebViews.showFullScreen(url);
  }

  public static void HxSendToJvWithPhoto(int scene, String filePath) {
    PlatformApps.share(EPlatform.MESSENGER, scene, filePath);
  }

  public static boolean HxIsPlatformInstalled(EPlatform platform) {
    return PlatformApps.isInstalled(platform);
  }

  public static boolean HxIsPlatformSupportApi(EPlatform platform) {
    return PlatformApps.isInstalled(platform);
  }

  public static boolean HxCheckApiSupport(ApiName api) {
    return api != null;
  }

  public static String HxGetVersion() {
    return "1.0-desktop";
  }

  public static String HxGetChannelId() {
    return CHANNEL;
  }

  public static String HxGetRegisterChannelId() {
    return CHANNEL;
  }

  /** Takes the first of the "host:port" addresses, since the desktop measures none. Returns 0, or -1 without one. */
  public static int HxGetBestSchedulingIp(SchedulingInfo best, List<String> addresses) {
    if (addresses.isEmpty() || !addresses.get(0).matches("[^:]+:\\d{1,5}")) {
      return -1;
    }
    String[] hostAndPort = addresses.get(0).split(":");
    best.ip = hostAndPort[0];
    best.port = Integer.parseInt(hostAndPort[1]);
    return 0;
  }

  // The desktop asks for no permissions and reports to nobody.

  public static void HxSetPermisson(int permissions) {}

  public static boolean HxFeedback(String game, String text) {
    return false;
  }

  public static void HxEnableCrashReport(boolean first, boolean second) {}

  public static void HxReportEvent(String name, String body, boolean realTime) {}

  public static void HxTestSpeed(ArrayList<String> addresses) {}
}
