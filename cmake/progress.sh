# shellcheck shell=bash
# Passes on what a build has to say. Of its steps it shows how far they are: in a terminal as a bar, elsewhere as a line
# now and then. A build that is over in a moment shows nothing.
show_progress() {
  local line share bar wipe='' next=$((SECONDS + 2))
  while IFS= read -r line; do
    if [[ ! $line =~ ^\[step\ +([0-9]+)%\] ]]; then
      [[ $line =~ ^(--\ |ninja:\ no\ work) ]] || printf '%s%s\n' "$wipe" "$line"
    elif ((SECONDS >= next)); then
      share=${BASH_REMATCH[1]}
      if [ -t 1 ]; then
        wipe=$'\r\033[K'
        printf -v bar '%*s' $((share * 30 / 100)) ''
        printf '%s%s [%-30s] %d%%' "$wipe" "$1" "${bar// /#}" "$share"
      else
        echo "$1: $share%"
        next=$((SECONDS + 30))
      fi
    fi
  done
  printf '%s' "$wipe"
}

# at_once MEGABYTES: as many processes of this size as there are cores, and memory for.
at_once() {
  local fit cores
  fit=$(awk -v size="$1" '/^MemAvailable/ { print int($2 / 1024 / size) }' /proc/meminfo)
  cores=$(nproc)
  echo $((fit < 1 ? 1 : fit < cores ? fit : cores))
}
