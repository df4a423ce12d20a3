# The baker, and the targets that run it: `assets` (into assets/) and `test_assets` (into test-assets/).
find_package(PkgConfig REQUIRED)
pkg_check_modules(BAKE_LIBS REQUIRED IMPORTED_TARGET lua5.1 librsvg-2.0 freetype2 libpng)

function(find_font variable file)
  find_file(${variable} ${file} PATHS /usr/share/fonts/truetype PATH_SUFFIXES quicksand wqy noto REQUIRED)
endfunction()
find_font(QZ_TEXT_FONT Quicksand-Bold.ttf)
find_font(QZ_CJK_FONT wqy-microhei.ttc)
find_font(QZ_EMOJI_FONT NotoColorEmoji.ttf)

cmake_path(GET CMAKE_CURRENT_LIST_DIR PARENT_PATH QZ_ROOT)
set(QZ_ASSET_SOURCES ${QZ_ROOT}/assets)

# It shares no code with the game, since every change to it bakes everything again.
file(GLOB bake_sources CONFIGURE_DEPENDS ${QZ_ROOT}/tools/bake/*.cpp)
add_executable(bake ${bake_sources})
target_link_libraries(bake PRIVATE PkgConfig::BAKE_LIBS)
target_compile_options(bake PRIVATE -O2 -fno-sanitize=all)
target_link_options(bake PRIVATE -fno-sanitize=all)
target_compile_definitions(bake PRIVATE
  QZ_TEXT_FONT="${QZ_TEXT_FONT}" QZ_CJK_FONT="${QZ_CJK_FONT}" QZ_EMOJI_FONT="${QZ_EMOJI_FONT}")

# One step for each Lua file under the given folders; the files of a folder named *.vxspr share one step.
# The string table comes last, and reads the text styles that the sprites' steps have noted.
# `copies` are further outputs, which commands of their own make.
function(add_bake_target target output copies)
  list(TRANSFORM ARGN APPEND /*.lua OUTPUT_VARIABLE patterns)
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS RELATIVE ${QZ_ROOT} ${patterns})
  set(steps)
  foreach(source ${sources})
    string(REGEX REPLACE "(\\.vxspr)/.*" "\\1" step ${source})
    list(APPEND steps ${step})
    list(APPEND sources_of_${step} ${QZ_ROOT}/${source})
  endforeach()
  list(REMOVE_DUPLICATES steps)

  set(sprite_stamps ${steps})
  list(FILTER sprite_stamps INCLUDE REGEX "^assets/sprites/")
  list(TRANSFORM sprite_stamps REPLACE ".+" "${CMAKE_BINARY_DIR}/baked/\\0.stamp")

  set(stamps)
  foreach(step ${steps})
    set(stamp ${CMAKE_BINARY_DIR}/baked/${step}.stamp)
    set(earlier)
    if(step MATCHES "^assets/strings/")
      set(earlier ${sprite_stamps})
    endif()
    list(TRANSFORM earlier APPEND .notes OUTPUT_VARIABLE notes)
    add_custom_command(OUTPUT ${stamp}
      COMMAND bake ${QZ_ASSET_SOURCES} ${output} ${stamp} ${notes} ${sources_of_${step}}
      DEPENDS bake ${earlier} ${sources_of_${step}}
      DEPFILE ${stamp}.d
      COMMENT "Baking ${step}" VERBATIM)
    list(APPEND stamps ${stamp})
  endforeach()

  set(checked ${CMAKE_BINARY_DIR}/baked/${target}.checked)
  add_custom_command(OUTPUT ${checked}
    COMMAND ${CMAKE_COMMAND} "-DSTAMPS=${stamps}" "-DCOPIES=${copies}" -DOUTPUT=${output} -DRESULT=${checked}
      -P ${QZ_ROOT}/cmake/check_baked.cmake
    DEPENDS ${stamps} ${copies}
    WORKING_DIRECTORY ${CMAKE_BINARY_DIR}
    COMMENT "Checking ${target}" VERBATIM)
  add_custom_target(${target} ALL DEPENDS ${checked})
endfunction()

# Tutorial and guide scripts are copied as they are.
file(GLOB_RECURSE scripts CONFIGURE_DEPENDS RELATIVE ${QZ_ASSET_SOURCES}/scripts ${QZ_ASSET_SOURCES}/scripts/*)
set(script_copies)
foreach(script ${scripts})
  set(copy ${CMAKE_BINARY_DIR}/assets/Script/${script})
  add_custom_command(OUTPUT ${copy}
    COMMAND ${CMAKE_COMMAND} -E copy ${QZ_ASSET_SOURCES}/scripts/${script} ${copy}
    DEPENDS ${QZ_ASSET_SOURCES}/scripts/${script} VERBATIM)
  list(APPEND script_copies ${copy})
endforeach()

add_bake_target(assets ${CMAKE_BINARY_DIR}/assets "${script_copies}"
  ${QZ_ASSET_SOURCES}/data ${QZ_ASSET_SOURCES}/models ${QZ_ASSET_SOURCES}/sounds
  ${QZ_ASSET_SOURCES}/sprites ${QZ_ASSET_SOURCES}/strings)
add_bake_target(test_assets ${CMAKE_BINARY_DIR}/test-assets "" ${QZ_ROOT}/tests/assets)

# Fonts appear under the names that the game asks for.
function(link_font name font)
  file(MAKE_DIRECTORY ${CMAKE_BINARY_DIR}/assets/font)
  file(CREATE_LINK ${font} ${CMAKE_BINARY_DIR}/assets/font/${name} SYMBOLIC COPY_ON_ERROR)
endfunction()
link_font(msyh.ttf ${QZ_TEXT_FONT})
link_font(NanumGothicBold.ttf ${QZ_TEXT_FONT})
link_font(fallback.ttc ${QZ_CJK_FONT})
link_font(emoji.ttf ${QZ_EMOJI_FONT})
