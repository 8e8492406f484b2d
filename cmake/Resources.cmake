# build/lumaroke/ is what the game reads when it runs: the texts of resources/lumaroke/ as they stand, and what
# the tools make.
add_custom_target(resources ALL
  COMMAND ${CMAKE_COMMAND} -E copy_directory ${CMAKE_SOURCE_DIR}/resources/lumaroke ${CMAKE_BINARY_DIR}/lumaroke
  COMMENT "Copying resources")
