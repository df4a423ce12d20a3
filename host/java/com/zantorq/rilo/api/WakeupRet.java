package com.zantorq.rilo.api;

/** Why the platform brought the game to the front. */
public final class WakeupRet {
  public int flag;
  public int platform;
  public String open_id;
  public String media_tag_name;
  public String desc;
}
