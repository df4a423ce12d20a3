package kr.co.k3vane.engine;

/** The native library's entry points. Positions are surface pixels, y down. GL thread only. */
final class GameRenderer {
  private GameRenderer() {}

  static native void nativeInit(int width, int height);

  static native void nativeResize(int width, int height);

  static native void nativeRender(boolean draw);

  /** The finger is its pointer id. The phase is 0 for began, 1 moved, 2 ended, 3 cancelled. */
  static native void nativeTouch(int finger, int phase, float x, float y);

  static native void nativeBackKey();

  static native void nativeInsertText(String text);

  static native void nativeDeleteBackward();

  /** The status is 0 for no network, 1 for Wi-Fi or a cable, 2 for mobile data. */
  static native void nativeSetNetworkStatus(int status);

  static native void nativeOnPause();

  static native void nativeOnResume();

  static native void nativeShutdown();
}
