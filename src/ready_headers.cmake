# What nearly every file of the game reads anyway, compiled once for all of them: a third less work. Files include what
# they use nevertheless.
set(READY "")
foreach(header algorithm array chrono cmath coroutine functional map memory optional set span string string_view utility
        unordered_map variant vector fmt/format.h gmp.h)
  string(APPEND READY "#include <${header}>\n")
endforeach()
file(CONFIGURE OUTPUT ready_headers.hpp CONTENT "${READY}")

# CMake's own way writes the folder of the build into the result, and ccache then finds nothing again in another clone.
# Here every clone gets the same result, whose source is "in the folder where the compiler runs".
set_source_files_properties(${CMAKE_BINARY_DIR}/ready_headers.hpp PROPERTIES LANGUAGE CXX)
add_library(ready_headers OBJECT ${CMAKE_BINARY_DIR}/ready_headers.hpp)
target_link_libraries(ready_headers PRIVATE sawmill_common)
target_compile_options(ready_headers PRIVATE -x c++-header -fpch-instantiate-templates
  "SHELL:-Xclang -fno-pch-timestamp" -working-directory=/proc/self/cwd)

set(READY_HEADERS ${CMAKE_BINARY_DIR}/CMakeFiles/ready_headers.dir/ready_headers.hpp.o)
target_compile_options(game PRIVATE "SHELL:-include-pch ${READY_HEADERS}")
add_dependencies(game ready_headers)
set_source_files_properties(${GAME_SOURCES} PROPERTIES OBJECT_DEPENDS ${READY_HEADERS})
