# libquenza.so: one object library for each folder that src/layers.txt names.
set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS src/layers.txt)
file(STRINGS src/layers.txt lines REGEX "^[^#]")
string(REGEX MATCHALL "[a-z_]+" QUENZA_LAYERS "${lines}")
string(REGEX MATCHALL "[a-z_]+\\*" marked "${lines}")
string(REPLACE "*" "" QUENZA_PURE_LAYERS "${marked}")

# What the layers that the practice server shares may link.
add_library(quenza_pure_libraries INTERFACE)
target_link_libraries(quenza_pure_libraries INTERFACE fmt::fmt Threads::Threads PkgConfig::DATA PkgConfig::CURL)

add_library(quenza_settings INTERFACE)
target_include_directories(quenza_settings INTERFACE ${PROJECT_SOURCE_DIR}/src ${PROJECT_SOURCE_DIR})
target_link_libraries(quenza_settings INTERFACE quenza_pure_libraries jni_headers PkgConfig::LUA PkgConfig::MINIZIP
                                                PkgConfig::MEDIA)

set(QUENZA_STANDARD_HEADERS
    <algorithm> <array> <atomic> <chrono> <cmath> <cstdint> <cstring> <deque> <filesystem> <functional> <list> <map>
    <memory> <mutex> <numeric> <optional> <set> <span> <string> <string_view> <thread> <tuple> <unordered_map>
    <unordered_set> <utility> <variant> <vector> <fmt/format.h>)

# For the targets that have no source of their own: the precompiled headers, and the library that joins the layers.
file(CONFIGURE OUTPUT ${PROJECT_BINARY_DIR}/empty.cpp CONTENT "")
add_library(quenza_pch OBJECT ${PROJECT_BINARY_DIR}/empty.cpp)
target_link_libraries(quenza_pch PRIVATE quenza_settings)
target_precompile_headers(quenza_pch PRIVATE ${QUENZA_STANDARD_HEADERS})

add_library(quenza_library SHARED ${PROJECT_BINARY_DIR}/empty.cpp)
set_target_properties(quenza_library PROPERTIES OUTPUT_NAME quenza)
target_link_libraries(quenza_library PUBLIC quenza_settings)
if(NOT QUENZA_SANITIZE)  # the sanitizers' runtime lives in the program
  target_link_options(quenza_library PRIVATE LINKER:--no-undefined)
endif()

foreach(layer ${QUENZA_LAYERS})
  quenza_sources(sources src/${layer})
  add_library(quenza_${layer} OBJECT ${sources})
  target_link_libraries(quenza_${layer} PRIVATE quenza_settings)
  target_precompile_headers(quenza_${layer} REUSE_FROM quenza_pch)
  target_link_libraries(quenza_library PRIVATE quenza_${layer})
endforeach()
