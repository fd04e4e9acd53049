#pragma once

#include "engine/base/Runtime.h"

// Lets `./bot NAME ...` play an arcade game. The line stands in a .cpp file of the game's folder:
//
//     GAME_BOT("flick", LevelBot{.Prove = ProveLevel, .Solve = FindSwipes})
#define GAME_BOT(name, ...) \
  [[maybe_unused]] static const bool isBotKnown = ::minigames::frame::GameBots::Add(name, __VA_ARGS__);

namespace minigames::frame {

// Gets a line at a time.
using BotTeller = std::function<void(const std::string&)>;

// What a bot can do with a level, which counts from 1.
struct LevelBot {
  // Plays it and tells how that went. False if it has found a fault.
  bool (*Prove)(int level, const BotTeller& tell) = nullptr;
  // `--solve`: finds out how it is won, and keeps that. May be missing.
  void (*Solve)(int level) = nullptr;
  // For words that are no levels. May be missing.
  void (*Try)(std::string_view word, const BotTeller& tell) = nullptr;
};

// The bots of the arcade games, by the names that the script `bot` knows them by.
class GameBots {
 public:
  // Gets what follows the name. False if it has found a fault. Throws an `ArgumentError` that tells in one line what is
  // wrong.
  using Runner = std::function<bool(std::span<const std::string_view> arguments, const BotTeller& tell)>;

  static bool Add(std::string_view name, Runner run);
  // Goes through levels such as "3" and "1-40".
  static bool Add(std::string_view name, LevelBot bot);
  // Nothing for a game that has none.
  static Runner Find(std::string_view name);

  // Keeps how a level is won among the assets.
  static void Keep(const std::string& key, const std::string& solution);
};

}  // namespace minigames::frame
