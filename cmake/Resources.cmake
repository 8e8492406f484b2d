set(FONTS wqy/wqy-microhei.ttc leckerli-one/LeckerliOne-Regular.ttf
    noto/NotoSansThaiUI-Regular.ttf noto/NotoSansThaiUI-Bold.ttf
    noto/NotoSansKhmerUI-Regular.ttf noto/NotoSansKhmerUI-Bold.ttf)
list(TRANSFORM FONTS PREPEND /usr/share/fonts/truetype/)

# build/lumaroke/ is what the game reads when it runs: the texts of resources/lumaroke/ as they stand, and what
# the tools make.
add_custom_target(resources ALL
  COMMAND ${CMAKE_COMMAND} -E copy_directory ${CMAKE_SOURCE_DIR}/resources/lumaroke ${CMAKE_BINARY_DIR}/lumaroke
  COMMAND ${CMAKE_COMMAND} -E make_directory ${CMAKE_BINARY_DIR}/lumaroke/fonts
  COMMAND ${CMAKE_COMMAND} -E copy_if_different ${FONTS} ${CMAKE_BINARY_DIR}/lumaroke/fonts
  COMMENT "Copying resources")
