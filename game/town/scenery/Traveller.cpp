/*
 * Moves an object along a line of stops by the distance covered, starting over at the end.
 * OnEnable builds the stops and their total length, which OnUpdate relies on.
 */
#include "game/town/scenery/Traveller.h"

#include "engine/draw/CardRenderer.h"
#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace town::scenery {

COMPONENT(Traveller)

void Traveller::Fields(engine::Fields& f) {
  f("Way", Way);
  f("IsRound", IsRound);
  f("Speed", Speed);
  f("Start", Start);
  f("Stride", Stride);
  f("Hop", Hop);
}

void Traveller::OnEnable() {
  _card = Owner().GetComponent<CardRenderer>();
  _stops.clear();
  _length = 0;
  for (Vec3 place : Way) AddStop(place);
  if (IsRound && !Way.empty()) AddStop(Way.front());
  _done = Start * _length;
}

void Traveller::AddStop(Vec3 place) {
  // A repeated place would make a leg of length 0, by which OnUpdate would divide.
  if (!_stops.empty() && _stops.back() == place) return;
  _stops.push_back(place);
  if (_stops.size() > 1) _length += LengthTo(_stops.size() - 1);
}

void Traveller::OnUpdate() {
  // With fewer than two stops there is no way to go, and fmod by 0 would give NaN.
  if (_length == 0) return;
  _done = std::fmod(_done + Speed * The<Clock>().DeltaTime(), _length);

  // With legs of 4, 3 and 5 and 9.5 done, 2.5 is left on the third leg, which is halfway along it.
  float left = _done;
  size_t next = 1;
  while (next + 1 < _stops.size() && left > LengthTo(next)) left -= LengthTo(next++);
  Vec3 from = _stops[next - 1], to = _stops[next];
  GetTransform().SetLocalPosition(glm::mix(from, to, left / LengthTo(next)));

  if (!_card) return;
  // The art looks to the left.
  if (from.x != to.x) _card->FlipX = to.x > from.x;
  // Each Stride makes one arc, touching the ground at both ends.
  _card->Lift = Hop * std::abs(std::sin(glm::pi<float>() * _done / Stride));
}

}  // namespace town::scenery
