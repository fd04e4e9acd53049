#pragma once

#include "engine/math/Vector.h"
#include "engine/tweens/Tween.h"
#include "game/minigames/match3/config/ChipVariant.h"
#include "game/minigames/match3/views/IChipIdleAnimation.h"

namespace match3 {

class ChipView;

// What every chip has.
struct ChipRefactorComp {
  // The cell that it is shown nearest to. On the move, that is not yet the cell which names it.
  IntVec2 BoardPosition() const;
  // A chip does one thing at a time: this ends what it did before.
  void SetSequence(Ref<Tween> sequence);

  Ref<ChipVariant> Variant;
  Ref<ChipView> View;
  // How many cells it has fallen without a stop.
  int FallIndex = 0;
  // The highest is that of the chip which moved last.
  int MoveIndex = 0;
  Ref<Tween> Sequence;
};

// It is to fall by one cell, or through a portal to `To`. The board has it there already.
struct ChipMoveComp {
  IntVec2 From{0, 0}, To{0, 0}, Direction{0, 0};
  bool IsThroughPortal = false;
};

// It is to slide there for a swap, or to fly there in a shuffle.
struct OnSwapMark {
  IntVec2 To{0, 0};
};
struct OnShuffleMark {
  IntVec2 To{0, 0};
};

// One of these moves is being shown.
struct ChipOnMoveMark {};

// It was hit. All times are the game's.
struct ChipActivateOrDestroyMark {
  IntVec2 Coord{0, 0};
  std::optional<double> DestroyTime;
  bool FromBoosterOrBonus = false;
};

struct ChipDestroyMark {
  std::optional<double> DestroyTime;
};

// It is a bonus that was set off: by a swap with a chip of the kind `FromTypeId`, by a tap or by a hit.
struct BonusActivateMark {
  IntVec2 Position{0, 0};
  std::string FromTypeId, TypeId;
  bool FromBoosterOrBonus = false;
};

struct UsedInCombinationMark {};
struct CanisterMark {};
struct IndestructibleMark {};

// So many keep it from falling and from being swapped.
struct Holders {
  int Count = 0;
};

struct Hp {
  int Value = 0;
};

struct ChipStateAnimationComp {
  std::vector<Ref<IChipIdleAnimation>> Animations;
};

}  // namespace match3
