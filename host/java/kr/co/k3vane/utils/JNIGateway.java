package kr.co.k3vane.utils;

import kr.co.k3vane.engine.GameActivity;

/** The services that the game asks of the app. */
public final class JNIGateway {
  /** A desktop keyboard covers nothing, but to the game a height of 0 means "not measured". */
  private static final int KEYBOARD_HEIGHT_PIXELS = 1;

  private JNIGateway() {}

  public static void CalcKeyboardhight() {
    GameActivity.runOnGLThread(() -> nativeKeyboardHight(KEYBOARD_HEIGHT_PIXELS));
  }

  /** A desktop keyboard keeps no edit text of its own, so there is none to replace. */
  public static void refreshImeFocus(String text) {}

  private static native void nativeKeyboardHight(int height);
}
