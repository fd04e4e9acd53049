# shellcheck shell=bash
# Sourced by ./play, ./test and their like before anything else.

# --help tells what stands at their top.
for argument; do
  case $argument in -h | --help) exec sed -n '2,/^set/s/^# \{0,1\}//p' "$(readlink -f "$0")" ;; esac
done

# Debian's libraries go together, but not with those to which CUDA, conda, Homebrew and their like lead a shell. And nobody
# means our tests with the settings they have for their own.
unset LD_LIBRARY_PATH CPATH CPLUS_INCLUDE_PATH LIBRARY_PATH CXXFLAGS LDFLAGS CMAKE_PREFIX_PATH CMAKE_TOOLCHAIN_FILE \
  "${!PKG_CONFIG@}" "${!GTEST_@}"

# What root builds, and what the tests leave then, belongs to whose folder this is: else they could never build here again.
give_back() { [ -O "$folder" ] || chown -R --reference="$folder" "$folder/build" 2> /dev/null || true; }
trap give_back EXIT
