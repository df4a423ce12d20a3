#include "platform/java_object.h"

#include <algorithm>

#include "base/log.h"

namespace quenza {
namespace {

JNIEnv* env() { return jni::environment(); }

// Clears the exception, if there was one.
bool threw(const char* during) {
  if (!env()->ExceptionCheck()) return false;
  env()->ExceptionClear();
  logError("Java threw an exception at {}", during);
  return true;
}

}  // namespace

JavaObject::~JavaObject() {
  if (object_) env()->DeleteLocalRef(object_);
}

JavaObject JavaObject::borrow(jobject object) { return JavaObject(object ? env()->NewLocalRef(object) : nullptr); }

JavaObject JavaObject::construct(const char* className) {
  if (!env()) return JavaObject();
  const jclass type = env()->FindClass(className);
  const JavaObject heldType(type);
  if (threw(className)) return JavaObject();
  const jmethodID constructor = env()->GetMethodID(type, "<init>", "()V");
  if (threw(className)) return JavaObject();
  const jobject made = env()->NewObject(type, constructor);
  return JavaObject(threw(className) ? nullptr : made);
}

JavaObject JavaObject::ofText(const std::string& text) {
  return JavaObject(env() ? jni::newString(env(), text) : nullptr);
}

JavaObject JavaObject::ofBytes(std::string_view bytes) {
  if (!env()) return JavaObject();
  const auto length = static_cast<jsize>(bytes.size());
  const jbyteArray array = env()->NewByteArray(length);
  if (threw("a new byte array")) return JavaObject();
  env()->SetByteArrayRegion(array, 0, length, reinterpret_cast<const jbyte*>(bytes.data()));
  return JavaObject(array);
}

JavaObject JavaObject::ofTexts(std::span<const std::string> texts) {
  JavaObject list = construct("java/util/ArrayList");
  for (const std::string& text : texts) list.add(ofText(text));
  return list;
}

template <class Id>
Id JavaObject::findMember(Id (JNIEnv::*find)(jclass, const char*, const char*), const char* name,
                          const char* type) const {
  if (!object_) return nullptr;
  const jclass owner = env()->GetObjectClass(object_);
  const JavaObject heldOwner(owner);
  const Id member = (env()->*find)(owner, name, type);
  return threw(name) ? nullptr : member;
}

jfieldID JavaObject::field(const char* name, const char* type) const {
  return findMember(&JNIEnv::GetFieldID, name, type);
}

jmethodID JavaObject::method(const char* name, const char* signature) const {
  return findMember(&JNIEnv::GetMethodID, name, signature);
}

int JavaObject::intField(const char* name) const {
  const jfieldID id = field(name, "I");
  return id ? env()->GetIntField(object_, id) : 0;
}

int64_t JavaObject::longField(const char* name) const {
  const jfieldID id = field(name, "J");
  return id ? env()->GetLongField(object_, id) : 0;
}

JavaObject JavaObject::objectField(const char* name, const char* type) const {
  const jfieldID id = field(name, type);
  return JavaObject(id ? env()->GetObjectField(object_, id) : nullptr);
}

void JavaObject::setField(const char* name, int value) {
  if (const jfieldID id = field(name, "I")) env()->SetIntField(object_, id, value);
}

void JavaObject::setField(const char* name, int64_t value) {
  if (const jfieldID id = field(name, "J")) env()->SetLongField(object_, id, value);
}

void JavaObject::setField(const char* name, const std::string& value) {
  if (const jfieldID id = field(name, jni::kStringType)) env()->SetObjectField(object_, id, ofText(value).object_);
}

std::string JavaObject::text() const { return jni::toString(env(), static_cast<jstring>(object_)); }

std::string JavaObject::bytes(int wanted) const {
  if (!object_) return {};
  const auto array = static_cast<jbyteArray>(object_);
  const jsize length = std::clamp(wanted, 0, env()->GetArrayLength(array));
  std::string bytes(length, '\0');
  env()->GetByteArrayRegion(array, 0, length, reinterpret_cast<jbyte*>(bytes.data()));
  return bytes;
}

int JavaObject::size() const {
  const jmethodID id = method("size", "()I");
  if (!id) return 0;
  const int size = env()->CallIntMethod(object_, id);
  return threw("List.size") ? 0 : size;
}

JavaObject JavaObject::at(int index) const {
  const jmethodID id = method("get", "(I)Ljava/lang/Object;");
  if (!id) return JavaObject();
  const jobject item = env()->CallObjectMethod(object_, id, index);
  return JavaObject(threw("List.get") ? nullptr : item);
}

std::vector<std::string> JavaObject::texts() const {
  std::vector<std::string> texts;
  for (int index = 0, count = size(); index < count; ++index) texts.push_back(at(index).text());
  return texts;
}

void JavaObject::add(const JavaObject& item) {
  const jmethodID id = method("add", "(Ljava/lang/Object;)Z");
  if (!id) return;
  env()->CallBooleanMethod(object_, id, item.object_);
  threw("List.add");
}

}  // namespace quenza
