# What nearly every file of the game reads anyway, compiled once for all of them: a third less work, and half of it for the
# tests. Files include what they use nevertheless.

# ready_headers(NAME MORE...): the target NAME compiles these headers, and MORE of them.
#
# CMake's own way writes the folder of the build into the result, and ccache then finds nothing again in another clone.
# Here every clone gets the same result, whose source is "in the folder where the compiler runs".
function(ready_headers name)
  set(content "")
  foreach(header algorithm array chrono cmath coroutine functional map memory optional set span string string_view utility
          unordered_map variant vector fmt/format.h gmp.h ${ARGN})
    string(APPEND content "#include <${header}>\n")
  endforeach()
  file(CONFIGURE OUTPUT ${name}.hpp CONTENT "${content}")
  set_source_files_properties(${CMAKE_BINARY_DIR}/${name}.hpp PROPERTIES LANGUAGE CXX)
  add_library(${name} OBJECT ${CMAKE_BINARY_DIR}/${name}.hpp)
  target_link_libraries(${name} PRIVATE sawmill_common)
  target_compile_options(${name} PRIVATE -x c++-header -fpch-instantiate-templates
    "SHELL:-Xclang -fno-pch-timestamp" -working-directory=/proc/self/cwd)
endfunction()

# Each file of the target reads them first. Both need the same options.
function(read_ready_headers target name)
  set(compiled ${CMAKE_BINARY_DIR}/CMakeFiles/${name}.dir/${name}.hpp.o)
  get_target_property(sources ${target} SOURCES)
  target_compile_options(${target} PRIVATE -include-pch ${compiled})
  add_dependencies(${target} ${name})
  set_source_files_properties(${sources} PROPERTIES OBJECT_DEPENDS ${compiled})
endfunction()
