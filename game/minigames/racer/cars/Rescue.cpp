#include "game/minigames/racer/cars/Rescue.h"

#include "engine/frame/FixedSteps.h"
#include "engine/streams/Timers.h"
#include "game/minigames/racer/cars/Car.h"

namespace minigames::racer {

Rescue::Rescue(LevelDescription::Racer racer) : _racer(std::move(racer)) {
  AddTo(this, EveryFixedUpdate().Subscribe([this] { Look(); }));
}

void Rescue::Look() {
  constexpr float Patience = 1;
  auto& [lane, car] = _racer;
  if (!car || !car->IsDriving()) return;
  _farthest = std::max(_farthest, car->Place().x);
  _lost = IsLost() ? _lost + The<FixedSteps>().Length() : 0;
  if (_lost < Patience) return;
  _lost = 0;
  car->IsOutOfBounds = false;
  // With all wheels on the last piece, whose end is always level.
  constexpr float Before = 1;
  auto& stretch = lane.At(_farthest);
  car->PutBack({std::max(stretch.Start - Before, Lane::Start), stretch.Height, 0});
  _done.OnNext();
}

bool Rescue::IsLost() const {
  // A car that was thrown back farther than it could roll, or to where no road leads.
  constexpr float FarBack = 9, FarBelow = 4, FarAbove = 7;
  auto& [lane, car] = _racer;
  Vec2 place = car->Place();
  float height = place.y - lane.At(place.x).Height;
  bool isNearTheRoad = place.x > _farthest - FarBack && height > -FarBelow && height < FarAbove;
  return car->IsOutOfBounds || car->IsOnItsBack() || !isNearTheRoad;
}

}  // namespace minigames::racer
