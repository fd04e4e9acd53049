/*
 * Moves the camera over the ground by finger. A press outside the canvases fixes a held ground
 * point; while it lasts, Follow places the camera so that this point stays under the finger, and
 * measures the speed. After that, Glide uses up the speed on each axis separately, or springs back
 * to the area. MoveTo keeps the stored place and the transform in step, at constant height.
 */
#include "game/town/camera/GroundDrag.h"

#include "engine/canvas/Canvases.h"
#include "engine/draw/Camera.h"
#include "engine/frame/Clock.h"
#include "engine/input/Input.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace town::camera {

COMPONENT(GroundDrag)

namespace {

// How long the finger's speed is averaged for, so that one uneven frame doesn't decide how far the view glides.
constexpr float Memory = 0.04f;
// How firmly the view is drawn back to the area, per second.
constexpr float Pull = 9;
constexpr float Standstill = 0.01f;

}  // namespace

void GroundDrag::Fields(engine::Fields& f) {
  f("Area", Area);
  f("Slack", Slack);
  f("GlideTime", GlideTime);
  f("Horizon", Horizon);
}

void GroundDrag::OnEnable() {
  _camera = Owner().GetComponent<Camera>();
  Vec3 position = GetTransform().Position();
  _place = {position.x, position.z};
  _speed = Vec2(0);
  _held.reset();
}

void GroundDrag::OnUpdate() {
  auto* finger = The<Input>().PrimaryTouch();
  if (finger && finger->Phase == PointerPhase::Pressed && !The<Canvases>().FindTouched(finger->Position)) {
    // Hardening undoes the softening in Follow, so a view caught beyond the area doesn't jump.
    _held = Harden(_place) + Reach(finger->Position);
    _speed = Vec2(0);
  }
  // Follow uses the finger unchecked, so nothing may be held without one.
  if (!finger || !finger->IsDown()) _held.reset();
  _held ? Follow(finger->Position) : Glide(The<Clock>().RealDeltaTime());
}

void GroundDrag::Follow(Vec2 finger) {
  Vec2 before = _place;
  MoveTo(Soften(*_held - Reach(finger)));
  float seconds = The<Clock>().RealDeltaTime();
  // A frame of 0.04 s gives the new speed a weight of about 0.63. Frames without length are
  // skipped, as they would divide by zero.
  if (seconds > 0) _speed = glm::mix(_speed, (_place - before) / seconds, 1 - std::exp(-seconds / Memory));
}

void GroundDrag::Glide(float seconds) {
  if (_speed == Vec2(0) && Inside(_place) == _place) return;
  for (int axis : {0, 1}) GlideAlong(axis, seconds);
  MoveTo(_place);
}

void GroundDrag::GlideAlong(int axis, float seconds) {
  float& place = _place[axis];
  float& speed = _speed[axis];
  float edge = Inside(_place)[axis], beyond = place - edge;
  if (beyond == 0) {
    // After GlideTime, exp(-3), about 5 percent of the speed, is left. A speed of 6 with a
    // GlideTime of 1 glides 2 units in all, whatever the frame rate.
    float time = GlideTime / 3, left = std::exp(-seconds / time);
    place += speed * time * (1 - left);
    speed *= left;
  } else {
    // A spring that never swings past its rest.
    float push = speed + Pull * beyond, left = std::exp(-Pull * seconds);
    place = edge + (beyond + push * seconds) * left;
    speed = (speed - Pull * push * seconds) * left;
    // Both must be small, or a view that crosses the edge at speed would stop there. Landing
    // exactly on the edge lets Glide return early.
    if (std::abs(place - edge) < Standstill && std::abs(speed) < Pull * Standstill) {
      place = edge;
      speed = 0;
    }
  }
  if (std::abs(speed) < Standstill) speed = 0;
}

Vec2 GroundDrag::Reach(Vec2 finger) const {
  finger.y = std::min(finger.y, Horizon * float(_camera->PixelSize().y));
  Ray ray = _camera->ScreenToRay(finger);
  // Stretches the ray until it has dropped by the camera's height: from 20 up, a direction with y
  // of -0.5 is taken 40 times.
  Vec3 down = ray.Direction * (GetTransform().Position().y / -ray.Direction.y);
  return {down.x, down.z};
}

Vec2 GroundDrag::Soften(Vec2 pulled) const {
  Vec2 edge = Inside(pulled), beyond = pulled - edge;
  // With a slack of 5, a pull of 5 beyond the edge gives 2.5 and one of 20 gives 4; 5 is the
  // limit.
  return edge + beyond * Slack / (glm::abs(beyond) + Slack);
}

Vec2 GroundDrag::Harden(Vec2 place) const {
  Vec2 edge = Inside(place), beyond = place - edge;
  // The inverse: 2.5 gives 5 again. The cap at 0.99 of the slack keeps the divisor above zero.
  return edge + beyond * Slack / (Slack - glm::min(glm::abs(beyond), Vec2(Slack * 0.99f)));
}

void GroundDrag::MoveTo(Vec2 place) {
  _place = place;
  GetTransform().SetPosition({place.x, GetTransform().Position().y, place.y});
}

}  // namespace town::camera
