# Sourced by ./play and ./test: installs what this machine lacks and builds. Quick when there is nothing to do, and
# safe to interrupt anywhere: whatever was left half-done is done again the next time.

say() { printf '\033[1m%s\033[0m\n' "$*" >&2; }

as_root() {
  if [ "$(id -u)" = 0 ]; then "$@"; else sudo "$@"; fi
}

# npm comes along with some installations of Node.js rather than from Debian.
is_installed() {
  if [ "$1" = npm ] && command -v npm > /dev/null; then return 0; fi
  case "$(dpkg-query -W -f '${Status}' "$1" 2> /dev/null)" in *" installed") return 0 ;; esac
  return 1
}

install_packages() {
  local missing=() package
  while read -r package; do
    case "$package" in '' | '#'*) continue ;; esac
    is_installed "$package" || missing+=("$package")
  done < cmake/packages.txt
  [ ${#missing[@]} = 0 ] && return

  say "Installing ${missing[*]}"
  export DEBIAN_FRONTEND=noninteractive
  as_root dpkg --configure -a > /dev/null
  as_root apt-get update -qq
  as_root apt-get install -y -qq --no-install-recommends "${missing[@]}" > /dev/null
}

# The art is a package of rendered pictures. It is moved into place in one step, so it is there whole or not at all.
install_art() {
  local package='@lobehub/fluent-emoji-3d' version=1.1.0
  [ -d "build/art/$version" ] && return

  say "Fetching the art"
  rm -rf build/art.new
  mkdir -p build/art.new build/art
  npm install --prefix build/art.new --no-save --no-package-lock --no-audit --no-fund --silent "$package@$version"
  mv "build/art.new/node_modules/$package/assets" "build/art/$version"
  rm -rf build/art.new
}

# build PRESET
build() {
  [ -f "build/$1/build.ninja" ] || cmake --preset "$1" > /dev/null
  cmake --build --preset "$1" -- --quiet
}

install_packages
install_art
