package com.zantorq.pelixquenza;

import com.zantorq.rilo.api.LoginRet;
import com.zantorq.rilo.schedule.SchedulingInfo;
import java.util.List;

/** The native library's platform bridge, as Java code reaches it. Callable from any thread. */
public final class PelixQuenza {
  private PelixQuenza() {}

  public static native void setObserver(int on);

  public static native void nativeRunParam(long inviteTime, int group, int channel, long roomSeq, int room);

  public static native void HxLogin(int platform);

  public static native boolean HxLogout();

  public static native int HxGetLoginRecord(LoginRet record);

  public static native void HxRefreshTkToken();

  public static native void HxSetPermisson(int permissions);

  public static native String HxGetPf();

  public static native String HxGetPfKey();

  public static native void HxSendToJv(int scene, String title, String desc, String url, String imageUrl, int length);

  public static native void HxSendToJvWithPhoto(int scene, String path);

  public static native void HxSendToTamrik(
      int scene, String title, String desc, String url, String mediaTagName, byte[] thumb, int length);

  public static native void HxSendToTamrikWithPhoto(int scene, String mediaTagName, byte[] image, int length);

  public static native boolean HxIsPlatformInstalled(int platform);

  public static native boolean HxIsPlatformSupportApi(int platform);

  public static native boolean HxCheckApiSupport(int api);

  public static native String HxGetVersion();

  public static native String HxGetChannelId();

  public static native String HxGetRegisterChannelId();

  public static native boolean HxFeedBack(String game, String text);

  public static native void HxEnableCrashReport(boolean first, boolean second);

  public static native void throwExp();

  public static native void HxReportEvent(String name, String body, boolean realTime);

  public static native void HxTestSpeed(List<String> addresses);

  public static native int HxGetBestSchedulingIp(SchedulingInfo best, List<String> addresses);
}
