#pragma once

#include "engine/math/Vector.h"

namespace minigames::racer {
class RacerFinger;
}
namespace minigames::rhythm {
class Thumb;
}

namespace journeys {

// Plays the race, the robot's run, the tower or the dance with one finger, whichever is open and level by level.
class ArcadeBot {
 public:
  ArcadeBot();
  ~ArcadeBot();

  // To be called after each frame.
  void Move();

 private:
  void BuildTheTower();
  void Hold(Vec2 place);
  void LetGo();

  // For the level that is being played.
  Ref<minigames::racer::RacerFinger> _racer;
  std::unique_ptr<minigames::rhythm::Thumb> _thumb;
  // How far the travelling block was from the tower.
  float _distance = 0;
  bool _isHolding = false;
};

}  // namespace journeys
