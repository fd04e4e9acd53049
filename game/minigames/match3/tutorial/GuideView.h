#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/data/Fields.h"
#include "engine/math/Vector.h"
#include "engine/scene/Transform.h"
#include "game/minigames/match3/views/EffectView.h"

namespace match3 {

// A hand that shows, again and again, what to do with a cell. It is made for a move to the right, and turned for the
// others.
class GuideView final : public EffectView {
 public:
  void Fields(engine::Fields& f) override;

  void ShowAt(IntVec2 cell, float degrees);
  // Fades, and is destroyed then.
  void Leave();

  // Its origin is the fingertip. It stays upright.
  Ref<Transform> Hand;
  // How often it presses, and how far it then drags.
  int Presses = 1;
  float Way = 0;
  // What fades.
  Ref<CanvasGroup> Shade;
  std::vector<Ref<SpriteRenderer>> Pictures;

 private:
  Ref<Tween> FadeTo(float alpha);
  void SetAlpha(float alpha);

  Ref<Tween> _fade;
};

}  // namespace match3
