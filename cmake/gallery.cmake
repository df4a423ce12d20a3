# build/gallery draws contact sheets of sprite files.
quenza_sources(sources tools/gallery)
add_executable(gallery ${sources})
target_link_libraries(gallery PRIVATE quenza_library)
target_precompile_headers(gallery REUSE_FROM quenza_pch)
add_dependencies(gallery assets)
