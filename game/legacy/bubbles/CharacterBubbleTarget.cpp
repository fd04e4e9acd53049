/*
 * Keeps a bubble's anchor at the height of a figure's head. SetFigure looks up the bone and jumps
 * to it, and each late update then closes part of the gap.
 */
#include "game/legacy/bubbles/CharacterBubbleTarget.h"

#include "engine/collide/Collider.h"
#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"
#include "game/core/ext/TransformExtensions.h"
#include "game/legacy/regions/Bounds.h"

namespace legacy {

COMPONENT(CharacterBubbleTarget)

void CharacterBubbleTarget::Fields(engine::Fields& f) {
  f("BubbleBounds", _bubbleBounds);
  f("Collider", _collider);
  f("TargetBone", _targetBone);
  f("BubbleLerpFactor", _bubbleLerpFactor);
  f("ClickableOrder", _clickableOrder);
}

void CharacterBubbleTarget::Activate() { _collider->SetEnabled(true); }

void CharacterBubbleTarget::Deactivate() { _collider->SetEnabled(false); }

void CharacterBubbleTarget::SetFigure(const Transform& figure) {
  _verticalTarget = FindChildInHierarchy(figure, _targetBone);
  MoveTowardsHead(1);
}

// At a factor of 4, a frame of 0.1 seconds covers 0.4 of the remaining height. The clamp in
// MoveTowardsHead keeps frames longer than a quarter of a second from overshooting.
void CharacterBubbleTarget::OnLateUpdate() { MoveTowardsHead(float(The<Clock>().DeltaTime()) * _bubbleLerpFactor); }

void CharacterBubbleTarget::MoveTowardsHead(float share) {
  if (!_verticalTarget) return;
  Vec3 place = GetTransform().Position();
  place.y = glm::mix(place.y, _verticalTarget->Position().y, std::clamp(share, 0.0f, 1.0f));
  GetTransform().SetPosition(place);
}

}  // namespace legacy
