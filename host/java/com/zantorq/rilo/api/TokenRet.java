package com.zantorq.rilo.api;

/** One token of a login. */
public final class TokenRet {
  public int type;
  public String value;
  public long expiration;
}
