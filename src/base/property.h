// QZ_PROPERTY(int, Level, 1) declares getLevel(), setLevel() and the private field m_Level. The initial value may be
// left out. Use it in a public section; the section stays public.
#pragma once

#include <type_traits>

// clang-format off
#define QZ_PROPERTY(Type, Name, ...)                                   \
 private:                                                              \
  Type m_##Name{__VA_ARGS__};                                          \
 public:                                                               \
  std::add_const_t<Type>& get##Name() const { return m_##Name; }       \
  void set##Name(Type value) { m_##Name = static_cast<Type&&>(value); } \
  static_assert(true)

// The same for a record or a collection that callers change in place.
#define QZ_RECORD_PROPERTY(Type, Name, ...) \
  Type& get##Name() { return m_##Name; }    \
  QZ_PROPERTY(Type, Name, __VA_ARGS__)
// clang-format on
