package com.zantorq.rilo.api;

/** How a share ended. */
public final class ShareRet {
  public int platform;
  public int flag;
  public String desc;
}
