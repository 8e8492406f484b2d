# Languages that have no table of their own yet read the English one.
foreach(TABLE 0 2 4 5 6 9)
  if(NOT EXISTS ${SOURCE}/string${TABLE}.json)
    configure_file(${SOURCE}/string3.json ${TARGET}/string${TABLE}.json COPYONLY)
  endif()
endforeach()
