# One test program for each folder of tests/; a test named *Long or *_long runs only with "./test long".
enable_testing()
include(GoogleTest)

# The engine's tests always run under the sanitizers, so they compile the engine anew with them.
add_library(engine_sanitized OBJECT EXCLUDE_FROM_ALL ${ENGINE_SOURCES})
target_link_libraries(engine_sanitized PUBLIC sawmill_common)
target_compile_options(engine_sanitized PUBLIC ${SANITIZERS})
target_link_options(engine_sanitized INTERFACE ${SANITIZERS})

# So do those of the save: damaged files must not lead the code that reads them astray. That is the mapping and the
# records; the rest of the game comes as it is.
set(SAVE_CODE_PATTERN "/src/save/|Data\\.cpp")
set(SAVE_SOURCES ${GAME_SOURCES})
list(FILTER SAVE_SOURCES INCLUDE REGEX ${SAVE_CODE_PATTERN})
add_library(save_sanitized OBJECT EXCLUDE_FROM_ALL ${SAVE_SOURCES})
add_dependencies(save_sanitized save_code)
target_link_libraries(save_sanitized PUBLIC engine_sanitized)
target_compile_options(save_sanitized PRIVATE ${SANITIZERS})
add_library(rest_of_game INTERFACE)
target_sources(rest_of_game INTERFACE $<FILTER:$<TARGET_OBJECTS:game>,EXCLUDE,${SAVE_CODE_PATTERN}>)

# Compiling a test takes longer than running it, so it isn't optimized; the game's own code in it is that of the release.
add_library(test_code INTERFACE)
target_link_libraries(test_code INTERFACE GTest::gmock)
if(CMAKE_BUILD_TYPE STREQUAL "RelWithDebInfo")
  target_compile_options(test_code INTERFACE -O0 -gline-tables-only)
endif()
ready_headers(ready_headers_for_tests gmock/gmock.h gtest/gtest.h)
target_link_libraries(ready_headers_for_tests PRIVATE test_code small_program)

