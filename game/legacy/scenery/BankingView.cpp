/*
 * Rolls an object about its local z axis by how fast its parent turns.
 */
#include "game/legacy/scenery/BankingView.h"

#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"

namespace legacy {

COMPONENT(BankingView)

void BankingView::Fields(engine::Fields& f) {
  f("Lean", _lean);
  f("Most", _most);
  f("Agility", _agility);
}

void BankingView::OnUpdate() {
  float seconds = The<Clock>().DeltaTime();
  if (seconds <= 0) return;
  Vec3 ahead = GetTransform().Parent()->Forward();
  float heading = glm::degrees(std::atan2(ahead.x, ahead.z));
  // The remainder takes the short way round: from 350 to 10 degrees is 20, not -340.
  float turned = std::remainder(heading - std::exchange(_heading, heading), 360.0f);
  float wanted = std::clamp(-turned / seconds * _lean, -_most, _most);
  // The cap of 1 keeps a long frame from overshooting.
  _roll += (wanted - _roll) * std::min(1.0f, _agility * seconds);
  GetTransform().SetLocalAngles({0, 0, _roll});
}

}  // namespace legacy
