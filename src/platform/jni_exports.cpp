// The SDK's calls as the game's Java class reaches them. They touch no game state, so they run on the caller's thread.
#include <algorithm>

#include "base/log.h"
#include "platform/hx_platform.h"
#include "platform/java_records.h"

using namespace quenza;

namespace {

HxPlatform& sdk() { return *HxPlatform::GetInstance(); }

std::string text(jstring source) { return JavaObject::borrow(source).text(); }

jstring loggedChannel(JNIEnv* env, const std::string& channelId) {
  logInfo("channelId: {}", channelId);
  return jni::newString(env, channelId);
}

}  // namespace

#define GAME_ENTRY(Result, name) JNIEXPORT Result Java_com_zantorq_pelixquenza_PelixQuenza_##name

extern "C" {

GAME_ENTRY(void, HxLogin)(JNIEnv*, jclass, jint platform) { sdk().HxLogin(static_cast<_ePlatform>(platform)); }

GAME_ENTRY(jboolean, HxLogout)(JNIEnv*, jclass) {
  const bool done = sdk().HxLogout();
  logInfo("{}", done);
  return done;
}

GAME_ENTRY(jint, HxGetLoginRecord)(JNIEnv*, jclass, jobject target) {
  LoginRet record;
  const _ePlatform platform = sdk().HxGetLoginRecord(record);
  writeLoginRet(record, JavaObject::borrow(target));
  return static_cast<jint>(platform);
}

GAME_ENTRY(void, HxRefreshTkToken)(JNIEnv*, jclass) { sdk().HxRefreshTkToken(); }

GAME_ENTRY(void, HxSetPermisson)(JNIEnv*, jclass, jint permissions) {
  logInfo("permissions: {}", permissions);
  sdk().HxSetPermission(permissions);
}

GAME_ENTRY(jstring, HxGetPf)(JNIEnv* env, jclass) { return jni::newString(env, sdk().HxGetPf()); }

GAME_ENTRY(jstring, HxGetPfKey)(JNIEnv* env, jclass) { return jni::newString(env, sdk().HxGetPfKey()); }

GAME_ENTRY(void, HxSendToJv)
(JNIEnv*, jclass, jint scene, jstring title, jstring desc, jstring url, jstring imageUrl, jint length) {
  sdk().HxSendToJv(scene, text(title), text(desc), text(url), text(imageUrl).substr(0, std::max(length, 0)));
}

GAME_ENTRY(void, HxSendToJvWithPhoto)(JNIEnv*, jclass, jint scene, jstring path) {
  sdk().HxSendToJvWithPhoto(scene, text(path));
}

GAME_ENTRY(void, HxSendToTamrik)
(JNIEnv*, jclass, jint scene, jstring title, jstring desc, jstring url, jstring tag, jbyteArray thumb, jint length) {
  sdk().HxSendToTamrik(scene, text(title), text(desc), text(url), text(tag), JavaObject::borrow(thumb).bytes(length));
}

GAME_ENTRY(void, HxSendToTamrikWithPhoto)(JNIEnv*, jclass, jint scene, jstring tag, jbyteArray image, jint length) {
  sdk().HxSendToTamrikWithPhoto(scene, text(tag), JavaObject::borrow(image).bytes(length));
}

GAME_ENTRY(jboolean, HxIsPlatformInstalled)(JNIEnv*, jclass, jint platform) {
  return sdk().HxIsPlatformInstalled(static_cast<_ePlatform>(platform));
}

GAME_ENTRY(jboolean, HxIsPlatformSupportApi)(JNIEnv*, jclass, jint platform) {
  return sdk().HxIsPlatformSupportApi(static_cast<_ePlatform>(platform));
}

GAME_ENTRY(jboolean, HxCheckApiSupport)(JNIEnv*, jclass, jint api) { return sdk().HxCheckApiSupport(api); }

GAME_ENTRY(jstring, HxGetVersion)(JNIEnv* env, jclass) { return jni::newString(env, sdk().HxGetVersion()); }

GAME_ENTRY(jstring, HxGetChannelId)(JNIEnv* env, jclass) { return loggedChannel(env, sdk().HxGetChannelId()); }

GAME_ENTRY(jstring, HxGetRegisterChannelId)(JNIEnv* env, jclass) {
  return loggedChannel(env, sdk().HxGetRegisterChannelId());
}

GAME_ENTRY(jboolean, HxFeedBack)(JNIEnv*, jclass, jstring game, jstring feedback) {
  return sdk().HxFeedback(text(game), text(feedback));
}

GAME_ENTRY(void, HxEnableCrashReport)(JNIEnv*, jclass, jboolean first, jboolean second) {
  sdk().HxEnableCrashReport(first, second);
}

GAME_ENTRY(void, throwExp)(JNIEnv*, jclass) { logInfo("throwExp"); }

GAME_ENTRY(void, HxReportEvent)(JNIEnv*, jclass, jstring name, jstring body, jboolean realTime) {
  sdk().HxReportEvent(text(name), text(body), realTime);
}

GAME_ENTRY(void, HxTestSpeed)(JNIEnv*, jclass, jobject addresses) {
  sdk().HxTestSpeed(JavaObject::borrow(addresses).texts());
}

GAME_ENTRY(jint, HxGetBestSchedulingIp)(JNIEnv*, jclass, jobject target, jobject addresses) {
  SchedulingInfo best;
  const int result = sdk().HxGetBestSchedulingIp(best, JavaObject::borrow(addresses).texts());
  writeSchedulingInfo(best, JavaObject::borrow(target));
  return result;
}

}  // extern "C"
