#pragma once

#include "engine/ecs/EcsWorld.h"
#include "engine/math/Vector.h"
#include "game/minigames/match3/board/BoardEvents.h"
#include "game/minigames/match3/board/BoardSystem.h"
#include "game/minigames/match3/views/SelectorView.h"

namespace match3 {

// Frames the cell that the player has picked, unless the tutorial marks that already.
class SelectionFrameSystem final : public BoardSystem {
 public:
  explicit SelectionFrameSystem(const LevelCtx& level);

  void Run() override;

 private:
  void UpdateSelectionFrame(std::optional<IntVec2> coord);

  EcsFilter& _requests = _world.Filter<SelectionFrameComp>();
  Ref<SelectorView> _frame;
};

}  // namespace match3
