# Each folder of tools/ is a program with a CMakeLists.txt of its own.
file(GLOB TOOL_FOLDERS CONFIGURE_DEPENDS tools/*/CMakeLists.txt)
foreach(FILE ${TOOL_FOLDERS})
  get_filename_component(FOLDER ${FILE} DIRECTORY)
  add_subdirectory(${FOLDER})
endforeach()
