package com.zantorq.rilo.api;

/** The SDK's notices to the native library. Callable from any thread. */
final class HxPlatformObserverForSO {
  private HxPlatformObserverForSO() {}

  static native void OnLoginNotify(LoginRet result);

  static native void OnWakeupNotify(WakeupRet result);

  static native void OnShareNotify(ShareRet result);
}
