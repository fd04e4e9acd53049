/*
 * Eases the arm towards the state of the gate, while the lights switch at once.
 */
#include "game/tools/widgets/gates/Barrier.h"

#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"
#include "game/legacy/characters/units/GateView.h"

namespace tools::widgets {

COMPONENT(Barrier)

void Barrier::Fields(engine::Fields& f) {
  f("Gate", Gate);
  f("Arm", Arm);
  f("Go", Go);
  f("Stop", Stop);
}

void Barrier::OnUpdate() {
  constexpr float Raised = 82, Rate = 9;
  // Covers a share of the way that is left: a frame of 0.02 s takes 0.18 of it, from 0 to 14.76.
  // The cap at 1 keeps a long frame from overshooting.
  _angle = glm::mix(_angle, Gate->Opened ? Raised : 0, std::min(Rate * The<Clock>().DeltaTime(), 1.0f));
  Arm->SetLocalAngles({0, 0, _angle});
  Go->SetActive(Gate->Opened);
  Stop->SetActive(!Gate->Opened);
}

}  // namespace tools::widgets
