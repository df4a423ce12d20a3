# Runs after the bake steps of one target. Fails when two steps write the same file, since the result would depend on
# their order, and deletes what the last run made and this one no longer does.
#   STAMPS  the steps' stamps, each of which lists that step's outputs, relative to OUTPUT
#   COPIES  files that are copied rather than baked
#   RESULT  written on success: every file made
set(made ${STAMPS} ${COPIES})
foreach(stamp ${STAMPS})
  file(STRINGS ${stamp} outputs)
  string(REGEX REPLACE ".*/baked/(.*)\\.stamp" "\\1" step ${stamp})
  foreach(output ${outputs})
    string(TOLOWER "${output}" key)  # the game finds files without regard to case
    if(DEFINED writer_of_${key})
      message(FATAL_ERROR "${output} is written by both ${writer_of_${key}} and ${step}. "
                          "Sources that add to one sprite file belong together in a folder named <file>.vxspr.")
    endif()
    set(writer_of_${key} ${step})
    list(APPEND made ${OUTPUT}/${output})
  endforeach()
endforeach()

# Listed from the build folder, so that a copy of that folder never deletes the original's files.
string(REPLACE "${CMAKE_CURRENT_BINARY_DIR}/" "" made "${made}")
if(EXISTS ${RESULT})
  file(STRINGS ${RESULT} stale ENCODING UTF-8)
  list(REMOVE_ITEM stale ${made})
  foreach(file ${stale})
    file(REMOVE ${file})
  endforeach()
endif()
list(JOIN made "\n" lines)
file(WRITE ${RESULT} "${lines}\n")
