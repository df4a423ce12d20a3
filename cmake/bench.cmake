# build/quenza-bench prints the performance table. Only ./run bench builds it.
quenza_sources(sources bench)
add_executable(quenza-bench EXCLUDE_FROM_ALL ${sources})
target_link_libraries(quenza-bench PRIVATE $<LINK_ONLY:test_support> quenza_settings benchmark::benchmark)
add_dependencies(quenza-bench game)
