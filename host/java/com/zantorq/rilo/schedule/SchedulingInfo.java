package com.zantorq.rilo.schedule;

/** The server that the SDK recommends. */
public final class SchedulingInfo {
  public String ip;
  public int port;
}
