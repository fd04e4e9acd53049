/*
 * Moves, swings, tears and bakes one strip. The two peaks are its whole geometry: _motion is the
 * index of the end in hand, and the other end is the anchor. Move, Place, Bake and OnUpdate change
 * the state and then call Show, which derives the transform and the model from it. Bake is meant
 * for the end of the taping, as it adds a collider of the length the strip has then.
 */
#include "game/minigames/strap/rope/Rope.h"

#include "engine/collide/BoxCollider.h"
#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"

namespace minigames::strap {

COMPONENT(Rope)

namespace {

// Faces stick out of what leans on it, and it is to cover them.
constexpr float Faces = 0.08f;

}  // namespace

void Rope::Fields(engine::Fields& f) {
  f("Look", Look);
  f("Paint", Paint);
  f("TautPaint", TautPaint);
}

void Rope::Init(Vec2 place, float depth, int order, float availableLength) {
  constexpr float Above = 0.02f, Step = 0.006f;
  _peaks = {place, place};
  _order = order;
  // Smaller z is nearer to the viewer. Order 0 lies 0.1 in front of the given depth, order 5 lies
  // 0.13 in front, so crossing strips don't flicker.
  _depth = depth - Above - Faces - Step * float(order);
  _availableLength = availableLength;
  Show();
}

void Rope::Init(int peak, float availableLength) {
  _motion = size_t(peak);
  _availableLength = availableLength;
  _isPlaced = false;
}

void Rope::Move(Vec2 point) {
  Vec2 anchor = _peaks[1 - _motion], offset = point - anchor;
  float length = glm::length(offset);
  _isTaut = length > _availableLength;
  // With 1.7 of tape and the finger 2.3 away, the offset shrinks to 1.7 and keeps its direction.
  if (_isTaut) offset *= _availableLength / length;
  _peaks[_motion] = anchor + offset;
  Show();
}

void Rope::Place() {
  constexpr float Pat = 1.6f;
  _isPlaced = true;
  _isTaut = false;
  _shape.StrainedAt = 0.5f;
  _swingSpeed = Pat;
  Show();
}

void Rope::Bake() {
  constexpr float Thickness = 0.1f;
  _isBaked = true;
  // Drawn again, because a baked strip loses its grips.
  Show();
  auto strap = New<SceneObject>("Strap");
  auto collider = strap->AddComponent<BoxCollider>();
  // Its face looks backwards however it lies. In front of it nothing gets through.
  collider->SetSize({Length(), TapeShape::Width, Thickness});
  // The box reaches from 0.02 in front of the strip to 0.08 behind it. It starts at the first peak
  // and runs along x, as the strip's own transform is already turned.
  collider->SetCenter({Length() / 2, 0, Faces - Thickness / 2});
  strap->GetTransform().SetParent(&GetTransform(), Transform::Keep::LocalPlace);
}

void Rope::Tear() { _isTearing = true; }

void Rope::Strain(Vec2 place, float speed) {
  constexpr float Give = 2.6f, Fastest = 1.6f;
  // The lower limit keeps a strip without length from dividing by zero.
  _shape.StrainedAt = glm::distance(_peaks[0], place) / std::max(Length(), 1e-3f);
  // A weaker blow doesn't slow a swing that is already faster. No blow gives more than 1.6 * 2.6 =
  // 4.16.
  _swingSpeed = std::max(_swingSpeed, std::min(speed, Fastest) * Give);
}

void Rope::OnUpdate() {
  constexpr float Stiffness = 260, Damping = 6, Rebound = 0.5f, Still = 0.002f, TearingTime = 0.28f,
                  LongestStep = 1.0f / 60;
  float seconds = The<Clock>().DeltaTime();
  if (_isTearing) {
    _shape.Torn += seconds / TearingTime;
    if (_shape.Torn >= 1) return Owner().Destroy();
    return Show();
  }
  if (_swing == 0 && _swingSpeed == 0) return;
  // A stiff spring would overshoot in one long step. A frame of 0.04 seconds is split into two
  // steps of 1/60 and a rest.
  for (float left = seconds; left > 0; left -= LongestStep) {
    float step = std::min(left, LongestStep);
    _swingSpeed -= (_swing * Stiffness + _swingSpeed * Damping) * step;
    _swing += _swingSpeed * step;
    // What is behind it throws it back.
    if (_swing < 0) {
      _swing = 0;
      _swingSpeed *= -Rebound;
    }
  }
  // The damped swing would hardly reach exactly 0 by itself, and the early return above needs that
  // to stop the work.
  if (std::abs(_swing) < Still && std::abs(_swingSpeed) < Still * 30) _swing = _swingSpeed = 0;
  Show();
}

void Rope::Show() {
  Vec2 way = _peaks[1] - _peaks[0];
  auto& place = GetTransform();
  place.SetLocalPosition(Vec3(_peaks[0], _depth));
  place.SetLocalRotation(glm::angleAxis(Length() > 0 ? std::atan2(way.y, way.x) : 0, Vec3(0, 0, 1)));
  auto before = std::exchange(_shape, {.Length = Length(),
                                       .Bulge = _swing,
                                       .StrainedAt = _shape.StrainedAt,
                                       .Torn = std::min(_shape.Torn, 1.0f),
                                       .HasGrips = _isPlaced && !_isBaked,
                                       .Paint = _isTaut ? TautPaint : Paint});
  // A strip that is just turned or shifted keeps its model, as the shape doesn't hold its place.
  if (!Look->GetModel() || before != _shape) Look->SetModel(ModelOf(_shape));
}

}  // namespace minigames::strap
