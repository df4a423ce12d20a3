package com.zantorq.rilo.consts;

/** The platforms, in the order of their numbers. */
public enum EPlatform {
  NONE,
  CHAT_APP,
  MESSENGER;

  public static EPlatform getEnum(int number) {
    return number >= 0 && number < values().length ? values()[number] : NONE;
  }
}
