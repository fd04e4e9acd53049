/*
 * Finds a chip's cell from its view's position, and replaces its running tween.
 */
#include "game/minigames/match3/board/ChipComps.h"

#include "engine/tweens/Tweens.h"
#include "game/minigames/match3/views/ChipView.h"

namespace match3 {

IntVec2 ChipRefactorComp::BoardPosition() const {
  Vec3 position = View->GetTransform().Position();
  return IntVec2(std::lrint(position.x), std::lrint(position.y));
}

// The field already holds the new tween when the old one is cancelled.
void ChipRefactorComp::SetSequence(Ref<Tween> sequence) { Cancel(std::exchange(Sequence, std::move(sequence))); }

}  // namespace match3
