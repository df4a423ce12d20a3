package com.zantorq.rilo.api;

import com.zantorq.rilo.consts.EPlatform;
import java.util.StringJoiner;

/**
 * Stands in for the messenger and the chat app, and for the person who answers their dialogs. They agree to everything
 * at once, unless the public methods tell them otherwise.
 */
public final class PlatformApps {
  private static final int SUCCESS = 0;
  private static final int TOKEN_REFRESHED = 2005;

  private static volatile boolean chatAppInstalled = true;
  private static volatile int loginFlag = SUCCESS;
  private static volatile int storedLoginFlag = SUCCESS;
  private static volatile String lastShare = "";

  private PlatformApps() {}

  public static void setChatAppInstalled(boolean installed) {
    chatAppInstalled = installed;
  }

  /** Any flag but 0 refuses the logins from now on. */
  public static void answerLoginsWith(int flag) {
    loginFlag = flag;
  }

  /** Leaves a login on the device, as an earlier run would, whose record has the flag. */
  public static void storeLogin(int platform, int flag) {
    Session.setPlatform(EPlatform.getEnum(platform));
    storedLoginFlag = flag;
  }

  /** The player taps a friend's message. What was sent as its "extinfo" comes back as the media tag. */
  public static void openMessage(String extInfo) {
    WakeupRet wakeup = new WakeupRet();
    wakeup.platform = EPlatform.CHAT_APP.ordinal();
    wakeup.media_tag_name = extInfo;
    notice(() -> HxPlatformObserverForSO.OnWakeupNotify(wakeup));
  }

  /** The platform and what was handed to it, joined by "|". */
  public static String lastShare() {
    return lastShare;
  }

  static boolean isInstalled(EPlatform platform) {
    return platform == EPlatform.MESSENGER || (platform == EPlatform.CHAT_APP && chatAppInstalled);
  }

  static int storedLoginFlag() {
    return storedLoginFlag;
  }

  static void logIn(EPlatform platform) {
    Session.setPlatform(loginFlag == SUCCESS ? platform : EPlatform.NONE);
    reportLogin(loginFlag);
  }

  static void refreshTokens() {
    Session.renewTokens();
    reportLogin(TOKEN_REFRESHED);
  }

  static void share(EPlatform platform, Object... content) {
    StringJoiner description = new StringJoiner("|").add(platform.name());
    for (Object part : content) {
      description.add(String.valueOf(part));
    }
    lastShare = description.toString();

    ShareRet result = new ShareRet();
    result.platform = platform.ordinal();
    notice(() -> HxPlatformObserverForSO.OnShareNotify(result));
  }

  private static void reportLogin(int flag) {
    storedLoginFlag = SUCCESS;
    LoginRet result = Session.describe(new LoginRet());
    result.flag = flag;
    notice(() -> HxPlatformObserverForSO.OnLoginNotify(result));
  }

  /** Notices come from a thread of the SDK's own. Waiting for it keeps a run on a stepped clock repeatable. */
  private static void notice(Runnable delivery) {
    Thread thread = new Thread(delivery, "platform-sdk");
    thread.start();
    try {
      thread.join();
    } catch (InterruptedException interruption) {
      Thread.currentThread().interrupt();
    }
  }
}
