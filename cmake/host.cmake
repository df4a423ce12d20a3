# The desktop host: quenza.jar (the Java side), a library that journeys share, and the program quenza.
file(GLOB_RECURSE java_sources CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/host/java/*.java)
set(classes ${PROJECT_BINARY_DIR}/java-classes)
add_custom_command(OUTPUT ${PROJECT_BINARY_DIR}/quenza.jar
  COMMAND ${CMAKE_COMMAND} -E rm -rf ${classes}
  COMMAND ${QUENZA_JDK}/bin/javac -encoding UTF-8 -Xlint:all -Werror -XDstringConcat=inline -d ${classes} ${java_sources}
  COMMAND ${QUENZA_JDK}/bin/jar --create --no-compress --file quenza.jar -C ${classes} .
  DEPENDS ${java_sources}
  COMMENT "Compiling the Java side" VERBATIM)
add_custom_target(java_side DEPENDS ${PROJECT_BINARY_DIR}/quenza.jar)

quenza_sources(sources host)
list(FILTER sources EXCLUDE REGEX "/host/main\\.cpp$")
add_library(quenza_host STATIC ${sources})
target_link_libraries(quenza_host PUBLIC quenza_server quenza_library ${QUENZA_JDK}/lib/server/libjvm.so)
target_precompile_headers(quenza_host REUSE_FROM quenza_pch)

add_executable(quenza host/main.cpp)
target_link_libraries(quenza PRIVATE quenza_host)
add_dependencies(quenza java_side assets)
add_dependencies(game quenza)
