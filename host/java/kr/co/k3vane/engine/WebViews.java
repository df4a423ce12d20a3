package kr.co.k3vane.engine;

import java.util.Map;
import java.util.concurrent.ConcurrentHashMap;

/** The web views over the game. The host draws them, between frames, as panels that show their address. */
public final class WebViews {
  private record Bounds(int x, int y, int width, int height) {}

  private static final Map<Integer, Bounds> views = new ConcurrentHashMap<>();

  private WebViews() {}

  /** In surface pixels, y down. */
  public static void place(int viewId, int x, int y, int width, int height) {
    views.put(viewId, new Bounds(x, y, width, height));
  }

  public static void load(int viewId, String url) {
    Bounds bounds = views.get(viewId);
    if (bounds != null) {
      GameActivity.runOnGLThread(() -> showPanel(viewId, bounds.x, bounds.y, bounds.width, bounds.height, url));
    }
  }

  public static void remove(int viewId) {
    views.remove(viewId);
    GameActivity.runOnGLThread(() -> removePanel(viewId));
  }

  public static void showFullScreen(String url) {
    GameActivity.runOnGLThread(() -> showFullScreenPanel(url));
  }

  private static native void showPanel(int viewId, int x, int y, int width, int height, String url);

  private static native void showFullScreenPanel(String url);

  private static native void removePanel(int viewId);
}
