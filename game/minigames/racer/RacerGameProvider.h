#pragma once

#include "engine/math/Curve.h"
#include "game/minigames/racer/course/Course.h"

namespace minigames::racer {

class Car;

// All that the game is made of.
struct RacerGameProvider final : Object {
  void Fields(engine::Fields& f);

  Ref<CoursesList> Levels;
  Ref<Car> PlayerTemplate, BotTemplate;
  // What stands beside the road. It is so long, and comes again and again.
  Ref<SceneObject> Country;
  float CountryLength = 24;
  // How fast the rival is over the course, from 0 to 1.
  Curve BotSpeed;
};

}  // namespace minigames::racer
