package kr.co.k3vane.engine;

import java.io.IOException;
import java.lang.ProcessBuilder.Redirect;
import java.util.regex.Pattern;

/** Opens links in the desktop's browser. */
public final class Browser {
  /** Addresses come from servers, and the desktop would as readily open a file or start a program. */
  private static final Pattern WEB_ADDRESS = Pattern.compile("(?i)https?://[^\\s\\p{Cntrl}]+");

  private static volatile String lastLink = "";

  private Browser() {}

  public static void open(String url) {
    if (url == null || !WEB_ADDRESS.matcher(url).matches()) {
      System.err.println("Refused a link that is not a web address");
      return;
    }
    lastLink = url;
    if (Boolean.getBoolean("quenza.headless")) {
      return;
    }
    try {
      new ProcessBuilder("xdg-open", url).redirectErrorStream(true).redirectOutput(Redirect.DISCARD).start();
    } catch (IOException error) {
      System.err.println("No browser could be started for " + url);
    }
  }

  /** The last link that was accepted, opened or not. */
  public static String lastLink() {
    return lastLink;
  }
}
