#pragma once

#include "engine/assets/DataFile.h"
#include "engine/data/Fields.h"
#include "game/minigames/match3/levels/LevelConfig.h"

namespace match3 {

// A level as people write it, with a board that one can see; docs/match3.md explains the tokens.
struct LevelFile {
  // Throws `BadData`, which names the file and the cell, for a level that can't work.
  static Ref<LevelConfig> Read(const DataFile& file);

  void Fields(engine::Fields& f);

  int Moves = 0;
  std::vector<ElementTypes> Goals;
  // The chips that spawners bring, each with its weight unless that is 1: "b c e3".
  std::string Bag;
  std::string Gravity = "Down";
  // From the top.
  std::vector<std::string> Rows;
};

// The level that is made of a file's data. It is named after the file, and so is whatever keeps it from being made.
template <class Make>
auto ReadLevel(const DataFile& file, const Make& make) {
  try {
    auto level = make(file.Data);
    level->Name = file.Path;
    return level;
  } catch (const BadData& failure) {
    throw BadData(fmt::format("{}: {}", file.Path, failure.what()));
  }
}

}  // namespace match3
