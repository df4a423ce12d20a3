/*
 * Wraps each call of a static Java method in a StaticCall, which looks up the class and method,
 * converts the arguments, runs the method and frees the local references. The call functions
 * further down differ in the result type that they name and in how they unpack it. environment()
 * gives each thread its own JNIEnv from the one shared VM, so setJavaVM() has to come before the
 * first call.
 */
#include "engine/jni_helper.h"

#include <jni.h>

#include <array>
#include <atomic>
#include <utility>

#include "base/log.h"
#include "base/text.h"

namespace quenza::jni {
namespace {

std::atomic<JavaVM*> javaVm = nullptr;

// Detaches a thread that was attached here when it ends.
struct ThreadAttachment {
  // Android's runtime aborts when a thread ends while still attached, so the detaching is tied to
  // the end of the thread.
  ~ThreadAttachment() {
    if (attached) javaVm.load()->DetachCurrentThread();
  }
  bool attached = false;
};

std::string signatureOf(const Arguments& arguments, const char* resultType) {
  // Indexed by the variant's alternative, so the order must follow Argument. Object comes last and
  // brings its own type, hence one entry fewer. The arguments true, 5 and 1.5f with the result Z
  // give (ZIF)Z.
  constexpr std::array<const char*, std::variant_size_v<Argument> - 1> kTypes{"Z", "I", "J", "F", kStringType};
  std::string signature = "(";
  for (const Argument& argument : arguments) {
    const auto* object = std::get_if<Object>(&argument);
    signature += object ? object->type : kTypes[argument.index()];
  }
  return signature + ")" + resultType;
}

// A string becomes a new local reference in the call's frame, while the reference in an Object
// stays the caller's.
struct ToJavaValue {
  jvalue operator()(bool value) const { return {.z = value}; }
  jvalue operator()(int value) const { return {.i = value}; }
  jvalue operator()(int64_t value) const { return {.j = value}; }
  jvalue operator()(float value) const { return {.f = value}; }
  jvalue operator()(const std::string& value) const { return {.l = newString(env, value)}; }
  jvalue operator()(Object value) const { return {.l = value.reference}; }

  JNIEnv* env;
};

// One call of a static method. Its local references go when it does.
class StaticCall {
 public:
  // Without a VM, class or method, method_ stays null, and that is what the run functions test.
  StaticCall(const char* className, const char* method, const Arguments& arguments, const char* resultType)
      : env_(environment()), name_(method) {
    if (!env_) return;
    constexpr int kClassAndResult = 2;
    // Makes room for each argument, the class and the result, so two arguments ask for 4. Popping
    // the frame frees them together, which matters on a native thread, where no return to Java
    // would do it.
    env_->PushLocalFrame(static_cast<jint>(arguments.size()) + kClassAndResult);
    class_ = env_->FindClass(className);
    const std::string signature = signatureOf(arguments, resultType);
    if (class_) method_ = env_->GetStaticMethodID(class_, method, signature.c_str());
    if (!method_) {
      // A failed lookup leaves an exception pending, and most JNI calls are not allowed until it
      // is cleared.
      env_->ExceptionClear();
      logMissing("No Java method {}.{}{}", className, method, signature);
      return;
    }
    for (const Argument& argument : arguments) values_.push_back(std::visit(ToJavaValue{env_}, argument));
  }
  StaticCall(const StaticCall&) = delete;
  ~StaticCall() {
    if (env_) env_->PopLocalFrame(nullptr);
  }

  bool run() {
    if (!method_) return false;
    env_->CallStaticVoidMethodA(class_, method_, values_.data());
    return returnedNormally();
  }

  // After an exception the returned value means nothing, so it is dropped for nullopt.
  template <class Result>
  std::optional<Result> run(Result (JNIEnv::*call)(jclass, jmethodID, const jvalue*)) {
    if (!method_) return std::nullopt;
    const Result result = (env_->*call)(class_, method_, values_.data());
    return returnedNormally() ? std::optional(result) : std::nullopt;
  }

