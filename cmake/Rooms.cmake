# A room is a top-level folder of code. Its sources are found by themselves: a new file only has to be there.
# *Test.cpp files go into the test program, everything else into the room's object library (which, unlike an archive,
# keeps the classes that are only ever found by name).

find_package(PkgConfig REQUIRED)
find_package(fmt REQUIRED)
pkg_check_modules(PLATFORM REQUIRED IMPORTED_TARGET sdl2 egl glesv2 harfbuzz libwebp libpng libturbojpeg bullet zlib)

add_library(town-options INTERFACE)
target_include_directories(town-options INTERFACE ${CMAKE_SOURCE_DIR})
target_compile_definitions(town-options INTERFACE GLM_FORCE_XYZW_ONLY)
# Integers wrap, as the game's arithmetic takes for granted.
target_compile_options(town-options INTERFACE -fwrapv -Wall -Wextra -Wno-missing-field-initializers
                                              -Wno-missing-designated-field-initializers
                                              -Xclang -fno-pch-timestamp)
target_link_options(town-options INTERFACE -fuse-ld=lld)
target_link_libraries(town-options INTERFACE fmt::fmt PkgConfig::PLATFORM)

if(DEFINED ENV{CI})
  target_compile_options(town-options INTERFACE -Werror)
endif()

if(TOWN_SANITIZE)
  target_compile_options(town-options INTERFACE -fsanitize=address,undefined -fno-sanitize-recover=undefined
                                                -fno-omit-frame-pointer)
  target_link_options(town-options INTERFACE -fsanitize=address,undefined)
endif()

find_program(CCACHE ccache)
if(CCACHE)
  set(CMAKE_CXX_COMPILER_LAUNCHER ${CMAKE_COMMAND} -E env CCACHE_SLOPPINESS=pch_defines,time_macros
                                  CCACHE_PCH_EXTSUM=1 ${CCACHE})
endif()

set(TOWN_ROOMS "")

function(town_room folder)
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${folder}/*.cpp)
  set(tests ${sources})
  list(FILTER tests INCLUDE REGEX "(Test|Tests)\\.cpp$")
  list(FILTER sources EXCLUDE REGEX "(Test|Tests|/Main)\\.cpp$")

  add_library(${folder} OBJECT ${sources})
  target_link_libraries(${folder} PUBLIC town-options)
  target_precompile_headers(${folder} PRIVATE ${folder}/Std.h)

  add_library(${folder}-tests OBJECT ${tests})
  target_link_libraries(${folder}-tests PUBLIC town-options GTest::gmock)
  target_precompile_headers(${folder}-tests PRIVATE ${folder}/Std.h <gmock/gmock.h>)

  set(TOWN_ROOMS ${TOWN_ROOMS} ${folder} PARENT_SCOPE)
endfunction()

find_package(GTest REQUIRED)

# A program that contains every room.
function(town_program name main)
  add_executable(${name} ${main})
  target_link_libraries(${name} PRIVATE ${TOWN_ROOMS})
  target_precompile_headers(${name} PRIVATE game/Std.h)
endfunction()

function(town_tests name)
  add_executable(${name})
  foreach(room ${TOWN_ROOMS})
    target_link_libraries(${name} PRIVATE ${room} ${room}-tests)
  endforeach()
  target_link_libraries(${name} PRIVATE GTest::gmock_main)
endfunction()

find_package(benchmark REQUIRED)

function(town_benchmarks name)
  file(GLOB sources CONFIGURE_DEPENDS bench/*.cpp)
  add_executable(${name} ${sources})
  target_link_libraries(${name} PRIVATE ${TOWN_ROOMS} benchmark::benchmark_main)
  target_precompile_headers(${name} PRIVATE game/Std.h <benchmark/benchmark.h>)
endfunction()
