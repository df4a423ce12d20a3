# Third-party libraries, all from the Debian packages in packages.txt.
find_package(PkgConfig REQUIRED)
find_package(Threads REQUIRED)
find_package(fmt REQUIRED)
find_package(GTest REQUIRED)
find_package(benchmark REQUIRED)

pkg_check_modules(DATA REQUIRED IMPORTED_TARGET zlib libcjson libmd)
pkg_check_modules(CURL REQUIRED IMPORTED_TARGET libcurl)
pkg_check_modules(LUA REQUIRED IMPORTED_TARGET lua5.1)
pkg_check_modules(MINIZIP REQUIRED IMPORTED_TARGET minizip)
pkg_check_modules(MEDIA REQUIRED IMPORTED_TARGET glesv1_cm freetype2 sdl2 SDL2_mixer libpng libjpeg libgif)
pkg_check_modules(HTTPLIB REQUIRED IMPORTED_TARGET cpp-httplib)

# Headers, javac and libjvm must come from one JDK, and several may be installed.
file(GLOB jdks /usr/lib/jvm/java-17-openjdk-*)
find_path(QUENZA_JDK include/jni.h PATHS ${jdks} NO_DEFAULT_PATH REQUIRED)
add_library(jni_headers INTERFACE)
target_include_directories(jni_headers SYSTEM INTERFACE ${QUENZA_JDK}/include ${QUENZA_JDK}/include/linux)