  // Ends the call, carrying the result out of its frame of references.
  jobject runForObject() {
    const jobject result = run(&JNIEnv::CallStaticObjectMethodA).value_or(nullptr);
    // PopLocalFrame frees the rest but hands the result back as a reference in the outer frame.
    // Emptying env_ keeps the destructor from popping a second time.
    return env_ ? std::exchange(env_, nullptr)->PopLocalFrame(result) : nullptr;
  }

 private:
  bool returnedNormally() {
    if (!env_->ExceptionCheck()) return true;
    // Described first, since clearing discards the exception and its trace.
    env_->ExceptionDescribe();
    env_->ExceptionClear();
    logError("Java method {} threw an exception", name_);
    return false;
  }

  JNIEnv* env_;
  const char* name_;
  jclass class_ = nullptr;
  jmethodID method_ = nullptr;
  std::vector<jvalue> values_;
};

}  // namespace

void setJavaVM(JavaVM* vm) { javaVm = vm; }

JavaVM* getJavaVM() { return javaVm; }

JNIEnv* environment() {
  JavaVM* vm = javaVm;
  if (!vm) return nullptr;
  void* env = nullptr;
  if (vm->GetEnv(&env, JNI_VERSION_1_4) == JNI_EDETACHED) {
    // Reached only by a thread that the VM does not know yet, so a thread that Java made is never
    // detached from here. As a daemon it does not hold up the VM's shutdown.
    thread_local ThreadAttachment attachment;
    attachment.attached = vm->AttachCurrentThreadAsDaemon(&env, nullptr) == JNI_OK;
  }
  return static_cast<JNIEnv*>(env);
}

bool callVoid(const char* className, const char* method, const Arguments& arguments) {
  return StaticCall(className, method, arguments, "V").run();
}

std::optional<bool> callBool(const char* className, const char* method, const Arguments& arguments) {
  const auto result = StaticCall(className, method, arguments, "Z").run(&JNIEnv::CallStaticBooleanMethodA);
  return result ? std::optional(*result != JNI_FALSE) : std::nullopt;
}

std::optional<int> callInt(const char* className, const char* method, const Arguments& arguments) {
  return StaticCall(className, method, arguments, "I").run(&JNIEnv::CallStaticIntMethodA);
}

std::optional<std::string> callString(const char* className, const char* method, const Arguments& arguments) {
  // Named, so that its frame, and with it the Java string, lives until the text is copied. A null
  // string gives an empty text; nullopt stands for a failed call.
  StaticCall call(className, method, arguments, kStringType);
  const auto result = call.run(&JNIEnv::CallStaticObjectMethodA);
  return result ? std::optional(toString(environment(), static_cast<jstring>(*result))) : std::nullopt;
}

jobject callObject(const char* className, const char* method, const Arguments& arguments, const char* resultType) {
  return StaticCall(className, method, arguments, resultType).runForObject();
}

// Both directions go through UTF-16, since JNI's own "UTF" functions encode characters beyond it differently.
std::string toString(JNIEnv* env, jstring text) {
  if (!text) return {};
  // The length counts UTF-16 units, not characters: an emoji such as U+1F600 takes two.
  std::u16string units(env->GetStringLength(text), u'\0');
  env->GetStringRegion(text, 0, static_cast<jsize>(units.size()), reinterpret_cast<jchar*>(units.data()));
  return VxStringConvert::Utf16ToUtf8(units).value_or("");
}

// A text that Utf8ToUtf16 cannot convert becomes an empty Java string rather than null.
jstring newString(JNIEnv* env, const std::string& text) {
  const std::string wellFormed = utf8Encode(utf8Decode(text));
  const std::u16string units = VxStringConvert::Utf8ToUtf16(wellFormed).value_or(u"");
  return env->NewString(reinterpret_cast<const jchar*>(units.data()), static_cast<jsize>(units.size()));
}

}  // namespace quenza::jni
