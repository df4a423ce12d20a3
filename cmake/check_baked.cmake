# Fails when two bake steps write the same file, since the result would depend on their order.
# STAMPS lists the steps' stamps, each of which lists that step's outputs. RESULT is written on success.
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
  endforeach()
endforeach()
file(WRITE ${RESULT} "")
