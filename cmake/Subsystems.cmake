# A subsystem is a folder of code with all the rooms below it. Its sources are found by themselves: a new file only has
# to be there. `*Test.cpp` files go into the test program, fixtures (what lies in a room named `test`) into that and all
# others that play the game by themselves, as does what nothing runs (`game/unused/`), and a `Main.cpp` into the program
# that names it.
#
# It is an object library, which, unlike an archive, keeps the classes that are only ever found by name. With the
# sanitizers it is a shared one, so that a change links only its own.

# Neighbouring sources are compiled as one, as most of a file's time goes into what it shares with its neighbours. Names
# that are local to a file must therefore be unique in its subsystem. Who changes one source waits for the whole unit, so
# none has more sources than this, nor more kilobytes.
set(TOWN_SOURCES_AS_ONE 16 28)
if(TOWN_SANITIZERS)
  set(TOWN_SOURCES_AS_ONE 8 16)
endif()
set(TOWN_TESTS_AS_ONE 8 40)

add_custom_target(floors sh cmake/check-floors.sh WORKING_DIRECTORY ${CMAKE_SOURCE_DIR})

# Precompiles a header once for all who use it: as `precompiled-NAME`, and with GoogleTest as `precompiled-NAME-tests`.
# Tests and fixtures are compiled without the optimiser: they take a third of the time, and run hardly longer.
function(town_precompile name header)
  file(CONFIGURE OUTPUT Nothing.cpp CONTENT "")
  foreach(target precompiled-${name} precompiled-${name}-tests)
    add_library(${target} OBJECT EXCLUDE_FROM_ALL ${CMAKE_BINARY_DIR}/Nothing.cpp)
    target_link_libraries(${target} PRIVATE town-libraries)
    target_precompile_headers(${target} PRIVATE ${header})
  endforeach()
  target_precompile_headers(precompiled-${name}-tests PRIVATE <gmock/gmock.h>)
  target_compile_options(precompiled-${name}-tests PRIVATE -O0)
endfunction()

function(town_group most_sources most_kilobytes)
  set(unit 0)
  set(count 0)
  set(bytes 0)
  foreach(source ${ARGN})
    file(SIZE ${CMAKE_SOURCE_DIR}/${source} size)
    math(EXPR count "${count} + 1")
    math(EXPR bytes "${bytes} + ${size}")
    math(EXPR kilobytes "${bytes} / 1024")
    if(count GREATER most_sources OR kilobytes GREATER_EQUAL most_kilobytes)
      math(EXPR unit "${unit} + 1")
      set(count 1)
      set(bytes ${size})
    endif()
    set_source_files_properties(${source} PROPERTIES UNITY_GROUP ${unit})
  endforeach()
endfunction()

function(town_library name precompiled as_one sources)
  if(NOT sources)
    return()
  elseif(TOWN_SANITIZERS)
    add_library(${name} SHARED ${sources})
  else()
    add_library(${name} OBJECT ${sources})
  endif()
  set_target_properties(${name} PROPERTIES UNITY_BUILD ON UNITY_BUILD_MODE GROUP DEFINE_SYMBOL ""
                                           LIBRARY_OUTPUT_DIRECTORY lib)
  town_group(${as_one} ${sources})
  target_link_libraries(${name} PRIVATE town-libraries)
  target_precompile_headers(${name} REUSE_FROM ${precompiled})
  if(precompiled MATCHES "-tests$")
    target_compile_options(${name} PRIVATE -O0)
  endif()
  set_property(GLOBAL APPEND PROPERTY TOWN_LIBRARIES ${name})
endfunction()

