package com.zantorq.rilo.api;

import com.zantorq.rilo.consts.EPlatform;
import java.io.IOException;
import java.nio.charset.StandardCharsets;
import java.nio.file.Files;
import java.nio.file.Path;
import kr.co.k3vane.engine.GameActivity;

/**
 * The device's login, with ids and tokens as the practice server expects them. Only the platform is remembered between
 * runs; tokens are made anew.
 */
final class Session {
  private static final int MESSENGER_ACCESS = 1;
  private static final int MESSENGER_PAY = 2;
  private static final int CHAT_ACCESS = 3;
  private static final int CHAT_REFRESH = 5;
  private static final long TOKEN_LIFE_SECONDS = 2 * 60 * 60;
  /** The game's servers keep this much of an open id. */
  private static final int MAX_OPEN_ID_BYTES = 64;

  private static final Path MEMORY = Path.of(System.getProperty("quenza.home", "."), "login-platform");

  private static EPlatform platform = recall();
  private static int tokenSerial;

  private Session() {}

  static synchronized void setPlatform(EPlatform chosen) {
    platform = chosen;
    try {
      Files.writeString(MEMORY, chosen.name());
    } catch (IOException error) {
      System.err.println("The login will not be remembered: " + error);
    }
  }

  static synchronized void renewTokens() {
    tokenSerial++;
  }

  static synchronized LoginRet describe(LoginRet record) {
    record.platform = platform.ordinal();
    if (platform == EPlatform.NONE) {
      return record;
    }
    record.open_id = record.user_id = openId();
    record.pf = "desktop-pf";
    record.pf_key = "desktop-pf-key";
    boolean chat = platform == EPlatform.CHAT_APP;
    record.token.add(chat ? token(CHAT_ACCESS, "tk-access") : token(MESSENGER_ACCESS, "jv-access"));
    record.token.add(chat ? token(CHAT_REFRESH, "tk-refresh") : token(MESSENGER_PAY, "jv-pay"));
    return record;
  }

  private static String openId() {
    String id = "desktop:" + GameActivity.userName();
    while (id.getBytes(StandardCharsets.UTF_8).length > MAX_OPEN_ID_BYTES) {
      id = id.substring(0, id.offsetByCodePoints(id.length(), -1));
    }
    return id;
  }

  private static TokenRet token(int type, String kind) {
    TokenRet token = new TokenRet();
    token.type = type;
    token.value = kind + "." + tokenSerial + "." + openId();
    token.expiration = System.currentTimeMillis() / 1000 + TOKEN_LIFE_SECONDS;
    return token;
  }

  private static EPlatform recall() {
    try {
      return EPlatform.valueOf(Files.readString(MEMORY));
    } catch (IOException | IllegalArgumentException noLogin) {
      return EPlatform.NONE;
    }
  }
}
