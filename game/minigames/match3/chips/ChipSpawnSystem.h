#pragma once

#include "engine/math/Vector.h"
#include "engine/random/Random.h"
#include "game/minigames/match3/board/BoardSystem.h"
#include "game/minigames/match3/config/ChipVariant.h"

namespace match3 {

// Puts the level's first chips on the board, and new ones into its spawners. They come from a shuffled bag, so no
// kind stays away for long.
class ChipSpawnSystem final : public BoardSystem {
 public:
  ChipSpawnSystem(const LevelCtx& level, int seed);

  void Init() override;
  void Run() override;

 private:
  struct Spawner {
    IntVec2 Position;
    double NextSpawn = 0;
  };

  void FillBag();
  void ShuffleGenerationQueue();
  const Ref<ChipVariant>& GetNextRandomChip();
  void CheckForReadyMatch();

  // Its own, so that the chips to come don't depend on what else was left to chance.
  Random _random;
  std::vector<Ref<ChipVariant>> _bag;
  size_t _drawn = 0;
  std::vector<Spawner> _spawners;
  std::optional<double> _checkTime;
};

}  // namespace match3
