/*
 * Turns an object about its z axis from the clock and its position alone, so neighbours lean in
 * nearly the same phase.
 */
#include "game/town/scenery/Sway.h"

#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"
#include "engine/scene/Transform.h"

namespace town::scenery {

COMPONENT(Sway)

void Sway::OnUpdate() {
  auto& place = GetTransform();
  Vec3 at = place.Position();
  float time = float(The<Clock>().Time());
  float gust = std::sin(time * 1.1f - at.x * 0.25f + at.z * 0.1f), flutter = std::sin(time * 2.7f + at.x * 3 + at.z);
  // The weights add up to 1, which keeps the lean within Angle either way.
  place.SetLocalAngles({0, 0, Angle * (0.7f * gust + 0.3f * flutter)});
}

}  // namespace town::scenery
