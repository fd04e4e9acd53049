/*
 * Turns the finger's Begin, Move and Drop into strips. Begin takes an end close by or starts anew,
 * Move leads the end in hand or spawns a strip, and Drop places the strip or releases it. The
 * strip in hand is _lastInstance; it is in _ropes as well, so its length counts against the roll
 * while it is still being drawn. Deactivate ends all this: the strips are baked, and Begin and
 * Move do nothing from then on.
 */
#include "game/minigames/strap/rope/Builder.h"

#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "game/minigames/strap/rope/Protector.h"
#include "game/minigames/strap/van/Borders.h"

namespace minigames::strap {

COMPONENT(Builder)

void Builder::Fields(engine::Fields& f) {
  f("Borders", Borders);
  f("Template", Template);
}

void Builder::SetMaxLength(float length) {
  _maxLength = length;
  _lengthChanged.OnNext();
}

float Builder::CalculateLength() const {
  float length = 0;
  for (auto& rope : _ropes) length += rope->Length();
  return length;
}

void Builder::Begin(Vec2 point) {
  if (!_isActive) return;
  ReleaseRope();
  auto [rope, peak] = FindPeak(point);
  rope ? Take(rope, peak) : Move(OntoFrame(point));
}

// A thumb that comes down a little inside of the frame, or lets go too early, means the frame.
Vec2 Builder::OntoFrame(Vec2 point) const {
  constexpr float Nearly = 0.4f;
  bool isBesideVan = Borders->ClampPoint(point) != point;
  Vec2 wanted = Borders->NearestOnBand(point);
  return isBesideVan || glm::distance(point, wanted) >= Nearly ? point : wanted;
}

// The nearest one, as thumbs are wide.
std::pair<Ref<Rope>, int> Builder::FindPeak(Vec2 point) const {
  constexpr float Reach = 0.26f;
  std::pair<Ref<Rope>, int> nearest;
  float least = Reach;
  for (auto& rope : _ropes) {
    for (int peak : {0, 1}) {
      float distance = glm::distance(rope->Peaks()[size_t(peak)], point);
      // An end exactly at Reach is too far, and of two equally near ends the first one found wins.
      // With none in reach, the empty rope sends Begin on to Move.
      if (distance >= least) continue;
      least = distance;
      nearest = {rope, peak};
    }
  }
  return nearest;
}

void Builder::Take(const Ref<Rope>& rope, int peak) {
  // It gives its own length back.
  rope->Init(peak, _maxLength - CalculateLength() + rope->Length());
  _lastInstance = rope;
}

void Builder::Move(Vec2 point) {
  if (!_isActive) return;
  if (_lastInstance) {
    _lastInstance->Move(Borders->ClampPoint(point));
  } else if (Borders->IsPointInBounds(point)) {
    Spawn(point);
  }
  _lengthChanged.OnNext();
}

void Builder::Spawn(Vec2 point) {
  float available = _maxLength - CalculateLength();
  if (available <= MinAvailableLength) return;
  _lastInstance = Instantiate(Template, &GetTransform());
  // The order follows the last strip, not the count: once the first of the orders 0, 1 and 2 is
  // gone, the count would give 2 again, and two strips would lie at the same depth.
  _lastInstance->Init(point, Borders->Depth, _ropes.empty() ? 0 : _ropes.back()->Order() + 1, available);
  _ropes.push_back(_lastInstance);
}

void Builder::Drop() {
  auto rope = _lastInstance;
  if (!rope) return;
  // In a corner, a mere touch would be led from one side to the next.
  bool isTouch = rope->Length() < MinPlaceableLength;
  // Whether it was a touch is measured before this, as the step onto the frame may lengthen the
  // strip. Place and length are checked again after it, as the tape may be too short to get there.
  Vec2 end = rope->LastPeakPosition(), wanted = OntoFrame(end);
  if (wanted != end) rope->Move(wanted);
  bool sticks = !isTouch && Borders->IsPointInBounds(rope->LastPeakPosition()) && rope->Length() >= MinPlaceableLength;
  // Ice is asked last, so it glints only for a strip that would have stuck otherwise.
  if (!sticks || SlipsOff(*rope)) return ReleaseRope();
  _lastInstance = nullptr;
  rope->Place();
  _lengthChanged.OnNext();
  _placed.OnNext();
}

bool Builder::SlipsOff(const Rope& rope) const {
  bool slips = false;
  for (auto& protector : _protectors) {
    // The loop doesn't stop at the first hit, so that with an end on each of two pieces of ice
    // both glint.
    if (!std::ranges::any_of(rope.Peaks(), [&](Vec2 peak) { return protector->Covers(peak); })) continue;
    protector->Glint();
    slips = true;
  }
  return slips;
}

void Builder::ReleaseRope() {
  constexpr float Tap = 0.08f;
  // The hand is empty and the strip out of _ropes before anyone is told, so listeners already see
  // the length without it.
  auto rope = std::exchange(_lastInstance, nullptr);
  if (!rope) return;
  std::erase(_ropes, rope);
  // A mere tap leaves nothing to be seen or heard.
  bool isTap = rope->Length() < Tap;
  isTap ? rope->Owner().Destroy() : rope->Tear();
  _lengthChanged.OnNext();
  if (!isTap) _torn.OnNext();
}

void Builder::Deactivate() {
  // This comes first, so that a strip still in hand is either placed or gone from _ropes before
  // the rest is baked.
  Drop();
  _isActive = false;
  for (auto& rope : _ropes) rope->Bake();
}

}  // namespace minigames::strap
