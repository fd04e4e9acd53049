/*
 * Switches a thing between held, when only its transform is moved, and free, when the physics
 * moves it. Throw and HopTo both free it, and each ends the other's time, so it is never thrown
 * and hopping at once. Turning is separate, and runs from a tween into OnUpdate until it is
 * stopped.
 */
#include "game/minigames/hatch/items/Interactive.h"

#include "engine/collide/HullCollider.h"
#include "engine/frame/Clock.h"
#include "engine/models/ModelRenderer.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Register.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"

namespace minigames::hatch {

COMPONENT(Interactive)

void Interactive::Fields(engine::Fields& f) { f("EndpointBasket", EndpointBasket); }

void Interactive::OnAwake() { _body = Owner().GetComponent<Body>(); }

void Interactive::OnUpdate() {
  constexpr float DegreesPerSecond = 30;
  if (!_canRotation) return;
  // An axis of length 1 makes 30 degrees a second, one of length 3 makes 90. The turn is
  // multiplied from the right, so the axis is the thing's own.
  Vec3 turn = _axisRotation * DegreesPerSecond * The<Clock>().DeltaTime();
  GetTransform().SetLocalRotation(GetTransform().LocalRotation() * FromEuler(turn));
}

void Interactive::Hold() {
  _body->IsKinematic = true;
  Owner().GetComponent<HullCollider>()->SetEnabled(false);
}

void Interactive::Release(Vec3 velocity) {
  _body->IsKinematic = false;
  Owner().GetComponent<HullCollider>()->SetEnabled(true);
  _body->SetVelocity(velocity);
}

void Interactive::Throw(Vec3 velocity) {
  constexpr float Duration = 1.5f;
  _thrownUntil = The<Clock>().Time() + Duration;
  _hopsUntil = 0;
  Release(velocity);
}

bool Interactive::IsThrown() const { return The<Clock>().Time() < _thrownUntil; }

void Interactive::HopTo(Vec3 place) {
  constexpr float Duration = 0.55f;
  double now = The<Clock>().Time();
  _thrownUntil = now;
  _hopsUntil = now + Duration;
  Vec3 way = place - GetTransform().Position();
  // Solves place = start + v * t + g * t * t / 2 for v. With a gravity of 10 downwards, a hop to
  // the same height starts upwards at 2.75.
  Release(way / Duration - The<Physics>().Gravity * Duration / 2.0f);
}

bool Interactive::IsHopping() const { return The<Clock>().Time() < _hopsUntil; }

void Interactive::StartRotation(Vec3 axis) {
  constexpr Vec3 ToThePlayer{-26, 200, 8};
  constexpr float Duration = 0.25f;
  RotateTo(this, ToThePlayer, Duration)->OnComplete(this, [this, axis] { Spin(axis); });
  static const PropertyId Held = "_Held";
  Owner().GetComponent<ModelRenderer>()->Overrides().SetFloat(Held, 1);
}

void Interactive::Spin(Vec3 axis) {
  _axisRotation = axis;
  _canRotation = true;
}

// One without values of its own is drawn together with all others.
void Interactive::StopRotation() {
  _canRotation = false;
  // A thing let go within the first quarter of a second is still turning to the player, and the
  // end of that tween would start the spin again.
  KillTweens(&GetTransform());
  Owner().GetComponent<ModelRenderer>()->Overrides().Clear();
}

}  // namespace minigames::hatch
