/*
 * Gathers the wheels below the object once at the start, then turns each in late update by the
 * distance that the object has come along its own z axis since the last one.
 */
#include "engine/animation/RollingWheels.h"

#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"

namespace engine {

COMPONENT(RollingWheels)

void RollingWheels::FindWheels(const Transform& parent, float height) {
  for (int i = 0; i < parent.ChildCount(); ++i) {
    Transform& child = parent.Child(i);
    float childHeight = height + child.LocalPosition().y;
    // A wheel at height 0 or below is left out, since its height is later divided by.
    if (child.Owner().Name() == WheelName && childHeight > 0) _wheels.push_back({&child, childHeight});
    FindWheels(child, childHeight);
  }
}

void RollingWheels::OnLateUpdate() {
  const Mat4& place = GetTransform().LocalToWorld();
  Vec3 position = place[3], forward = place[2];
  // The first update after enabling has no last place, so the way is zero.
  Vec3 way = position - std::exchange(_last, position).value_or(position);
  // In the vehicle's own units, however it is scaled.
  float distance = glm::dot(way, forward) / std::max(glm::dot(forward, forward), 1e-9f);
  if (distance == 0) return;
  for (auto& wheel : _wheels) {
    wheel.Angle = std::fmod(wheel.Angle + distance / wheel.Radius, glm::two_pi<float>());
    if (wheel.Place) wheel.Place->SetLocalRotation(glm::angleAxis(wheel.Angle, Vec3(1, 0, 0)));
  }
}

}  // namespace engine
