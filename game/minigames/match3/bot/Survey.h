#pragma once

#include "engine/assets/DataFile.h"
#include "game/minigames/match3/bot/BotBase.h"

namespace match3 {

// Many games of a bot on some levels, as a designer asks for them. The script `bot` explains the options.
struct Survey {
  struct Game {
    // Of both the level and the bot. Not 0.
    int Seed = 1;
    // In place of the level's own.
    std::optional<int> Moves;
    BotTemper Temper = BotTemper::Decent;
    int FramesPerSecond = 32;
  };

  struct Level {
    std::string Name;
    int Moves = 0;
    std::function<BotOutcome(const Game&)> Play;
  };

  // A match-three game, by its levels.
  struct Source {
    // Nothing where the list has none.
    std::function<std::optional<Level>(int number)> Find;
    std::function<Level(const DataFile& file)> Read;
  };
  // The live one.
  static Source LiveLevels();

  // Throws an `ArgumentError` that tells in one line what is wrong.
  static Survey Parse(std::span<const std::string_view> arguments, const Source& source = LiveLevels());

  // Tells a line for each level and each fault, as they come. False if there were faults.
  bool Run(const std::function<void(const std::string&)>& tell) const;

  std::vector<Level> Levels;
  int FirstSeed = 1, Seeds = 40;
  // With how many moves it plays, so as to learn how many it needs.
  int Budget = 100;
  int FramesPerSecond = 32;
  bool IsImpatient = false, TellsEachSeed = false;
};

}  // namespace match3
