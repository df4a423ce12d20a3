package kr.co.k3vane.engine;

import java.util.Queue;
import java.util.concurrent.ConcurrentLinkedQueue;

/** The app: loads the library, and passes the window's events on to it. The host calls the "on" methods. */
public final class GameActivity {
  private static final Queue<Runnable> pendingWork = new ConcurrentLinkedQueue<>();
  private static volatile String userName = "";
  private static volatile boolean keyboardShown;
  private static volatile boolean finishing;

  static {
    System.loadLibrary("quenza");
  }

  private GameActivity() {}

  /** Who is signed in on this device. */
  public static String userName() {
    return userName;
  }

  /** Runs the work before the next frame. Callable from any thread. */
  public static void runOnGLThread(Runnable work) {
    pendingWork.add(work);
  }

  public static void finish() {
    finishing = true;
  }

  public static boolean isFinishing() {
    return finishing;
  }

  public static void setKeyboardShown(boolean shown) {
    keyboardShown = shown;
  }

  public static boolean isKeyboardShown() {
    return keyboardShown;
  }

  static void onCreate(String user, String cdnAddress) {
    userName = user;
    NetworkMonitor.start(cdnAddress);
  }

  static void onSurfaceCreated(int width, int height) {
    GameRenderer.nativeInit(width, height);
  }

  static void onSurfaceChanged(int width, int height) {
    GameRenderer.nativeResize(width, height);
  }

  static void onDrawFrame(boolean draw) {
    // Work that is queued meanwhile waits for the next frame.
    for (int count = pendingWork.size(); count > 0; count--) {
      pendingWork.remove().run();
    }
    NetworkMonitor.reportIfDue();
    GameRenderer.nativeRender(draw);
  }

  static void onTouch(int finger, int phase, float x, float y) {
    GameRenderer.nativeTouch(finger, phase, x, y);
  }

  static void onBackPressed() {
    GameRenderer.nativeBackKey();
  }

  static void onText(String text) {
    GameRenderer.nativeInsertText(text);
  }

  static void onDeleteBackward() {
    GameRenderer.nativeDeleteBackward();
  }

  static void onPause() {
    GameRenderer.nativeOnPause();
  }

  static void onResume() {
    NetworkMonitor.report();
    GameRenderer.nativeOnResume();
  }

  static void onDestroy() {
    GameRenderer.nativeShutdown();
  }
}
