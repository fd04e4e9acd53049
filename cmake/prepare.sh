# shellcheck shell=bash
# Sourced by ./play, ./test and their like in their folder: installs what this machine lacks and builds. Quick when there is nothing
# to do, and safe to interrupt anywhere: whatever was left half-done is done again the next time.

# Whoever interrupts means all of it, also when the command that runs right now finishes in peace.
trap 'exit 130' INT

# However it ends, the workshop ends with it.
workshop=''
finish() {
  [ -z "$workshop" ] || kill "$workshop" 2> /dev/null || true
  give_back
}
trap finish EXIT

. cmake/progress.sh

say() { printf '\033[1m%s\033[0m\n' "$*" >&2; }

# Two of these at once would get in each other's way. The lock goes with the shell that holds it.
take_turns() {
  mkdir -p build
  exec 9> build/lock
  flock -n 9 && return
  say "Waiting for another build to finish"
  flock 9
}

missing_packages() {
  local installed
  # Some stand in for others, and packages.txt asks for some with (>=1:19): version 19 or newer.
  installed=$(dpkg-query -W -f '${db:Status-Status} ${Package} ${Version} ${Provides}\n' |
    sed -nE 's/^installed //; T; s/^(\S+) 1:(19|[2-9][0-9])\b\S*/\1 \1(>=1:19)/; p' | tr -s ', ' '\n')
  # npm comes along with some installations of Node.js rather than from Debian. That of a Windows around us can't help.
  if PATH=$players_path command -v npm | grep -qv ^/mnt/; then installed+=$'\nnpm'; fi
  # No version of Boost bears another beside it, so what we need must be of the one that is there. For 1.74 see unpack_boost.
  installed+=$'\nlibboost-url1.74-dev'
  awk 'FNR == NR { isThere[$1]; if ($1 ~ /^libboost1\.[0-9]+-dev$/) boost = "libboost-url" substr($1, 9); next }
       /^#/ { next }
       /^libboost-url/ && boost { $0 = boost }
       { for (i = 1; i <= NF; i += 2) if ($i in isThere) next; print }' <(echo "$installed") cmake/packages.txt
}

# Does something as root, and again while another holds a lock, such as Debian's own updates soon after booting.
as_root() {
  local said waited=0
  # From the terminal, dpkg would wait for answers to questions that nobody sees, and sudo would keep Ctrl+C from us.
  until said=$("${root[@]}" env LC_ALL=C DEBIAN_FRONTEND=noninteractive APT_LISTBUGS_FRONTEND=none "$@" \
    2>&1 > /dev/null < /dev/null); do
    if [[ $waited = 900 || ! $said =~ (Could not get lock|locked by another process) ]]; then
      echo "$said" >&2
      return 1
    fi
    if [ $waited = 0 ]; then say "Waiting for another installation to end"; fi
    sleep 2
    waited=$((waited + 2))
  done
  if [ "$said" ]; then echo "$said" >&2; fi
}

# Whoever has something from backports or testing, such as a newer driver, needs its headers from there, too. apt keeps what
# is newer than the usual version, but would add the usual one of other packages from the same source.
prefer_what_fits() {
  local installed
  installed=$(dpkg-query -W -f '${db:Status-Status} ${Package} ${source:Package}\n' | sed -n 's/^installed //p')
  {
    cat /etc/apt/preferences 2> /dev/null || true
    cut -d ' ' -f 1 <<< "$installed" | LC_ALL=C xargs apt-cache policy 2> /dev/null | awk '
      FNR == NR { source[$1] = $2; next }
      /^[^ ]/ { split($0, name, ":"); kept = 0 }
      $1 == "Candidate:" { version = $2 }
      # Of each version there is a line that ends with it and its priority.
      !/^ (\*\*\*|   ) [^ ]/ { next }
      $(NF - 1) == version { kept = $NF }
      kept && $NF > kept { print "\n\nPackage: src:" source[name[1]] "\nPin: version " version "\nPin-Priority: 990" }
    ' <(echo "$installed") - || true
  } > build/preferences
}

install_packages() {
  local missing install in_the_way root=()
  missing=$(missing_packages | paste -sd ,)
  if [ ! "$missing" ]; then return; fi

  say "Installing $(sed 's/([^)]*)//g; s/ | / or /g; s/,/, /g' <<< "$missing")"
  if [ "$(id -u)" != 0 ]; then
    root=(sudo)
    # Where root has a password, Debian's installer lets nobody else use sudo.
    if ! sudo true; then
      prefer_what_fits
      say "Only root can install them, so become root with su - and run:" \
        "apt-get update && apt-get satisfy --no-install-recommends -o Dir::Etc::preferences='$PWD/build/preferences' '$missing'"
      exit 1
    fi
  fi
  # An installation that was cut off is finished first. What else is broken, such as a driver or a source of packages,
  # may stay so.
  as_root dpkg --configure -a || true
  as_root apt-get update -qq || true
  as_root apt-get install -f -y -qq --no-remove --no-install-recommends || true
  prefer_what_fits
  install=(apt-get satisfy --no-install-recommends -o APT::Get::AutomaticRemove=false
    -o Dir::Etc::preferences="$PWD/build/preferences" "$missing")
  if ! LC_ALL=C "${install[@]}" -s > build/apt.log 2>&1; then
    if grep -q "unmet dependencies" build/apt.log; then
      say "Nothing was installed, as apt finds no versions of all of them that go with your other packages (see build/apt.log)." \
        "Either some of yours are on hold, which apt-mark showhold lists, or your sources lack Debian's main, updates, security" \
        "or backports, from which you have some: see wiki.debian.org/SourcesList"
    else
      say "Nothing was installed, as apt has to be mended first: $(grep ^E: build/apt.log)"
    fi
    exit 1
  fi
  in_the_way=$(awk '/^(Remv|Purg)/ { printf " %s", $2 }' build/apt.log)
  if [ "$in_the_way" ]; then
    say "Nothing was installed, as these packages of yours would have to go:$in_the_way." \
      "Before you remove any, bring all of Debian up to date, which may be enough: sudo apt full-upgrade"
    exit 1
  fi
  as_root "${install[@]}" -y -qq || [ ! "$(missing_packages)" ]
}

