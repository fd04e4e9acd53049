/*
 * Lets rays meet the picture of a card itself, while the bounds and overlap tests make do with a
 * ball around its foot, sized by the picture's farthest corner.
 */
#include "engine/collide/CardCollider.h"

#include "engine/collide/Convex.h"
#include "engine/draw/Camera.h"
#include "engine/draw/CardRenderer.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"

namespace engine {

COMPONENT(CardCollider)

void CardCollider::OnEnable() {
  // Has to come first: Collider::OnEnable enters the collider by its WorldBounds, which needs the
  // card to know its reach.
  _card = Owner().GetComponent<CardRenderer>();
  Collider::OnEnable();
}

float CardCollider::Reach() const {
  if (!_card || !_card->Sprite) return 0;
  Rect picture = _card->Sprite->Bounds();
  Vec3 scale = glm::abs(GetTransform().WorldScale());
  // A picture from (-1, 0) to (1, 2) reaches the length of (1, 2), about 2.24, times the larger
  // scale.
  return glm::length(glm::max(glm::abs(picture.Min), glm::abs(picture.Max()))) * std::max(scale.x, scale.y);
}

Bounds CardCollider::WorldBounds() const {
  Vec3 foot = GetTransform().Position(), reach(Reach());
  return {.Min = foot - reach, .Max = foot + reach};
}

std::optional<float> CardCollider::DistanceAlong(const Ray& ray) const {
  if (!_card || !_card->Sprite) return {};
  auto viewer = Camera::Main();
  Mat4 place = _card->PlaceFor(viewer ? glm::mat3_cast(viewer->GetTransform().Rotation()) : glm::mat3(1));
  auto met = MeetPlane(ray, place);
  if (!met || !_card->Sprite->Bounds().Contains(*met)) return {};
  return glm::distance(ray.Origin, Vec3(place * Vec4(*met, 0, 1)));
}

bool CardCollider::Overlaps(const Convex& solid) const {
  return Overlap(solid, {.Points = {GetTransform().Position()}, .Count = 1, .Radius = Reach()});
}

}  // namespace engine