# town_subsystems(PATTERN... PRECOMPILED NAME) makes one of each folder that matches, of the sources that no earlier one
# has taken. `game/town/map` becomes the libraries `game.town.map` and `game.town.map-tests`.
function(town_subsystems)
  cmake_parse_arguments(PARSE_ARGV 0 the "" PRECOMPILED "")
  foreach(pattern ${the_UNPARSED_ARGUMENTS})
    string(REGEX MATCH "^[^/]+" top ${pattern})
    if(NOT DEFINED free_${top})
      file(GLOB_RECURSE free_${top} RELATIVE ${CMAKE_SOURCE_DIR} CONFIGURE_DEPENDS ${top}/*.cpp)
      list(FILTER free_${top} EXCLUDE REGEX "/Main\\.cpp$")
    endif()
    string(REPLACE "*" "[^/]+" pattern ${pattern})
    set(folders ${free_${top}})
    list(FILTER folders INCLUDE REGEX "^${pattern}/")
    list(TRANSFORM folders REPLACE "^(${pattern})/.*" "\\1")
    list(REMOVE_DUPLICATES folders)

    foreach(folder ${folders})
      set(sources ${free_${top}})
      list(FILTER sources INCLUDE REGEX "^${folder}/")
      list(FILTER free_${top} EXCLUDE REGEX "^${folder}/")
      set(tests ${sources})
      list(FILTER tests INCLUDE REGEX "Test\\.cpp$")
      list(REMOVE_ITEM sources "" ${tests})
      set(fixtures ${sources})
      list(FILTER fixtures INCLUDE REGEX "/test/|^journeys/|/unused/")
      list(REMOVE_ITEM sources "" ${fixtures})

      string(REPLACE "/" "." name ${folder})
      town_library(${name} precompiled-${the_PRECOMPILED} "${TOWN_SOURCES_AS_ONE}" "${sources}")
      town_library(${name}-fixtures precompiled-${the_PRECOMPILED}-tests "${TOWN_SOURCES_AS_ONE}" "${fixtures}")
      town_library(${name}-tests precompiled-${the_PRECOMPILED}-tests "${TOWN_TESTS_AS_ONE}" "${tests}")
    endforeach()
  endforeach()
endfunction()

# A program's own sources are a library like all others, so that they share its precompiled header.
function(town_link name precompiled sources libraries)
  add_library(${name}-main OBJECT ${sources})
  target_link_libraries(${name}-main PRIVATE town-libraries)
  target_precompile_headers(${name}-main REUSE_FROM ${precompiled})
  add_executable(${name})
  target_link_libraries(${name} PRIVATE ${name}-main ${libraries} town-libraries)
  add_dependencies(${name} floors)
endfunction()

# town_program(NAME SOURCE... OF FOLDER...) is a program with all subsystems in these folders.
function(town_program name)
  cmake_parse_arguments(PARSE_ARGV 1 the "" "" OF)
  get_property(libraries GLOBAL PROPERTY TOWN_LIBRARIES)
  list(JOIN the_OF "|" folders)
  string(REPLACE "/" "\\." folders ${folders})
  list(FILTER libraries INCLUDE REGEX "^(${folders})(\\.|$)")
  list(FILTER libraries EXCLUDE REGEX "-(tests|fixtures)$")
  set(precompiled precompiled-engine)
  if("game" IN_LIST the_OF)
    set(precompiled precompiled-game)
  endif()
  town_link(${name} ${precompiled} "${the_UNPARSED_ARGUMENTS}" "${libraries}")
endfunction()

# town_test_program(NAME SOURCE... [WITH_TESTS]) is a program with every subsystem and its fixtures, and the tests if asked.
function(town_test_program name)
  cmake_parse_arguments(PARSE_ARGV 1 the "WITH_TESTS" "" "")
  get_property(libraries GLOBAL PROPERTY TOWN_LIBRARIES)
  if(NOT the_WITH_TESTS)
    list(FILTER libraries EXCLUDE REGEX "-tests$")
  endif()
  town_link(${name} precompiled-game "${the_UNPARSED_ARGUMENTS}" "${libraries};${EMBREE};GTest::gmock")
endfunction()

# town_refusals(PROGRAM SOURCE) lets the program be built only if the compiler refuses in this source exactly what its
# comments expect.
function(town_refusals program source)
  add_custom_command(
    OUTPUT refusals.checked
    COMMAND ${CMAKE_CXX_COMPILER} -std=c++23 -fsyntax-only -Werror=unused-result -Xclang -verify -Xclang
            -verify-ignore-unexpected=note -I${CMAKE_SOURCE_DIR} -isystem ${CMAKE_SOURCE_DIR}/build/boost/usr/include
            -include engine/Std.h -MD -MF refusals.d -MT refusals.checked ${CMAKE_SOURCE_DIR}/${source}
    COMMAND ${CMAKE_COMMAND} -E touch refusals.checked
    DEPFILE ${CMAKE_BINARY_DIR}/refusals.d
    COMMENT "Checking what must not compile"
    VERBATIM)
  add_custom_target(refusals DEPENDS refusals.checked)
  add_dependencies(${program} refusals)
endfunction()
