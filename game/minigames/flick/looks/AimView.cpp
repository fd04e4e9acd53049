/*
 * Places the dots along the parabola of a throw, without regard to anything in the way.
 */
#include "game/minigames/flick/looks/AimView.h"

#include "engine/physics/Physics.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"

namespace minigames::flick {

COMPONENT(AimView)

void AimView::Fields(engine::Fields& f) {
  f("Dots", Dots);
  f("Step", Step);
}

void AimView::Show(Vec3 from, Vec2 velocity) {
  Vec3 gravity = The<Physics>().Gravity;
  for (size_t i = 0; i < Dots.size(); ++i) {
    // The first dot is two steps ahead, 0.09 seconds by default, which keeps it off the grocery
    // itself.
    float time = Step * float(i + 2);
    Dots[i]->SetPosition(from + Vec3(velocity, 0) * time + gravity * (time * time / 2));
    Dots[i]->Owner().SetActive(true);
  }
}

void AimView::Hide() {
  for (auto& dot : Dots) dot->Owner().SetActive(false);
}

}  // namespace minigames::flick
