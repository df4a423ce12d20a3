# The practice server: a library that the host and the tests embed, and the program quenza-server.
quenza_sources(sources server)
list(FILTER sources EXCLUDE REGEX "/server/main\\.cpp$")
add_library(quenza_server STATIC ${sources})
target_link_libraries(quenza_server PRIVATE $<BUILD_INTERFACE:quenza_settings> PkgConfig::HTTPLIB)
target_precompile_headers(quenza_server REUSE_FROM quenza_pch)

add_executable(quenza-server server/main.cpp)
list(TRANSFORM QUENZA_PURE_LAYERS PREPEND quenza_ OUTPUT_VARIABLE pure_layers)
target_link_libraries(quenza-server PRIVATE quenza_server ${pure_layers} quenza_settings)
target_link_options(quenza-server PRIVATE LINKER:--as-needed)
add_dependencies(game quenza-server)
