#pragma once

#include "game/minigames/racer/cars/AutoWheel.h"

namespace minigames::racer {

// A finger on the sheet that draws what the road asks for, for whoever plays the whole game.
class RacerFinger final : public BaseDisposable {
 public:
  explicit RacerFinger(const Ref<LevelDescription>& level);

  // To be called before each frame. A stroke takes some twenty of them.
  void Move();

 private:
  // The next wheel waits until the finger is up.
  std::vector<Vec2> _stroke, _upcoming;
  size_t _next = 0;
};

}  // namespace minigames::racer
