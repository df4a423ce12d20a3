# tests/<folder> makes test_<folder>, tests/journeys/<folder> makes journeys_<folder>; both carry the label <folder>.
enable_testing()
include(GoogleTest)

# The sanitizers' runtime guesses the extent of a loaded library's thread-local block from its address. Now and then
# it guesses wrong, and the leak check crashes at exit. Leaks are found without the guess.
set(test_environment ASAN_OPTIONS=intercept_tls_get_addr=0)

add_library(test_settings INTERFACE)
target_link_libraries(test_settings INTERFACE quenza_settings GTest::gmock PkgConfig::HTTPLIB)

add_library(test_pch OBJECT ${PROJECT_BINARY_DIR}/empty.cpp)
target_link_libraries(test_pch PRIVATE test_settings)
target_precompile_headers(test_pch PRIVATE ${QUENZA_STANDARD_HEADERS} <gtest/gtest.h> <gmock/gmock.h>)

# Test code is never the slow part of a test, but it is slow to optimise.
target_compile_options(test_settings INTERFACE -O0)

quenza_sources(sources tests/support)
add_library(test_support STATIC ${sources})
target_link_libraries(test_support PUBLIC test_settings quenza_host quenza_server quenza_library)
target_precompile_headers(test_support REUSE_FROM test_pch)

function(quenza_test_program name folder)
  quenza_sources(sources ${folder})
  add_executable(${name} ${sources})
  target_link_libraries(${name} PRIVATE test_support GTest::gmock_main)
  target_precompile_headers(${name} REUSE_FROM test_pch)
  add_dependencies(${name} assets test_assets java_side)
  cmake_path(GET folder FILENAME label)
  gtest_discover_tests(${name} DISCOVERY_MODE PRE_TEST DISCOVERY_TIMEOUT 60 NO_PRETTY_VALUES
                       PROPERTIES LABELS ${label} TIMEOUT 600 ENVIRONMENT ${test_environment})
endfunction()

file(GLOB folders CONFIGURE_DEPENDS RELATIVE ${PROJECT_SOURCE_DIR}/tests tests/* tests/journeys/*)
list(FILTER folders EXCLUDE REGEX "^(assets|fuzz|journeys|support)$|\\.")
foreach(folder ${folders})
  string(REPLACE "/" "_" name ${folder})
  if(NOT folder MATCHES "^journeys/")
    set(name test_${name})
  endif()
  quenza_test_program(${name} tests/${folder})
endforeach()

# Buying, equipping, combining, matching and playing also have to work on a line with a round trip of 1.5 s.
set(slow_line_journeys
  InventoryJourney.ComparesAndEquipsACard DiceJourney.PreviewsBuysAndEquips
  LuckyItemJourney.EquipsSellsExtendsAndReadsTheBook CardCraftJourney.EnchantsWithTheChosenMaterials
  CardCraftJourney.RaisesTheClassOfAPair CardCraftJourney.ShufflesPlainCards
  ShopJourney.ATicketIsBoughtAndItsStakeEntered ShelfJourney.ABoughtPackIsOpenedAndARefusedOneIsNot
  GiftsJourney.AMailIsGrantedOnceAndABoxOpensFirst RanksJourney.LastWeekIsShownAndRewarded
  Matching.ComputerGameCostsOneCloverAndHasTheChosenBoardAndDifficulty RoomJourney.GuestGetsReadyAndBecomesMaster
  RoomJourney.AutomaticMatchStartsAndChargesBoostersAndCloverOnce */WholeGame.*/AgainstTheComputer)
list(JOIN slow_line_journeys : slow_line_journeys)
foreach(label collection game lobby room social)
  gtest_discover_tests(journeys_${label} DISCOVERY_MODE PRE_TEST DISCOVERY_TIMEOUT 60 NO_PRETTY_VALUES
                       TEST_FILTER ${slow_line_journeys} TEST_SUFFIX .OnASlowLine
                       PROPERTIES LABELS ${label} TIMEOUT 600 ENVIRONMENT ${test_environment}
                                  ENVIRONMENT_MODIFICATION QUENZA_ROUND_TRIP=set:1500)
endforeach()

target_compile_definitions(test_tools PRIVATE QZ_SOURCE_DIR="${PROJECT_SOURCE_DIR}")
add_dependencies(test_host quenza)
add_dependencies(journeys_room quenza quenza-server)

if(QUENZA_SANITIZE)
  # Coverage guides the fuzzers, but slows every other test.
  set(guided protocol)
  if(QUENZA_FUZZ_COVERAGE)
    set(guided ${QUENZA_LAYERS})
  endif()
  foreach(layer ${guided})
    target_compile_options(quenza_${layer} PRIVATE -fsanitize-coverage=inline-8bit-counters,pc-table,trace-cmp)
  endforeach()

  file(GLOB fuzzers CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/tests/fuzz/*.cpp)
  foreach(source ${fuzzers})
    cmake_path(GET source STEM name)
    add_executable(fuzz_${name} ${source})
    target_compile_options(fuzz_${name} PRIVATE -fsanitize=fuzzer)
    target_link_options(fuzz_${name} PRIVATE -fsanitize=fuzzer)
    target_link_libraries(fuzz_${name} PRIVATE test_support)
    add_dependencies(fuzz_${name} assets java_side)
    # A running game keeps memory from one input to the next, so leaks are looked for only at the end.
    add_test(NAME fuzz_${name} COMMAND fuzz_${name} -max_total_time=10 -seed=1 -len_control=0 -detect_leaks=0)
    set_tests_properties(fuzz_${name} PROPERTIES LABELS fuzz ENVIRONMENT ${test_environment})
  endforeach()
endif()
