/*
 * Blows things in its trigger along its own up direction for as long as it is enabled. What enters
 * loses its speed first and is then pushed anew in each fixed step, harder the nearer it is.
 */
#include "game/minigames/flick/objects/Wind.h"

#include "engine/scene/Register.h"
#include "game/minigames/flick/food/PhysicsHandler.h"
#include "game/minigames/flick/objects/Touching.h"

namespace minigames::flick {

COMPONENT(IInteractive)
COMPONENT(Wind)

void Wind::Fields(engine::Fields& f) {
  f("PowerMin", PowerMin);
  f("PowerMax", PowerMax);
  f("MaxDistance", MaxDistance);
  f("Stream", Stream);
}

void Wind::OnEnable() {
  Stream->Play();
  AddUntilDisabled(WhenEntered<PhysicsHandler>(Owner().GetComponent<Trigger>(),
                                               [](const Ref<PhysicsHandler>& thing) { thing->RemoveVelocity(); }));
}

void Wind::OnDisable() {
  // The stream may have gone before this when both are destroyed.
  if (Stream) Stream->Stop();
}

void Wind::OnFixedUpdate() {
  // Nearer than this it doesn't get any stronger.
  constexpr float Nearest = 1;
  Vec3 way = GetTransform().Up();
  for (auto& thing : AllInside<PhysicsHandler>(*Owner().GetComponent<Trigger>())) {
    // Counted along the wind only, so being off to the side makes no difference.
    float distance = glm::dot(thing->GetTransform().Position() - GetTransform().Position(), way);
    // With a MaxDistance of 6 and a drawn power of 10, it is 20 at a distance of 3 and 60 at 1 or
    // nearer. The limit also keeps out zero and negative distances.
    float power = _random.Float(PowerMin, PowerMax) * MaxDistance / std::max(distance, Nearest);
    thing->GetBody()->AddForce(way * power);
  }
}

}  // namespace minigames::flick
