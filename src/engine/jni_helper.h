// Calls static methods of the Java side from any thread. The signature follows from the arguments. Without a VM, a
// class or a method nothing happens and the result is empty; a Java exception is logged and cleared.
//
//   jni::callVoid(jni::kGatewayClass, "updateURL", {url, viewId});  // (Ljava/lang/String;I)V
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <variant>
#include <vector>

struct JavaVM_;
struct JNIEnv_;
class _jobject;  // NOLINT(bugprone-reserved-identifier): declared by jni.h
class _jstring;  // NOLINT(bugprone-reserved-identifier): declared by jni.h

namespace quenza::jni {

inline constexpr auto kGatewayClass = "kr/co/k3vane/utils/JNIGateway";
inline constexpr auto kActivityClass = "kr/co/k3vane/engine/GameActivity";

inline constexpr auto kStringType = "Ljava/lang/String;";

// Any object, or null, and the type under which the method declares it.
struct Object {
  _jobject* reference;
  const char* type;
};

using Argument = std::variant<bool, int, int64_t, float, std::string, Object>;
using Arguments = std::vector<Argument>;

void setJavaVM(JavaVM_* vm);
JavaVM_* getJavaVM();
// The calling thread's environment, attaching the thread for the rest of its life if need be; null without a VM.
JNIEnv_* environment();

// Returns whether the method ran.
bool callVoid(const char* className, const char* method, const Arguments& arguments = {});
std::optional<bool> callBool(const char* className, const char* method, const Arguments& arguments = {});
std::optional<int> callInt(const char* className, const char* method, const Arguments& arguments = {});
std::optional<std::string> callString(const char* className, const char* method, const Arguments& arguments = {});
// A new local reference, or null.
_jobject* callObject(const char* className, const char* method, const Arguments& arguments, const char* resultType);

// Standard UTF-8 on our side, emoji included. A null string reads as empty; a new one is a local reference.
std::string toString(JNIEnv_* env, _jstring* text);
_jstring* newString(JNIEnv_* env, const std::string& text);

}  // namespace quenza::jni
