#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/match3earlier/blockers/SpawnerLockedCell.h"
#include "game/minigames/match3earlier/falling/Falling.h"

namespace minigames::match3earlier {

// Lets infection grow by a cell for each move that has cured none, once the board rests.
class SpawnerInfection final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<match3earlier::Board> Board;
    Ref<SpawnerLockedCell> Blockers;
    Ref<match3earlier::Falling> Falling;
    Ref<LevelChannels> Channels;
  };

  explicit SpawnerInfection(Ctx ctx);

 private:
  void Update();
  void ProcessStaticToMoving();
  void ProcessMovingToStatic();
  void ProcessEnqueuedSpawns();

  std::vector<IntVec2> GetInfectedCells() const;
  std::vector<IntVec2> GetInfectableCells() const;
  bool CanInfectCell(IntVec2 coord) const;

  Ctx _ctx;
  // Until there is none left.
  bool _isActive = false;
  bool _isFieldStatic = true;
  float _fieldIsStaticTimer = 0;
  size_t _previousInfectionCount = 0;
  // Moves since the board has last been at rest.
  int _fieldMovingTurns = 0;
  std::deque<IntVec2> _infectionsToSpawn;
};

}  // namespace minigames::match3earlier
