// The notices that the Java side sends from threads of its own. Each is copied, and handled on the frame thread.
#include "platform/frame_queue.h"
#include "platform/hx_platform_callback.h"
#include "platform/java_records.h"
#include "platform/mirto_manager.h"
#include "platform/sns_bridge.h"

using namespace quenza;

namespace {

void post(std::function<void()> work) { FrameQueue::shared().post(std::move(work)); }

template <class Record>
void postNotice(Record record) {
  post([record = std::move(record)] { HxPlatform::GetInstance()->notify(record); });
}

void postText(JNIEnv* env, jstring text, void (SnsBridge::*parse)(std::string_view)) {
  post([parse, copy = jni::toString(env, text)] { (snsBridge().*parse)(copy); });
}

void postInvitation(const std::optional<LaunchParameter>& invitation) {
  if (invitation) post([invitation = *invitation] { cMiRtoManager::ReceiveRunParamInfo(invitation); });
}

}  // namespace

#define SDK_NOTICE(name) JNIEXPORT void Java_com_zantorq_rilo_api_HxPlatformObserverForSO_##name
#define GAME_NOTICE(name) JNIEXPORT void Java_com_zantorq_pelixquenza_PelixQuenza_##name
#define MIRTO_NOTICE(name) JNIEXPORT void Java_kr_co_k3vane_utils_##name

extern "C" {

SDK_NOTICE(OnLoginNotify)(JNIEnv*, jclass, jobject result) {
  // An empty record would read as a success.
  if (result) postNotice(readLoginRet(JavaObject::borrow(result)));
}

SDK_NOTICE(OnWakeupNotify)(JNIEnv*, jclass, jobject result) { postNotice(readWakeupRet(JavaObject::borrow(result))); }

SDK_NOTICE(OnShareNotify)(JNIEnv*, jclass, jobject result) { postNotice(readShareRet(JavaObject::borrow(result))); }

GAME_NOTICE(setObserver)(JNIEnv*, jclass, jint on) {
  post([on] { HxPlatform::GetInstance()->HxSetObserver(on == 1 ? HxPlatformCallback::instance() : nullptr); });
}

GAME_NOTICE(nativeRunParam)(JNIEnv*, jclass, jlong inviteTime, jint group, jint channel, jlong roomSeq, jint room) {
  postInvitation(LaunchParameter::make(inviteTime, group, channel, roomSeq, room));
}

MIRTO_NOTICE(nativeRunParam)(JNIEnv*, jclass, jlong inviteTime, jint group, jint channel, jlong roomSeq, jint room) {
  postInvitation(LaunchParameter::make(inviteTime, group, channel, roomSeq, room));
}

MIRTO_NOTICE(nativeCheckLogin)(JNIEnv*, jclass, jint loggedIn) {
  post([loggedIn] { snsBridge().CheckFacebookLogin(loggedIn == 1); });
}

MIRTO_NOTICE(nativeSetMyInfo)(JNIEnv* env, jclass, jstring profile, jint length) {
  if (length > 0) postText(env, profile, &SnsBridge::ParseMyInfo);
}

MIRTO_NOTICE(nativeFriendInfo)(JNIEnv* env, jclass, jstring friends, jint length) {
  if (length > 0) postText(env, friends, &SnsBridge::ParseFriendInfo);
}

MIRTO_NOTICE(nativeSetValidSession)(JNIEnv*, jclass) {}

MIRTO_NOTICE(nativeOnSendMessage)(JNIEnv* env, jclass, jobject, jstring result) {
  postText(env, result, &SnsBridge::ParseOnSendMessage);
}

MIRTO_NOTICE(nativeMirtoError)(JNIEnv*, jclass, jint code) {
  post([code] { cMiRtoManager::ReceiveMirtoError(code); });
}

MIRTO_NOTICE(nativeEndPostStory)(JNIEnv*, jclass) { post(cMiRtoManager::KeyboardHide); }

}  // extern "C"
