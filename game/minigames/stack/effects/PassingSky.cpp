/*
 * Shifts each child by half the height that this object has reached, wrapped into a band from -6
 * up to 3. The heights are read once, by index, so the children must keep their number and order.
 */
#include "game/minigames/stack/effects/PassingSky.h"

#include "engine/scene/Register.h"
#include "engine/scene/Transform.h"

namespace minigames::stack {

COMPONENT(PassingSky)

void PassingSky::OnAwake() {
  for (int i = 0; i < GetTransform().ChildCount(); ++i) {
    _heights.push_back(GetTransform().Child(i).LocalPosition().y);
  }
}

void PassingSky::OnLateUpdate() {
  float risen = GetTransform().Position().y * Speed;
  for (int i = 0; i < GetTransform().ChildCount(); ++i) {
    auto& thing = GetTransform().Child(i);
    Vec3 place = thing.LocalPosition();
    // With a height of 1 and 8 risen, mod(-1, 9) is 8, which puts it at 2.
    place.y = Lowest + glm::mod(_heights[size_t(i)] - risen - Lowest, Range);
    thing.SetLocalPosition(place);
  }
}

}  // namespace minigames::stack
