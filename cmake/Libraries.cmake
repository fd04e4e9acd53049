# The libraries that we stand on. Their packages are in packages.txt.

# The program pkg-config is Debian's, the first in PATH.
find_package(PkgConfig REQUIRED)

# CMake would first look beside the programs in PATH, but the compiler finds headers in /usr/local first.
set(CMAKE_FIND_USE_SYSTEM_ENVIRONMENT_PATH OFF)

find_package(benchmark REQUIRED)
find_package(Boost 1.81 REQUIRED CONFIG COMPONENTS url HINTS ${CMAKE_SOURCE_DIR}/build/boost/usr)
find_package(fmt REQUIRED)
find_package(GTest REQUIRED)
find_package(meshoptimizer REQUIRED)

pkg_check_modules(PLATFORM REQUIRED IMPORTED_TARGET
  sdl2 egl glesv2 harfbuzz bullet
  libwebp libpng libturbojpeg zlib
  libcurl openssl re2 sqlite3
  openal ogg vorbis vorbisenc vorbisfile fluidsynth libebur128 rlottie
  libavcodec libavformat libavutil libswscale)

find_library(RECAST Recast REQUIRED)
find_library(DETOUR Detour REQUIRED)
find_library(DETOUR_CROWD DetourCrowd REQUIRED)

# Only for the workshop, which is also among the tests: the game has no use for it.
find_library(EMBREE NAMES embree4 embree3 REQUIRED)

add_library(town-libraries INTERFACE)
target_link_libraries(town-libraries INTERFACE
  Boost::url fmt::fmt meshoptimizer::meshoptimizer PkgConfig::PLATFORM ${RECAST} ${DETOUR} ${DETOUR_CROWD})
