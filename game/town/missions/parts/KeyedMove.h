#pragma once

#include "engine/canvas/RectTransform.h"
#include "engine/tweens/Tween.h"
#include "game/ui/quor/animation/TweenEase.h"

namespace town::missions {

// The way of one rectangle in an animation, from its first key to its second.
struct KeyedMove {
  Ref<RectTransform> Rect;
  std::vector<Vec2> Keys{{0, 0}, {0, 0}};
  ui::quor::TweenEase Ease;

  void Fields(engine::Fields& f);

  void Reset(bool toEnd) const { Rect->SetAnchoredPosition(Keys.at(toEnd)); }
  Ref<Tween> ToEnd(float duration) const;
};

}  // namespace town::missions
