#pragma once

#include "game/minigames/match3/board/BoardSystem.h"
#include "game/minigames/match3/stage/BoardBackgroundSystem.h"

namespace match3 {

// The base of the boosters. One that is taken in hand lights its targets and waits for a tap. Then it performs for a
// moment, in which it can't be put away.
class BoosterSystem : public BoardSystem {
 public:
  struct Ctx {
    Ref<Property<int>> Available, Spent;
    Ref<BoardBackgroundSystem> Background;
    // Has it do its work, and tells the host before that and analytics after.
    std::function<void(const std::function<void()>& work)> Use;
  };

  BoosterSystem(const LevelCtx& level, Ctx ctx);

  Ref<ReadOnlyProperty<int>> AvailableCount() const { return _ctx.Available; }
  Ref<ReadOnlyProperty<bool>> IsActive() const { return _isActive; }

  bool TryActivate();
  bool TryDeactivate();

 protected:
  virtual bool IsTarget(IntVec2 coord) const = 0;
  // Only taps on targets come here. Any other puts the booster away.
  virtual void OnTargetTapped(IntVec2 coord) = 0;
  virtual void OnDeactivated() {}

  bool IsWaitingForTarget() const { return _isActive->Value() && !_isPerforming; }
  void CellTapped(std::optional<IntVec2> coord);
  // Those of them that are targets.
  void LightOnly(const Board::Coords& coords);
  void SetPerforming(bool isPerforming);
  void Spend();

  const Ctx _ctx;

 private:
  Ref<Property<bool>> _isActive = AddTo(this, New<Property<bool>>(false));
  bool _isPerforming = false;
  Board::Coords _highLightedCoords;
};

}  // namespace match3
