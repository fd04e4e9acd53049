#pragma once

#include "engine/base/Runtime.h"

// Lets `./bot NAME ...` play an arcade game. The line stands in a .cpp file of the game's folder:
//
//     GAME_BOT("flick", RunBot)
#define GAME_BOT(name, run) \
  [[maybe_unused]] static const bool isBotKnown = ::minigames::frame::GameBots::Add(name, run);

namespace minigames::frame {

// The bots of the arcade games, by the names that the script `bot` knows them by.
class GameBots {
 public:
  // Gets what follows the name, and tells a line at a time. False if it has found a fault. Throws an `ArgumentError`
  // that tells in one line what is wrong.
  using Runner = bool (*)(std::span<const std::string_view> arguments,
                          const std::function<void(const std::string&)>& tell);

  static bool Add(std::string_view name, Runner run);
  // Nothing for a game that has none.
  static Runner Find(std::string_view name);
  // Such as "3" or "1-40".
  static std::pair<int, int> LevelsNamed(std::string_view text);
};

}  // namespace minigames::frame
