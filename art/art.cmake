# Pictures and sounds, made from the sources beside this file into <build>/assets.
find_package(Python3 REQUIRED COMPONENTS Interpreter)
find_program(RSVG_CONVERT rsvg-convert REQUIRED)

add_executable(finish_sheet ${CMAKE_SOURCE_DIR}/tools/finish_sheet.cpp ${CMAKE_SOURCE_DIR}/src/engine/render/SheetFile.cpp)
target_include_directories(finish_sheet PRIVATE ${CMAKE_SOURCE_DIR}/src)
target_link_libraries(finish_sheet PRIVATE PkgConfig::PNG PkgConfig::ZSTD)

set(ATLAS_FOLDER ${CMAKE_BINARY_DIR}/assets/atlas)
file(GLOB ATLAS_SOURCES CONFIGURE_DEPENDS
  ${CMAKE_SOURCE_DIR}/art/*.py ${CMAKE_SOURCE_DIR}/art/draw/*.py ${CMAKE_SOURCE_DIR}/art/icons/*.svg)
add_custom_command(
  OUTPUT ${ATLAS_FOLDER}/done
  COMMAND ${CMAKE_COMMAND} -E env PYTHONDONTWRITEBYTECODE=1
          ${Python3_EXECUTABLE} ${CMAKE_SOURCE_DIR}/art/build.py ${ATLAS_FOLDER} ${CMAKE_BINARY_DIR}/art
          $<TARGET_FILE:finish_sheet>
  COMMAND ${CMAKE_COMMAND} -E touch ${ATLAS_FOLDER}/done
  DEPENDS finish_sheet ${ATLAS_SOURCES} ${CMAKE_SOURCE_DIR}/art/sprites.txt
  COMMENT "Drawing the atlases"
  VERBATIM)

set(SOUND_FOLDER ${CMAKE_BINARY_DIR}/assets/sound)
add_custom_command(
  OUTPUT ${SOUND_FOLDER}/done
  COMMAND ${CMAKE_COMMAND} -E env PYTHONDONTWRITEBYTECODE=1
          ${Python3_EXECUTABLE} ${CMAKE_SOURCE_DIR}/art/sounds.py ${SOUND_FOLDER}
  COMMAND ${CMAKE_COMMAND} -E touch ${SOUND_FOLDER}/done
  DEPENDS ${CMAKE_SOURCE_DIR}/art/sounds.py ${CMAKE_SOURCE_DIR}/art/kept.py ${CMAKE_SOURCE_DIR}/art/sounds.txt
  COMMENT "Playing the sounds"
  VERBATIM)

add_custom_target(art ALL DEPENDS ${ATLAS_FOLDER}/done ${SOUND_FOLDER}/done)
