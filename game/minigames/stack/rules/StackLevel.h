#pragma once

#include "engine/data/Fields.h"

namespace minigames::stack {

enum class BlockType : uint8_t { Normal, Bonus, Stinky };
BOOST_DESCRIBE_ENUM(BlockType, Normal, Bonus, Stinky)

// When gusts come, in seconds, and how much faster the crane swings in them.
struct WindRule {
  void Fields(engine::Fields& f);

  float FirstTimeMin = 0, FirstTimeMax = 0;
  // Between two gusts.
  float TimeFrequencyMin = 0, TimeFrequencyMax = 0;
  float SpeedMultiplier = 1;

  bool operator==(const WindRule&) const = default;
};

// What a tower is built under. Times are in seconds, ranges of whole numbers leave out their end.
struct StackLevel {
  struct SpeedRule {
    void Fields(engine::Fields& f);

    // Units per second, and how much each block in the tower adds.
    float Initial = 0, Increment = 0;

    bool operator==(const SpeedRule&) const = default;
  };
  // In blocks that have landed.
  struct ExtraBlock {
    void Fields(engine::Fields& f);

    int FirstSpawnMin = 0, FirstSpawnMax = 0;
    int SpawnFrequencyMin = 0, SpawnFrequencyMax = 0;

    bool operator==(const ExtraBlock&) const = default;
  };

  // All but the target, which a seasonal event has for itself.
  void Fields(engine::Fields& f);

  SpeedRule Speed;
  std::optional<WindRule> Wind;
  std::map<BlockType, ExtraBlock> ExtraBlocks;
  // So many points win it.
  int Target = 0;

  bool operator==(const StackLevel&) const = default;
};

}  // namespace minigames::stack