function(sawmill_tests folder)
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS tests/${folder}/*.cpp)
  if(NOT sources)
    return()
  endif()
  string(REPLACE "/" "_" name ${folder}_tests)
  add_executable(${name} ${sources})
  target_include_directories(${name} PRIVATE tests)
  target_link_libraries(${name} PRIVATE test_code ${ARGN} GTest::gtest_main)
  if("game" IN_LIST ARGN)
    read_ready_headers(${name} ready_headers_for_tests)
  endif()
  gtest_discover_tests(${name} WORKING_DIRECTORY ${CMAKE_SOURCE_DIR} TEST_FILTER "-*Long" DISCOVERY_TIMEOUT 60)
  gtest_discover_tests(${name} WORKING_DIRECTORY ${CMAKE_SOURCE_DIR} TEST_FILTER "*Long" TEST_LIST ${name}_long
                       PROPERTIES LABELS long TIMEOUT 5400 DISCOVERY_TIMEOUT 60)
endfunction()

sawmill_tests(engine engine_sanitized)
sawmill_tests(save save_sanitized rest_of_game engine_sanitized)
foreach(folder framework game economy badges events stage production ui orders managers shop pass tutorial village platform start)
  sawmill_tests(${folder} game engine small_program)
endforeach()

# A file of the game that names a missing picture, class or part fails the build.
file(GLOB_RECURSE SHIPPED_FILES CONFIGURE_DEPENDS assets/*)
set(SHIPPED_FILES_READ ${CMAKE_BINARY_DIR}/shipped_files_read)
add_custom_command(
  OUTPUT ${SHIPPED_FILES_READ}
  COMMAND ui_tests --gtest_filter=ShippedFiles.* --gtest_brief=1
  COMMAND ${CMAKE_COMMAND} -E touch ${SHIPPED_FILES_READ}
  DEPENDS ${SHIPPED_FILES} ${ATLAS_FOLDER}/done ${SOUND_FOLDER}/done
  WORKING_DIRECTORY ${CMAKE_SOURCE_DIR}
  COMMENT "Reading the game's files"
  VERBATIM)
add_custom_target(shipped_files ALL DEPENDS ${SHIPPED_FILES_READ})

# Each script of tests/scripts plays the game as a new player. It fails when one of its commands does. It plays on a small
# machine, too, where popups are destroyed when they close.
file(GLOB SCRIPTS CONFIGURE_DEPENDS tests/scripts/*.txt)
foreach(script ${SCRIPTS})
  get_filename_component(name ${script} NAME_WE)
  set(play COMMAND ${CMAKE_SOURCE_DIR}/tests/play $<TARGET_FILE:sawmill> ${script})
  add_test(NAME play.${name} ${play})
  add_test(NAME play.${name}.small ${play} --memory 1)
  if(name MATCHES "^long_")
    set_tests_properties(play.${name} play.${name}.small PROPERTIES LABELS long TIMEOUT 5400)
  else()
    set_tests_properties(play.${name} play.${name}.small PROPERTIES TIMEOUT 300)
  endif()
endforeach()

# Screens and stage share a wide window.
foreach(size 1366x768 1920x1080 2560x1080)
  foreach(name offline desk)
    add_test(NAME play.${name}.${size} COMMAND ${CMAKE_SOURCE_DIR}/tests/play $<TARGET_FILE:sawmill>
                                               ${CMAKE_SOURCE_DIR}/tests/scripts/${name}.txt --size ${size})
    set_tests_properties(play.${name}.${size} PROPERTIES TIMEOUT 300)
  endforeach()
endforeach()

# The same luck and the same script lead to the same state, to the last letter.
add_test(NAME play.twice COMMAND bash -c [=[first=$("$0" "$1" "$2") && [ -n "$first" ] && [ "$first" = "$("$0" "$1" "$2")" ]]=]
         ${CMAKE_SOURCE_DIR}/tests/play $<TARGET_FILE:sawmill> ${CMAKE_SOURCE_DIR}/tests/scripts/new_game.txt)

add_test(NAME complaints COMMAND ${CMAKE_SOURCE_DIR}/tests/complaints $<TARGET_FILE:sawmill>)
add_test(NAME devices COMMAND ${CMAKE_SOURCE_DIR}/tests/devices $<TARGET_FILE:sawmill>)
add_test(NAME kill COMMAND ${CMAKE_SOURCE_DIR}/tests/kill $<TARGET_FILE:sawmill> 10)
add_test(NAME kill_long COMMAND ${CMAKE_SOURCE_DIR}/tests/kill $<TARGET_FILE:sawmill> 200)
# Random taps, drags and screens.
add_test(NAME taps COMMAND ${CMAKE_SOURCE_DIR}/tests/taps $<TARGET_FILE:sawmill> 3)
add_test(NAME taps_long COMMAND ${CMAKE_SOURCE_DIR}/tests/taps $<TARGET_FILE:sawmill> 300)
# Players who follow the tutorials in their own way.
add_test(NAME hands COMMAND ${CMAKE_SOURCE_DIR}/tests/hands $<TARGET_FILE:sawmill> 10)
add_test(NAME hands_long COMMAND ${CMAKE_SOURCE_DIR}/tests/hands $<TARGET_FILE:sawmill> 400)
# Players who buy whatever they like.
add_test(NAME buyers COMMAND ${CMAKE_SOURCE_DIR}/tests/buyers $<TARGET_FILE:sawmill> 10 0.5)
add_test(NAME buyers_long COMMAND ${CMAKE_SOURCE_DIR}/tests/buyers $<TARGET_FILE:sawmill> 80 3)
set_tests_properties(play.twice complaints devices kill taps hands buyers PROPERTIES TIMEOUT 300)
set_tests_properties(kill_long taps_long hands_long buyers_long PROPERTIES LABELS long TIMEOUT 5400)

# Saves with odd numbers.
set(ODD_SAVES ${CMAKE_SOURCE_DIR}/tests/odd_saves $<TARGET_FILE:sawmill> ${CMAKE_SOURCE_DIR}/src/save/UserData.fbs)
add_test(NAME odd_saves COMMAND ${ODD_SAVES} 10)
add_test(NAME odd_saves_long COMMAND ${ODD_SAVES} 2000)
set_tests_properties(odd_saves PROPERTIES TIMEOUT 300)
set_tests_properties(odd_saves_long PROPERTIES LABELS long TIMEOUT 5400)

# Run build/release/benchmarks by hand and compare with docs/benchmarks.md.
file(GLOB BENCHMARK_SOURCES CONFIGURE_DEPENDS tests/bench/*.cpp)
add_executable(benchmarks ${BENCHMARK_SOURCES})
target_include_directories(benchmarks PRIVATE tests)
target_link_libraries(benchmarks PRIVATE game engine small_program benchmark::benchmark_main)
