#pragma once

#include "engine/ecs/EcsWorld.h"
#include "engine/tweens/Tween.h"
#include "game/minigames/match3/board/Board.h"
#include "game/minigames/match3/board/BoardSystem.h"
#include "game/minigames/match3/board/ChipComps.h"
#include "game/minigames/match3/config/Combination.h"
#include "game/minigames/match3/views/ChipView.h"

namespace match3 {

// Whenever the board has been quiet for a while, hints at a move, or asks for a shuffle if there is none.
class CombinationPredictSystem final : public BoardSystem {
 public:
  explicit CombinationPredictSystem(const LevelCtx& level);

  void Run() override;

 private:
  void OnDispose() override;
  // What calls off a hint, and lets the wait for the next begin anew.
  bool IsDisturbed() const;
  bool FindMove();
  bool HasUsableBonus() const;
  void ShowHelp();
  void EndHelp();

  EcsFilter& _doomed = _world.Filter<ChipRefactorComp, ChipDestroyMark>();
  EcsFilter& _falling = _world.Filter<ChipRefactorComp, ChipMoveComp>();
  // The largest first.
  std::vector<const Combination*> _combinations;
  Board::Coords _found;
  double _lastActivity = Now();
  Ref<Tween> _pulse;
  std::vector<Ref<ChipView>> _pulsing;
};

}  // namespace match3
