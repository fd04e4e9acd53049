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

# at_once MEGABYTES: as many processes of this size as there are cores, and memory for. The control groups that this runs in,
# such as a container's, may allow less of both than the machine has.
at_once() {
  local group
  {
    grep ^MemAvailable /proc/meminfo
    while IFS=: read -r _ _ group; do
      until
        cat "/sys/fs/cgroup$group/"{cpu,memory}.max "/sys/fs/cgroup/memory$group/memory.limit_in_bytes"
        [ ! "$group" ]
      do group=${group%/*}; done
    done 2> /dev/null < /proc/self/cgroup || true
  } | awk -v size="$1" -v cores="$(nproc)" '
    function least(a, b) { return a < b ? a : b }
    $1 == "MemAvailable:" { memory = $2 * 1024; next }
    $1 == "max" { next }
    NF == 2 { cores = least(cores, $1 / $2); next }
    { memory = least(memory, $1) }
    END { fit = int(least(cores, memory / 1048576 / size)); print (fit ? fit : 1) }'
}
