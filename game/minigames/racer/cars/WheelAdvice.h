#pragma once

#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/racer/course/LevelDescription.h"

namespace minigames::racer {

// Knows the wheel that would help the player, and none while they do well: the one to begin with, then what suits the
// place of somebody who hardly gets on. In a lesson it tells in time what the road ahead asks for.
class WheelAdvice final : public BaseDisposable {
 public:
  WheelAdvice(const LevelDescription& level, Ref<Property<std::optional<Sketch>>> wheel);

 private:
  static constexpr float TimeBetweenLooks = 0.1f;

  void Look();
  // Gives the car time to show what its wheels can do.
  void BeginAnew();
  Sketch WantedAhead() const;

  LevelDescription::Racer _racer;
  const bool _isLesson;
  Ref<Property<std::optional<Sketch>>> _wheel;
  // Where it got to last, how long ago that was, and whether it took too long.
  float _place = 0, _waiting = 0;
  bool _isSlow = false;
  // What the road asked for when the player drew.
  Sketch _answered = Sketch::Circle;
};

}  // namespace minigames::racer
