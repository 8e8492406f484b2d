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
