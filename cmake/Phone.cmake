# The library that the phone's thin Java shell loads. A package for a phone is put together elsewhere.
file(GLOB PHONE_SOURCES CONFIGURE_DEPENDS src/phone/*.cpp)
add_library(phone SHARED ${PHONE_SOURCES})
set_target_properties(phone PROPERTIES OUTPUT_NAME tidewick LIBRARY_OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR}/phone)
target_include_directories(phone PUBLIC src)
target_link_libraries(phone PUBLIC checked PRIVATE game PkgConfig::SDL)