# Debian 12's usual Boost lacks what we need, and so may one that the player has built. Beside such a one, a newer one is
# unpacked where only the game finds it.
unpack_boost() {
  local version
  if ! grep -qsE '"1_([0-7].|80)' /usr/{local/,}include/boost/version.hpp; then rm -rf build/boost && return; fi
  if [ -d build/boost ]; then return; fi

  say "Fetching a newer Boost"
  version=$(apt-cache pkgnames libboost-url1 | sed -n 's/^libboost-url\(.*\)-dev$/\1/p' | sort -V | head -n 1)
  rm -rf build/boost.new
  mkdir build/boost.new
  (
    cd build/boost.new
    apt-get download -qq -o APT::Sandbox::User=root "libboost$version-dev" "libboost-url$version-dev" \
      "libboost-url$version.0"
    for package in *.deb; do dpkg -x "$package" .; done
    rm ./*.deb
  )
  mv build/boost.new build/boost
}

# The art is a package of rendered pictures. It is moved into place in one step, so it is there whole or not at all.
install_art() {
  local package='@lobehub/fluent-emoji-3d' version=1.1.0
  if [ -d "build/art/$version" ]; then return; fi

  say "Fetching the art"
  rm -rf build/art.new
  mkdir -p build/art.new
  # The usual cache belongs to root where somebody has used npm with sudo.
  PATH=$players_path npm install --prefix build/art.new --cache build/art.new/cache --no-save --no-package-lock --no-audit \
    --no-fund --no-progress --loglevel error "$package@$version"
  mkdir -p build/art
  mv "build/art.new/node_modules/$package/assets" "build/art/$version"
  rm -rf build/art.new
}

# configure PRESET
configure() {
  local ground
  # A wrong clock, or an archive from another time zone, leaves files from the future. They would be built over and over, and
  # what was built from them then would seem newer than all that is changed from now on.
  find . -path ./build -prune -o -newermt now -exec touch {} + || true
  if [ "$(find "build/$1" -newermt now -print -quit 2> /dev/null)" ]; then rm -rf "build/$1"; fi
  # A build is of no use after its folder was moved, after Debian was updated, or when its libraries are sought elsewhere.
  # It wouldn't notice that, as files of packages keep their makers' dates, and CMake keeps what it has found. What is still
  # right comes back from the compiler's cache in seconds.
  ground=$(echo "$PWD" build/boost* && cat cmake/Libraries.cmake && dpkg-query -W '*-dev' 'clang-??' | grep -v $'\t$')
  if [ "$ground" != "$(cat "build/$1/ground.txt" 2> /dev/null)" ]; then
    rm -rf "build/$1"
    mkdir -p "build/$1"
    echo "$ground" > "build/$1/ground.txt"
  fi
  if [ ! -f "build/$1/build.ninja" ]; then say "Preparing build/$1; the first build takes a few minutes"; fi
  # Settings of a preset reach a build that exists only when it is told them again.
  if [ ! "build/$1/build.ninja" -nt CMakePresets.json ]; then
    cmake --preset "$1" > /dev/null
    touch "build/$1/build.ninja"
  fi
}

# build PRESET WHAT
build() {
  NINJA_STATUS='[step %p] ' cmake --build --preset "$1" 2>&1 | show_progress "Building $2"
}

# Always the optimised one: with the sanitizers it would work for an hour.
build_workshop() {
  local art
  install_art &
  art=$!
  configure play
  build workshop "the workshop"
  wait "$art"
}

# build_all PRESET WHAT: builds that, and has models, sounds and catalogs made.
build_all() {
  local log=build/workshop.log
  build_workshop
  # Both take minutes the first time, and neither keeps all cores busy by itself.
  build/play/town-workshop > "$log" &
  workshop=$!
  if [ "$1" = sanitizers ]; then configure sanitizers; fi
  build "$1" "$2"
  tail -s 0.2 --pid="$workshop" -n +1 -f "$log" | show_progress "Making models and sounds"
  wait "$workshop"
  workshop=''
}

# As with libraries, so with programs: only npm may be another's than Debian's.
players_path=$PATH
PATH=/usr/sbin:/usr/bin:/sbin:/bin
# An npm of asdf, nodenv or volta only works where a version has been chosen.
if [ ! -d build/art ] && ! PATH=$players_path npm --version > /dev/null 2>&1; then players_path=$PATH; fi

# With their memory in huge pages, the compiler and the workshop take a tenth less time.
export GLIBC_TUNABLES=glibc.malloc.hugetlb=1

# A compiler takes 300 MB or more, and the workshop works beside it.
export CMAKE_BUILD_PARALLEL_LEVEL=${CMAKE_BUILD_PARALLEL_LEVEL:-$(at_once 700)}

# The compiler and npm keep things at home, which not everyone who builds has. Root may have been lent another's.
if [ ! -O "${HOME:-}" ] || [ ! -w "$HOME" ]; then
  export HOME=$PWD/build/home
  mkdir -p "$HOME"
fi

take_turns
install_packages
unpack_boost
