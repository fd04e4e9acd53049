/*
 * Builds the eased tween to the second key; at() throws if the scene gives fewer than two keys.
 */
#include "game/town/missions/parts/KeyedMove.h"

#include "engine/canvas/CanvasTweens.h"

namespace town::missions {

void KeyedMove::Fields(engine::Fields& f) {
  f("Rect", Rect);
  f("Keys", Keys);
  f("Ease", Ease);
}

Ref<Tween> KeyedMove::ToEnd(float duration) const { return MoveAnchoredTo(Rect, Keys.at(1), duration)->SetEase(Ease); }

}  // namespace town::missions
