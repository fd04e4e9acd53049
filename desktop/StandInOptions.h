#pragma once

#include "engine/data/Json.h"

namespace desktop {

// What the command line and the environment ask of the stand-ins. The script `play` explains it to the player.
struct StandInOptions {
  std::string Player;
  bool StartsAfresh = false;
  // The older town, in place of the present game.
  bool IsRegionMap = false;
  // Of a backend that is running; empty to start one.
  std::string BackendAddress;
  std::filesystem::path TranscriptFolder;

  // Takes its own out of the arguments. Throws an `ArgumentError` that tells the player in one line what is wrong.
  static StandInOptions Take(std::vector<std::string_view>& arguments);
};

// "http://login:password@host:port" as the profile names a proxy; null for an empty text.
Json ProxyAt(std::string_view address);

}  // namespace desktop
