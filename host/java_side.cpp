#include "host/java_side.h"

#include <jni.h>

#include <array>
#include <cstdarg>
#include <cstdio>
#include <filesystem>
#include <stdexcept>

#include "base/files.h"
#include "base/log.h"
#include "base/settings.h"
#include "engine/jni_helper.h"
#include "host/page_panels.h"

namespace quenza::host {
namespace {

// The VM's own output. Its JNI checks only print their findings, so they are logged as errors here.
jint JNICALL printFromVm(FILE* stream, const char* format, va_list arguments) {
  std::array<char, 2048> buffer{};
  const int length = std::vsnprintf(buffer.data(), buffer.size(), format, arguments);
  const std::string_view text = buffer.data();
  if (text.starts_with("WARNING")) {
    logError("{}{}", kJniWarningPrefix, text);
  } else {
    std::fputs(buffer.data(), stream);
  }
  return length;
}

std::vector<std::string> vmFlags(const Options& options) {
  std::vector<std::string> flags{
      "-Djava.class.path=" + programFolder() + "quenza.jar", "-Djava.library.path=" + programFolder(),
      "-XX:ErrorFile=" + (std::filesystem::temp_directory_path() / "quenza-crash-%p.log").string(),
      "-XX:-CreateCoredumpOnCrash",
      "-Xrs",    // Interrupts are the window's business.
      "-Xss8m",  // The game runs on this thread's stack.
      // The Java side is tiny: start fast and stay small.
      "-Xint", "-Xmx64m", "-XX:+UseSerialGC", "-XX:-UsePerfData"};
  flags.push_back("-Dquenza.home=" + VxFileUtils::GetWritablePath());
  flags.push_back(fmt::format("-Dquenza.headless={}", options.headless));
  // The check of signal handlers is left out: it raises false alarms while the process exits.
  if (options.checkJni) flags.insert(flags.end(), {"-Xcheck:jni", "-XX:+AllowUserSignalHandlers"});
  return flags;
}

JNIEnv* startVm(const Options& options) {
  std::vector<std::string> flags = vmFlags(options);
  std::string printHook = "vfprintf";
  std::vector<JavaVMOption> vmOptions{{printHook.data(), reinterpret_cast<void*>(printFromVm)}};
  for (std::string& flag : flags) vmOptions.push_back({flag.data(), nullptr});

  JavaVMInitArgs arguments{JNI_VERSION_10, static_cast<jint>(vmOptions.size()), vmOptions.data(), JNI_FALSE};
  JavaVM* vm = nullptr;
  void* env = nullptr;
  if (JNI_CreateJavaVM(&vm, &env, &arguments) != JNI_OK) throw std::runtime_error("cannot start the Java VM");
  return static_cast<JNIEnv*>(env);
}

void callActivity(const char* method, const jni::Arguments& arguments = {}) {
  if (!jni::callVoid(jni::kActivityClass, method, arguments)) {
    throw std::runtime_error(fmt::format("the Java side failed in {}", method));
  }
}

jni::Arguments widthAndHeight(Size pixels) { return {static_cast<int>(pixels.width), static_cast<int>(pixels.height)}; }

}  // namespace

JavaSide::JavaSide(const Options& options) {
  JNIEnv* env = startVm(options);
  // Finding the class initialises it, which loads the library, whose load hook makes the JNI helper usable.
  if (!env->FindClass(jni::kActivityClass)) {
    env->ExceptionDescribe();
    throw std::runtime_error("cannot load quenza.jar and libquenza.so from " + programFolder());
  }
  registerPagePanels(env);
  callActivity("onCreate", {options.user, settings().cdnHost});
}

JavaSide::~JavaSide() { jni::callVoid(jni::kActivityClass, "onDestroy"); }

void JavaSide::surfaceCreated(Size pixels) { callActivity("onSurfaceCreated", widthAndHeight(pixels)); }

void JavaSide::surfaceChanged(Size pixels) { callActivity("onSurfaceChanged", widthAndHeight(pixels)); }

void JavaSide::drawFrame(bool draw) { callActivity("onDrawFrame", {draw}); }

void JavaSide::touch(int finger, TouchPhase phase, Vec2 surfacePoint) {
  callActivity("onTouch", {finger, static_cast<int>(phase), surfacePoint.x, surfacePoint.y});
}

void JavaSide::backKey() { callActivity("onBackPressed"); }

void JavaSide::insertText(const std::string& text) { callActivity("onText", {text}); }

void JavaSide::deleteBackward() { callActivity("onDeleteBackward"); }

void JavaSide::setInBackground(bool inBackground) {
  if (std::exchange(inBackground_, inBackground) != inBackground) callActivity(inBackground ? "onPause" : "onResume");
}

bool JavaSide::isKeyboardShown() const { return jni::callBool(jni::kActivityClass, "isKeyboardShown").value_or(false); }

bool JavaSide::isFinishing() const { return jni::callBool(jni::kActivityClass, "isFinishing").value_or(true); }

}  // namespace quenza::host

// LeakSanitizer asks for this. The VM is never torn down, and neither it nor the GL driver frees all it has.
// NOLINTNEXTLINE(bugprone-reserved-identifier)
extern "C" const char* __lsan_default_suppressions() { return "leak:libjvm.so\nleak:libjava.so\nleak:_dri.so\n"; }

// The VM provokes memory faults on purpose, and has to be the one that handles them.
// NOLINTNEXTLINE(bugprone-reserved-identifier)
extern "C" const char* __asan_default_options() { return "handle_segv=0"; }
