/*
 * Moves the first two components of a material vector forward every frame and wraps them around.
 * The material is copied first, so changes here don't reach other users of the original.
 */
#include "game/ui/town-common/LightSweep.h"

#include "engine/canvas/Image.h"
#include "engine/draw/Material.h"
#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"

namespace ui::town {

COMPONENT(LightSweep)

namespace {

const PropertyId Ramp = "_Ramp";

}  // namespace

void LightSweep::OnStart() {
  auto image = Owner().GetComponent<Image>();
  _light = New<Material>(*image->GetMaterial());
  image->SetMaterial(_light);
  _ramp = _light->GetVector(Ramp);
}

void LightSweep::OnUpdate() {
  constexpr float Speed = 0.5f, Start = -0.8f, End = 1.8f;
  float step = Speed * The<Clock>().DeltaTime();
  // At y = 1.79 a step of 0.02 would pass 1.8, so 2.6 is taken off and y goes on from -0.79.
  if (_ramp.y + step > End) step -= End - Start;
  _ramp += Vec4(step, step, 0, 0);
  _light->SetVector(Ramp, _ramp);
}

}  // namespace ui::town
