#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/racer/course/LevelDescription.h"

namespace minigames::racer {

// Lets both drivers show what they think of the race: who takes the lead is glad, and whose wheels don't get on is
// worried, which tells the player to draw others.
class Feelings final : public BaseDisposable {
 public:
  explicit Feelings(Ref<LevelDescription> level);

  void ShowEnd(bool isWon);

 private:
  struct Racer {
    Ref<racer::Car> Car;
    // Since when it hasn't got on, in seconds.
    float Waiting = 0;
  };

  void Look();
  void CompareWith(const Racer& player, const Racer& bot);

  std::array<Racer, 2> _racers;
  bool _hasEnded = false;
  // Whether the player is ahead, as soon as one of them is.
  std::optional<bool> _isAhead;
};

}  // namespace minigames::racer
