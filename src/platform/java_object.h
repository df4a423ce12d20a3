// A Java object for the length of one call, on one thread. Whatever is null or missing reads as empty and takes no
// writes, and no Java exception is left pending.
#pragma once

#include <jni.h>

#include <span>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/jni_helper.h"

namespace quenza {

class JavaObject {
 public:
  // Takes over a local reference.
  explicit JavaObject(jobject local = nullptr) : object_(local) {}
  JavaObject(JavaObject&& other) noexcept : object_(std::exchange(other.object_, nullptr)) {}
  ~JavaObject();

  // For the argument of a native method.
  static JavaObject borrow(jobject object);
  static JavaObject construct(const char* className);
  static JavaObject ofText(const std::string& text);
  static JavaObject ofBytes(std::string_view bytes);
  static JavaObject ofTexts(std::span<const std::string> texts);  // an ArrayList

  jni::Object as(const char* type) const { return {object_, type}; }

  int intField(const char* name) const;
  int64_t longField(const char* name) const;
  std::string textField(const char* name) const { return objectField(name, jni::kStringType).text(); }
  JavaObject objectField(const char* name, const char* type) const;
  void setField(const char* name, int value);
  void setField(const char* name, int64_t value);
  void setField(const char* name, const std::string& value);

  // Of a String.
  std::string text() const;
  // Of a byte array: as many of the wanted bytes as it has.
  std::string bytes(int wanted) const;
  // Of a List.
  int size() const;
  JavaObject at(int index) const;
  std::vector<std::string> texts() const;
  void add(const JavaObject& item);

 private:
  template <class Id>
  Id findMember(Id (JNIEnv::*find)(jclass, const char*, const char*), const char* name, const char* type) const;
  jfieldID field(const char* name, const char* type) const;
  jmethodID method(const char* name, const char* signature) const;

  jobject object_;
};

}  // namespace quenza
