# Each folder of tests/ is one program; each test runs in a process of its own, since the game's singletons live
# as long as the process.
find_package(GTest REQUIRED)
include(GoogleTest)

# How long a test may take on a machine that has other things to do, in seconds. The leak checker misreads the
# thread data of the GL driver, and may crash on it.
set(EACH_TEST TIMEOUT 1200 ENVIRONMENT_MODIFICATION
    "LSAN_OPTIONS=set:intercept_tls_get_addr=0:suppressions='${CMAKE_SOURCE_DIR}/tests/driver-leaks.txt'")

# In another copy of the source only the files that include this header are compiled anew; ccache has the others.
file(CONFIGURE OUTPUT ${CMAKE_BINARY_DIR}/test-folders/TestFolders.h CONTENT
"#pragma once
#define SOURCE_FOLDER \"@CMAKE_SOURCE_DIR@\"
#define BUILD_FOLDER \"@CMAKE_BINARY_DIR@\"
" @ONLY)

file(GLOB TEST_FOLDERS CONFIGURE_DEPENDS tests/*)
foreach(FOLDER ${TEST_FOLDERS})
  if(EXISTS ${FOLDER}/CMakeLists.txt)
    add_subdirectory(${FOLDER})
    continue()
  endif()
  file(GLOB_RECURSE TEST_SOURCES CONFIGURE_DEPENDS ${FOLDER}/*.cpp)
  if(NOT TEST_SOURCES)
    continue()
  endif()
  get_filename_component(NAME ${FOLDER} NAME)
  add_executable(test_${NAME} ${TEST_SOURCES})
  target_include_directories(test_${NAME} PRIVATE src tests ${CMAKE_BINARY_DIR}/test-folders)
  target_link_libraries(test_${NAME} stand_in card_hands desktop game engine GTest::gmock GTest::gtest_main)
  target_compile_options(test_${NAME} PRIVATE -O0)  # tests build in a third of the time; the game's code stays as it is
  # A null pointer ends a test anyway. Without these checks the tests build an eighth faster.
  set_source_files_properties(${TEST_SOURCES} PROPERTIES COMPILE_OPTIONS -fno-sanitize=null,alignment,object-size)
  add_dependencies(test_${NAME} resources)
  # In another time zone the tests would meet another hour of the day, and other luck.
  gtest_discover_tests(test_${NAME} TEST_PREFIX "${NAME}: " DISCOVERY_TIMEOUT 60
                       PROPERTIES ${EACH_TEST} ENVIRONMENT TZ=UTC)
endforeach()

target_link_libraries(test_engine PkgConfig::SDL)  # its tests look at SDL's own pictures and events

# The tour through all screens, as ./play shows it where there is no display.
file(GLOB TOUR CONFIGURE_DEPENDS tests/tour/*.txt)
foreach(SCRIPT ${TOUR})
  get_filename_component(NAME ${SCRIPT} NAME_WE)
  add_test(NAME "tour: ${NAME}"
    COMMAND ${CMAKE_SOURCE_DIR}/tools/tour $<TARGET_FILE:tidewick> ${SCRIPT} ${CMAKE_BINARY_DIR}/tour/${NAME})
  set_tests_properties("tour: ${NAME}" PROPERTIES ${EACH_TEST})
endforeach()
