# Each folder of tests/ is one program; each test runs in a process of its own, since the game's singletons live
# as long as the process.
find_package(GTest REQUIRED)
include(GoogleTest)

# Only who includes this header is compiled anew in another folder; ccache knows the others.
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
  target_link_libraries(test_${NAME} stand_in card_hands game engine GTest::gmock GTest::gtest_main)
  target_compile_options(test_${NAME} PRIVATE -O0)  # they build in a third of the time, and run the same code
  add_dependencies(test_${NAME} resources)
  gtest_discover_tests(test_${NAME} TEST_PREFIX "${NAME}: " DISCOVERY_TIMEOUT 60 PROPERTIES TIMEOUT 300)
endforeach()

# The tour through all screens, as ./play shows it where there is no display.
set(TOUR ${CMAKE_BINARY_DIR}/tour)
file(MAKE_DIRECTORY ${TOUR})
add_test(NAME "tour: all screens" WORKING_DIRECTORY ${TOUR}
  COMMAND tidewick --headless --script ${CMAKE_SOURCE_DIR}/tests/tour.txt --seed 1 --date "2026-03-02 10:00:00"
          --data ${TOUR}/data)
add_test(NAME "tour: new player" COMMAND ${CMAKE_COMMAND} -E rm -rf ${TOUR}/data)
set_tests_properties("tour: new player" PROPERTIES FIXTURES_SETUP new_player)
set_tests_properties("tour: all screens" PROPERTIES FIXTURES_REQUIRED new_player TIMEOUT 300)

# One script for each part of the game, each with a new player.
file(GLOB TOURS CONFIGURE_DEPENDS tests/tour/*.txt)
foreach(SCRIPT ${TOURS})
  get_filename_component(NAME ${SCRIPT} NAME_WE)
  file(MAKE_DIRECTORY ${TOUR}/${NAME})
  add_test(NAME "tour: a new player for ${NAME}" COMMAND ${CMAKE_COMMAND} -E rm -rf ${TOUR}/${NAME}/data)
  add_test(NAME "tour: ${NAME}" WORKING_DIRECTORY ${TOUR}/${NAME}
    COMMAND tidewick --headless --script ${SCRIPT} --seed 1 --date "2026-03-02 10:00:00" --data ${TOUR}/${NAME}/data)
  set_tests_properties("tour: a new player for ${NAME}" PROPERTIES FIXTURES_SETUP player_${NAME})
  set_tests_properties("tour: ${NAME}" PROPERTIES FIXTURES_REQUIRED player_${NAME} TIMEOUT 300)
endforeach()
