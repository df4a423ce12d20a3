// The library's load hook and the native methods of the Java side's GameRenderer. All run on the GL thread.
#include <jni.h>

#include <utility>

#include "app/app_delegate.h"
#include "engine/audio.h"
#include "engine/director.h"
#include "engine/jni_helper.h"
#include "engine/key_value_store.h"
#include "engine/text_field.h"
#include "render/network_status.h"

using namespace quenza;

namespace {

// Destroyed by nativeShutdown only: at the process's exit the services that it purges may be gone.
Application* application = nullptr;

}  // namespace

#define RENDERER_ENTRY(name) Java_kr_co_k3vane_engine_GameRenderer_##name

extern "C" {

JNIEXPORT jint JNI_OnLoad(JavaVM* vm, void*) {
  jni::setJavaVM(vm);
  return JNI_VERSION_1_4;
}

JNIEXPORT void RENDERER_ENTRY(nativeInit)(JNIEnv*, jclass, jint width, jint height) {
  Director::shared().setFrameSize({width, height});
  if (application) return application->applicationDidRecreateSurface();
  application = new AppDelegate;
  if (!application->run()) Application::terminateProcess();
}

JNIEXPORT void RENDERER_ENTRY(nativeResize)(JNIEnv*, jclass, jint width, jint height) {
  Director::shared().setFrameSize({width, height});
}

JNIEXPORT void RENDERER_ENTRY(nativeRender)(JNIEnv*, jclass, jboolean draw) { Director::shared().runFrame(draw); }

JNIEXPORT void RENDERER_ENTRY(nativeTouch)(JNIEnv*, jclass, jint finger, jint phase, jfloat x, jfloat y) {
  Director::shared().dispatchTouch(finger, static_cast<TouchPhase>(phase), {x, y});
}

JNIEXPORT void RENDERER_ENTRY(nativeBackKey)(JNIEnv*, jclass) {
  // As on a phone, an open keyboard takes the key.
  if (const RefPtr<TextField> field = TextField::attached()) return field->keyBackClicked();
  Director::shared().dispatchBackKey();
}

JNIEXPORT void RENDERER_ENTRY(nativeInsertText)(JNIEnv* env, jclass, jstring text) {
  if (const RefPtr<TextField> field = TextField::attached()) field->insertText(jni::toString(env, text));
}

JNIEXPORT void RENDERER_ENTRY(nativeDeleteBackward)(JNIEnv*, jclass) {
  if (const RefPtr<TextField> field = TextField::attached()) field->deleteBackward();
}

JNIEXPORT void RENDERER_ENTRY(nativeSetNetworkStatus)(JNIEnv*, jclass, jint status) {
  vxSetNetworkStatus(static_cast<NetworkStatus>(status));
}

JNIEXPORT void RENDERER_ENTRY(nativeOnPause)(JNIEnv*, jclass) {
  if (application) application->applicationDidEnterBackground();
  KeyValueStore::shared().flush();
}

JNIEXPORT void RENDERER_ENTRY(nativeOnResume)(JNIEnv*, jclass) {
  if (application) application->applicationWillEnterForeground();
}

JNIEXPORT void RENDERER_ENTRY(nativeShutdown)(JNIEnv*, jclass) {
  // The running scene exits while the services still exist; what their purge lets go is released afterwards.
  Director::shared().end();
  delete std::exchange(application, nullptr);
  Director::shared().end();
  KeyValueStore::shared().flush();
  Audio::shared().end();
}

}  // extern "C"
