/*
 * Moves a box onto the tower in two straight legs, up to a point above its place and then down,
 * and reports when it has landed. One tween runs over the length of both legs, so neither needs a
 * duration of its own.
 */
#include "game/minigames/runner/backpack/MovementBox.h"

#include "engine/scene/Register.h"
#include "engine/tweens/Tween.h"

namespace minigames::runner {

COMPONENT(MovementBox)

void MovementBox::Fields(engine::Fields& f) {
  f("BoxHeight", BoxHeight);
  f("AnimationDuration", AnimationDuration);
}

void MovementBox::Move(const Ref<MovementBox>& lastBox) {
  constexpr float Depth = 0.3f;
  Ref<Transform> place = &GetTransform();
  // Two half heights of 0.1 put the middles 0.2 apart, and the top of the flight at 0.6.
  float height = lastBox ? lastBox->BoxHeight + BoxHeight : 0;
  if (lastBox) place->SetPosition(lastBox->GetTransform().Position() - Vec3(0, Depth, 0));

  Vec3 start = place->LocalPosition(), top{0, 3 * height, 0}, end{0, height, 0};
  float rise = glm::distance(start, top), way = rise + glm::distance(top, end);
  Tween::FromTo(this, 0.0f, way, AnimationDuration,
                [=](float gone) {
                  bool isRising = gone < rise;
                  // For the first box, top and end are the same, so the second leg has no length
                  // and must not be divided by.
                  place->SetLocalPosition(isRising     ? glm::mix(start, top, gone / rise)
                                          : way > rise ? glm::mix(top, end, (gone - rise) / (way - rise))
                                                       : end);
                })
      ->SetTarget(place)
      ->OnComplete(this, [this] { _landed.OnNext(); });
}

}  // namespace minigames::runner
