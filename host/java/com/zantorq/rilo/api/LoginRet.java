package com.zantorq.rilo.api;

import java.util.Vector;

/** How a login ended, and what it yielded. */
public final class LoginRet {
  public int flag;
  public String desc;
  public int platform;
  public String open_id;
  public Vector<TokenRet> token = new Vector<>();
  public String user_id;
  public String pf;
  public String pf_key;
}
