#pragma once

#include "game/minigames/racer/course/Course.h"

namespace minigames::racer {

class Car;
struct RacerGameProvider;

// A course with a lane for each of the two cars, which stand at their start. The road leads along the x axis of its
// object; that looks away from the sun, so that the player sees the bright side of things.
class LevelDescription final : public Component {
 public:
  struct Racer {
    racer::Lane Lane;
    Ref<racer::Car> Car;
  };

  static Ref<LevelDescription> Build(const RacerGameProvider& provider, const CourseText& course);

  // What is only to be looked at.
  void AddCountry(const RacerGameProvider& provider);

  const Racer& Player() const { return *_player; }
  const Racer& Bot() const { return *_bot; }
  float BotPace() const { return _botPace; }

 private:
  Racer MakeRacer(const std::string& pieces, std::string_view paint, const Ref<racer::Car>& car, Vec3 place);

  std::optional<Racer> _player, _bot;
  float _botPace = 1;
};

}  // namespace minigames::racer
