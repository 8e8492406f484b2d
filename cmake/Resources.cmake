set(FONTS wqy/wqy-microhei.ttc open-sans/OpenSans-Regular.ttf leckerli-one/LeckerliOne-Regular.ttf
    noto/NotoSansThaiUI-Regular.ttf noto/NotoSansThaiUI-Bold.ttf
    noto/NotoSansKhmerUI-Regular.ttf noto/NotoSansKhmerUI-Bold.ttf)
list(TRANSFORM FONTS PREPEND /usr/share/fonts/truetype/)

# A deleted resource must not stay in the build, so everything is made anew then.
file(GLOB_RECURSE RESOURCES RELATIVE ${CMAKE_SOURCE_DIR} CONFIGURE_DEPENDS resources/*)
set(LAST_RESOURCES ${CMAKE_BINARY_DIR}/resources.txt)
if(EXISTS ${LAST_RESOURCES})
  file(STRINGS ${LAST_RESOURCES} DELETED)
  list(REMOVE_ITEM DELETED ${RESOURCES})
  if(DELETED)
    file(GLOB DONE ${CMAKE_BINARY_DIR}/*.done)
    file(REMOVE_RECURSE ${CMAKE_BINARY_DIR}/lumaroke ${CMAKE_BINARY_DIR}/art-stamps ${DONE})
  endif()
endif()
list(JOIN RESOURCES "\n" RESOURCES)
file(WRITE ${LAST_RESOURCES} "${RESOURCES}")

# build/lumaroke/ is what the game reads when it runs: the texts of resources/lumaroke/ as they stand, and what
# the tools make.
add_custom_target(resources ALL
  COMMAND ${CMAKE_COMMAND} -E copy_directory ${CMAKE_SOURCE_DIR}/resources/lumaroke ${CMAKE_BINARY_DIR}/lumaroke
  COMMAND ${CMAKE_COMMAND} -E make_directory ${CMAKE_BINARY_DIR}/lumaroke/fonts
  COMMAND ${CMAKE_COMMAND} -E copy_if_different ${FONTS} ${CMAKE_BINARY_DIR}/lumaroke/fonts
  COMMENT "Copying resources")

# Lets a tool make its part of build/lumaroke/, whenever the tool or a text in those folders of resources/ has changed:
#   make_resources(sounds "Playing music" FROM sounds COMMAND musician ARGUMENTS...)
#
# The mark of what is done is as old as the beginning of the work, so that the next build also takes what somebody saves
# meanwhile. The folders count, too: one is newer when a text comes back to it, however old that text is.
function(make_resources NAME COMMENT)
  cmake_parse_arguments(PARSE_ARGV 2 MADE "" "" "FROM;COMMAND")
  list(GET MADE_COMMAND 0 TOOL)
  list(TRANSFORM MADE_FROM PREPEND ${CMAKE_SOURCE_DIR}/resources/)
  list(TRANSFORM MADE_FROM APPEND /*.txt OUTPUT_VARIABLE TEXTS)
  file(GLOB TEXTS CONFIGURE_DEPENDS ${TEXTS})
  set(DONE ${CMAKE_BINARY_DIR}/${NAME}.done)
  add_custom_command(OUTPUT ${DONE}
    COMMAND ${CMAKE_COMMAND} -E touch ${DONE}.new
    COMMAND ${MADE_COMMAND}
    COMMAND ${CMAKE_COMMAND} -E rename ${DONE}.new ${DONE}
    DEPENDS ${TOOL} ${MADE_FROM} ${TEXTS}
    COMMENT ${COMMENT})
  add_custom_target(${NAME} DEPENDS ${DONE})
  add_dependencies(resources ${NAME})
endfunction()
