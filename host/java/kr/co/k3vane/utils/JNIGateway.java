package kr.co.k3vane.utils;

import kr.co.k3vane.engine.Browser;
import kr.co.k3vane.engine.GameActivity;
import kr.co.k3vane.engine.WebViews;

/** The services that the game asks of the app. */
public final class JNIGateway {
  /** A desktop keyboard covers nothing, but to the game a height of 0 means "not measured". */
  private static final int KEYBOARD_HEIGHT_PIXELS = 1;

  private static volatile boolean bannerShown;

  private JNIGateway() {}

  public static void UrlLink(String url) {
    Browser.open(url);
  }

  /** The desktop has no promotions, so its banner is empty. */
  public static void showRWBanner() {
    bannerShown = true;
  }

  public static void removeRWBanner() {
    bannerShown = false;
  }

  public static boolean isBannerShown() {
    return bannerShown;
  }

  public static void displayWebView(String url, String title) {
    WebViews.showFullScreen(url);
  }

  public static void displayWebView(int x, int y, int width, int height, int viewId) {
    WebViews.place(viewId, x, y, width, height);
  }

  public static void updateURL(String url, int viewId) {
    WebViews.load(viewId, url);
  }

  public static void removeWebView(int viewId) {
    WebViews.remove(viewId);
  }

  public static void CalcKeyboardhight() {
    GameActivity.runOnGLThread(() -> nativeKeyboardHight(KEYBOARD_HEIGHT_PIXELS));
  }

  /** A desktop keyboard keeps no edit text of its own, so there is none to replace. */
  public static void refreshImeFocus(String text) {}

  private static native void nativeKeyboardHight(int height);
}
