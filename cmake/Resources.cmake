# build/lumaroke/ is what the game reads when it runs: the texts of resources/lumaroke/ as they stand, and what
# the tools make.
add_custom_target(resources ALL
  COMMAND ${CMAKE_COMMAND} -E copy_directory ${CMAKE_SOURCE_DIR}/resources/lumaroke ${CMAKE_BINARY_DIR}/lumaroke
  COMMAND ${CMAKE_COMMAND} -E make_directory ${CMAKE_BINARY_DIR}/lumaroke/fonts
  COMMAND ${CMAKE_COMMAND} -E copy_if_different /usr/share/fonts/truetype/wqy/wqy-microhei.ttc
          /usr/share/fonts/truetype/leckerli-one/LeckerliOne-Regular.ttf ${CMAKE_BINARY_DIR}/lumaroke/fonts
  COMMENT "Copying resources")
