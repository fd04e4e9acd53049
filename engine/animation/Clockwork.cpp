/*
 * Sets each part's turn and place anew in every watched frame from the clock's time and the
 * resting places noted at the start, so no error adds up and a pause leaves no trace.
 */
#include "engine/animation/Clockwork.h"

#include "engine/draw/Renderer.h"
#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"

namespace engine {

COMPONENT(Clockwork)

void Clockwork::Movement::Fields(engine::Fields& f) {
  f("Part", Part);
  f("Axis", Axis);
  f("Spin", Spin);
  f("Swing", Swing);
  f("Slide", Slide);
  f("Period", Period);
  f("Phase", Phase);
}

void Clockwork::Fields(engine::Fields& f) { f("Movements", Movements); }

void Clockwork::OnStart() {
  _renderer = Owner().GetComponent<Renderer>();
  // Movements without a part get an entry too, which keeps both lists in step by index.
  for (auto& movement : Movements) _restingPlaces.push_back(movement.Part ? movement.Part->LocalPosition() : Vec3(0));
}

void Clockwork::OnUpdate() {
  if (_renderer && !_renderer->IsWatched()) return;
  double time = The<Clock>().Time();
  for (size_t i = 0; i < _restingPlaces.size(); ++i) {
    const Movement& movement = Movements.at(i);
    if (!movement.Part) continue;
    // Without a period there is no wave, and the part only spins.
    float wave = movement.Period > 0 ? std::sin((time / movement.Period + movement.Phase) * 2 * std::numbers::pi) : 0;
    // The remainder is taken in double precision, before the angle becomes a float, so that
    // spinning stays smooth after hours.
    float angle = std::fmod(time * movement.Spin, 360) + wave * movement.Swing;
    movement.Part->SetLocalRotation(glm::angleAxis(glm::radians(angle), glm::normalize(movement.Axis)));
    movement.Part->SetLocalPosition(_restingPlaces[i] + wave * movement.Slide);
  }
}

}  // namespace engine
