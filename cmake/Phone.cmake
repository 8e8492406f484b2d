# The library that the phone's thin Java shell loads. A package for a phone is put together elsewhere.
find_program(JAVAC javac REQUIRED)
file(REAL_PATH ${JAVAC} JAVA_FOLDER)
cmake_path(GET JAVA_FOLDER PARENT_PATH JAVA_FOLDER)
cmake_path(GET JAVA_FOLDER PARENT_PATH JAVA_FOLDER)

file(GLOB PHONE_SOURCES CONFIGURE_DEPENDS src/phone/*.cpp)
add_library(phone SHARED ${PHONE_SOURCES})
set_target_properties(phone PROPERTIES OUTPUT_NAME tidewick LIBRARY_OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR}/phone)
target_include_directories(phone PUBLIC src ${JAVA_FOLDER}/include ${JAVA_FOLDER}/include/linux)
target_link_libraries(phone PUBLIC checked PRIVATE game PkgConfig::SDL)
