/*
 * Puts its object at the target's position plus an offset, at once when a target is set and again
 * in every late update.
 */
#include "game/ui/bubbles/SceneConstraint.h"

namespace ui::bubbles {

COMPONENT(SceneConstraint)

void SceneConstraint::Fields(engine::Fields& f) {
  f("Target", _target);
  f("Offset", Offset);
}

void SceneConstraint::SetTarget(Ref<Transform> target) {
  _target = std::move(target);
  Follow();
}

void SceneConstraint::Follow() {
  if (_target) GetTransform().SetPosition(_target->Position() + Offset);
}

}  // namespace ui::bubbles
