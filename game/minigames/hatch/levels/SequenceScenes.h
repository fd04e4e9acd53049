#pragma once

#include "engine/data/Fields.h"

namespace minigames::hatch {

// A level: which things lie in the room, each of them twice.
struct LevelStaticData {
  // Their names with blanks in between: those whose pairs win the level, and those that are only in the way.
  std::string ItemsToOpen, GarbageItems;
  float TimeInSeconds = 60;

  void Fields(engine::Fields& f);

  std::vector<std::string> Goals() const;
  // All names, goals first.
  std::vector<std::string> Things() const;
};

// All levels. They lie in `config/minigames/hatch/Levels`, and `./bot hatch` knows how much time each needs.
class SequenceScenes final : public Object {
 public:
  std::vector<LevelStaticData> LevelDatas;

  void Fields(engine::Fields& f);

  static Ref<SequenceScenes> Load();
  // Counted from 1. Throws `BadData` for one that can't be played: without a goal, or with the same thing twice.
  const LevelStaticData& At(int number) const;
};

}  // namespace minigames::hatch
