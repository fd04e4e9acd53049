#pragma once

#include "game/minigames/match3/bot/Bot.h"
#include "game/minigames/match3/levels/LevelConfig.h"

namespace match3 {

// Many games of the bot on some levels, as a designer asks for them. The script `bot` explains the options.
struct Survey {
  // Throws an `ArgumentError` that tells in one line what is wrong.
  static Survey Parse(std::span<const std::string_view> arguments);

  // Tells a line for each level and each fault, as they come. False if there were faults.
  bool Run(const std::function<void(const std::string&)>& tell) const;

  std::vector<Ref<LevelConfig>> Levels;
  int FirstSeed = 1, Seeds = 40;
  // With how many moves it plays, so as to learn how many it needs.
  int Budget = 100;
  int FramesPerSecond = 32;
  bool IsImpatient = false, TellsEachSeed = false;
};

}  // namespace match3
