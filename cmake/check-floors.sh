#!/bin/sh
# Refuses every include that cmake/floors.txt doesn't allow.
buildings=$(sed -n 's/^\[\(.*\)\].*/\1/p' cmake/floors.txt)
# shellcheck disable=SC2086
grep -rnsE --include='*.h' --include='*.cpp' "^#include [\"<]($(echo $buildings | tr ' ' '|'))/" $buildings | awk '
  function refuse(why) { print place[1] ":" place[2] ": error: " why " (cmake/floors.txt)"; isRefused = 1 }
  function floorOf(path) {
    if ((path[1], path[2]) in floors) return floors[path[1], path[2]]
    refuse(path[1] "/" path[2] " has no floor")
  }

  FILENAME != "-" && /^#/ { next }
  FILENAME != "-" && /^\[/ {
    building = substr($1, 2, length($1) - 2)
    for (i = 2; i <= NF; i++) mayUse[building, $i]
    next
  }
  FILENAME != "-" {
    for (i = 1; i <= NF; i++) { floors[building, $i] = FNR; hasFloors[building] }
    next
  }
  {
    split($0, place, ":")
    isInRoom = split(place[1], from, "/") > 2
    split(substr($2, 2), to, "/")
    if (from[1] != to[1]) {
      if (!((from[1], to[1]) in mayUse)) refuse(from[1] " may not use " to[1])
    } else if (isInRoom && from[1] in hasFloors && from[2] != to[2] && place[1] !~ /Test\.cpp$|\/test\//) {
      if (floorOf(from) < floorOf(to)) refuse(to[1] "/" to[2] " is above " from[1] "/" from[2])
    }
  }
  END { exit isRefused }
' cmake/floors.txt -
