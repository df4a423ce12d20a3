package com.zantorq.rilo.jv;

/** The messenger's optional abilities, in the order of their numbers. */
public enum ApiName {
  SEND_WITH_PHOTO;

  /** Null for an unknown number. */
  public static ApiName getEnum(int number) {
    return number >= 0 && number < values().length ? values()[number] : null;
  }
}
