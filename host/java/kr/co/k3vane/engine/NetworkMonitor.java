package kr.co.k3vane.engine;

import java.net.InetAddress;
import java.net.NetworkInterface;
import java.net.SocketException;
import java.util.Collections;
import java.util.List;

/** Tells the library how this machine reaches the network. GL thread only. */
final class NetworkMonitor {
  private static final int NONE = 0;
  private static final int WIFI = 1;
  private static final int MOBILE = 2;
  private static final long PERIOD_NANOS = 1_000_000_000;
  private static final String LOOPBACK_ADDRESS = "(https?://)?(localhost|127[.0-9]+|\\[::1\\])([:/].*)?";

  private static boolean watching;
  private static long lastReportNanos;

  private NetworkMonitor() {}

  /** Services on this machine need no network: nothing is reported then, which counts as connected. */
  static void start(String cdnAddress) {
    watching = !cdnAddress.matches(LOOPBACK_ADDRESS);
    report();
  }

  static void reportIfDue() {
    if (System.nanoTime() - lastReportNanos >= PERIOD_NANOS) {
      report();
    }
  }

  static void report() {
    lastReportNanos = System.nanoTime();
    if (watching) {
      GameRenderer.nativeSetNetworkStatus(status());
    }
  }

  private static int status() {
    int status = NONE;
    for (NetworkInterface link : links()) {
      if (!leadsOut(link)) {
        continue;
      }
      if (!link.getName().startsWith("ww")) { // as Linux names mobile modems
        return WIFI;
      }
      status = MOBILE;
    }
    return status;
  }

  private static List<NetworkInterface> links() {
    try {
      return Collections.list(NetworkInterface.getNetworkInterfaces());
    } catch (SocketException noneConfigured) {
      return List.of();
    }
  }

  private static boolean leadsOut(NetworkInterface link) {
    try {
      for (InetAddress address : Collections.list(link.getInetAddresses())) {
        if (!address.isLoopbackAddress() && !address.isLinkLocalAddress()) {
          return link.isUp();
        }
      }
    } catch (SocketException justRemoved) {
      // It leads nowhere any more.
    }
    return false;
  }
}
