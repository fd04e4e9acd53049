#pragma once

#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/racer/course/LevelDescription.h"

namespace minigames::racer {

// Knows the wheel that would help somebody who doesn't get on, and none while they do.
class WheelAdvice final : public BaseDisposable {
 public:
  WheelAdvice(LevelDescription::Racer racer, Ref<Property<std::optional<Sketch>>> wheel);

 private:
  static constexpr float TimeBetweenLooks = 0.1f;

  void Look();
  // Gives the car time to show what its wheels can do.
  void BeginAnew();

  LevelDescription::Racer _racer;
  Ref<Property<std::optional<Sketch>>> _wheel;
  // Where it got to last, and for how long it has been there.
  float _place = 0, _waiting = 0;
};

}  // namespace minigames::racer
