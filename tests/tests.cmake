# One test program for each folder of tests/; a test named *Long* or *_long runs only with "./test long".
enable_testing()
include(GoogleTest)

# The engine's tests always run under the sanitizers, so they compile the engine anew with them.
add_library(engine_sanitized OBJECT EXCLUDE_FROM_ALL ${ENGINE_SOURCES})
target_link_libraries(engine_sanitized PUBLIC sawmill_common)
target_compile_options(engine_sanitized PUBLIC ${SANITIZERS})
target_link_options(engine_sanitized INTERFACE ${SANITIZERS})

function(sawmill_tests folder)
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS tests/${folder}/*.cpp)
  if(NOT sources)
    return()
  endif()
  string(REPLACE "/" "_" name ${folder}_tests)
  add_executable(${name} ${sources})
  target_include_directories(${name} PRIVATE tests)
  target_compile_definitions(${name} PRIVATE SOURCE_DIR="${CMAKE_SOURCE_DIR}")
  target_link_libraries(${name} PRIVATE ${ARGN} GTest::gmock GTest::gtest_main)
  gtest_discover_tests(${name} WORKING_DIRECTORY ${CMAKE_SOURCE_DIR} TEST_FILTER "-*Long*" DISCOVERY_TIMEOUT 60)
  gtest_discover_tests(${name} WORKING_DIRECTORY ${CMAKE_SOURCE_DIR} TEST_FILTER "*Long*" TEST_LIST ${name}_long
                       PROPERTIES LABELS long TIMEOUT 5400 DISCOVERY_TIMEOUT 60)
endfunction()

sawmill_tests(engine engine_sanitized)
foreach(folder framework save game stage production ui orders managers shop)
  sawmill_tests(${folder} game engine)
endforeach()

# Run build/release/benchmarks by hand and compare with docs/benchmarks.md.
file(GLOB BENCHMARK_SOURCES CONFIGURE_DEPENDS tests/bench/*.cpp)
add_executable(benchmarks ${BENCHMARK_SOURCES})
target_include_directories(benchmarks PRIVATE tests)
target_link_libraries(benchmarks PRIVATE game engine benchmark::benchmark_main)
