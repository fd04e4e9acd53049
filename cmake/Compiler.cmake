# How every source is compiled and every program linked.

# From this one on, what a call answers lasts for a whole loop over a part of it: `for (auto& item : Load()->Items)`.
set(CMAKE_CXX_STANDARD 23)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)

include_directories(${CMAKE_SOURCE_DIR})
add_compile_definitions(GLM_FORCE_XYZW_ONLY GLM_ENABLE_EXPERIMENTAL)
# Integers wrap, as the game's arithmetic takes for granted. Newer libraries deprecate what older ones have nothing else for,
# and bring flags of which not every compiler has use.
add_compile_options(-fwrapv -Wall -Wextra -Wno-missing-field-initializers -Wno-missing-designated-field-initializers
                    -Wno-deprecated-declarations -Wno-unused-command-line-argument
                    "SHELL:-Xclang -fno-pch-timestamp")
# Stack traces find the names of functions among what a program exports. A newer compiler doesn't find version 19's linker by
# itself.
add_link_options(-fuse-ld=lld -B/usr/lib/llvm-19/bin -rdynamic)

if(DEFINED ENV{CI})
  add_compile_options(-Werror)
else()
  # A subscription that is dropped calls into freed memory some day.
  add_compile_options(-Werror=unused-result)
endif()

if(TOWN_SANITIZERS)
  # The sanitizers alone miss an index within a vector's capacity, and an empty optional that is used.
  add_compile_definitions(_GLIBCXX_ASSERTIONS)
  add_compile_options(-fsanitize=address,undefined -fno-sanitize-recover=undefined -fno-omit-frame-pointer)
  add_link_options(-fsanitize=address,undefined)
  # What a shared library can find in itself costs nothing when the program starts.
  set(CMAKE_POSITION_INDEPENDENT_CODE ON)
  add_compile_options(-fvisibility-inlines-hidden)
  add_link_options(LINKER:-Bsymbolic-functions)
else()
  # Each library that isn't loaded makes the game start sooner. The tests' own libraries are needed for what registers itself.
  add_link_options(LINKER:--as-needed)
endif()

# In its depend mode the cache never runs the preprocessor, which would read all precompiled headers again.
find_program(CCACHE ccache)
if(CCACHE)
  # It has to look at the times of headers: one that is saved while a source compiles would else be kept with what was made of
  # the older one.
  set(CMAKE_CXX_COMPILER_LAUNCHER env CCACHE_DEPEND=1 CCACHE_INODECACHE=1 CCACHE_SLOPPINESS=pch_defines,time_macros ${CCACHE})
endif()
