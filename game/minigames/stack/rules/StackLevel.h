#pragma once

namespace minigames::stack {

enum class BlockType : uint8_t { Normal, Bonus, Stinky };
BOOST_DESCRIBE_ENUM(BlockType, Normal, Bonus, Stinky)

// What a tower is built under. Times are in seconds, ranges of whole numbers leave out their end.
struct StackLevel {
  struct SpeedRule {
    // Units per second, and how much each block in the tower adds.
    float Initial = 0, Increment = 0;

    bool operator==(const SpeedRule&) const = default;
  };
  struct WindRule {
    float FirstTimeMin = 0, FirstTimeMax = 0;
    // Between two gusts.
    float TimeFrequencyMin = 0, TimeFrequencyMax = 0;
    float SpeedMultiplier = 1;

    bool operator==(const WindRule&) const = default;
  };
  // In blocks that have landed.
  struct ExtraBlock {
    int FirstSpawnMin = 0, FirstSpawnMax = 0;
    int SpawnFrequencyMin = 0, SpawnFrequencyMax = 0;

    bool operator==(const ExtraBlock&) const = default;
  };

  SpeedRule Speed;
  std::optional<WindRule> Wind;
  std::map<BlockType, ExtraBlock> ExtraBlocks;
  // So many points win it.
  int Target = 0;

  bool operator==(const StackLevel&) const = default;
};

}  // namespace minigames::stack
