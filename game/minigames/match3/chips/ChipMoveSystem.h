/*
 * Three of the filters pick chips that have a reason to move, a swap, a shuffle or a fall, and
 * leave out those that already carry a `ChipOnMoveMark`. So a chip finishes one move before it can
 * be picked for the next, even if a new reason turns up meanwhile.
 */
#pragma once

#include "engine/ecs/EcsEntity.h"
#include "engine/ecs/EcsWorld.h"
#include "engine/math/Vector.h"
#include "engine/tweens/Tween.h"
#include "game/minigames/match3/board/BoardSystem.h"
#include "game/minigames/match3/board/ChipComps.h"

namespace match3 {

// Shows every move of a chip: swaps, shuffles and falls. While it does, the chip has a `ChipOnMoveMark`.
class ChipMoveSystem final : public BoardSystem {
 public:
  using BoardSystem::BoardSystem;

  void Run() override;

 private:
  void Slide(EcsEntity chip, IntVec2 to);
  void Fly(EcsEntity chip, IntVec2 to);
  void Fall(EcsEntity chip, const ChipMoveComp& move);
  Ref<Tween> ThroughPortal(const ChipRefactorComp& comp, const ChipMoveComp& move);
  void Bounce(EcsEntity chip);
  void Begin(EcsEntity chip, IntVec2 to, const Ref<Tween>& way, bool bounces = false);
  float FallTime(int fallIndex) const;

  // Set up from `_world` of the base class, which is constructed before these members.
  EcsFilter& _swapped = _world.Filter<OnSwapMark, ChipRefactorComp>(Without<ChipOnMoveMark>());
  EcsFilter& _shuffled = _world.Filter<OnShuffleMark, ChipRefactorComp>(Without<ChipOnMoveMark>());
  EcsFilter& _falling = _world.Filter<ChipMoveComp, ChipRefactorComp>(Without<ChipOnMoveMark>());
  // The opposite of the three above: here the mark is what gets a chip in.
  EcsFilter& _moving = _world.Filter<ChipOnMoveMark>();
  int _moves = 0;
};

}  // namespace match3
