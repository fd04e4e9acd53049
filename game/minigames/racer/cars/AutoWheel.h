#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/racer/course/LevelDescription.h"

namespace minigames::racer {

// Drives a car as its road wants it: each piece gets the wheel that suits it, and one that gets stuck another one.
//
// It goes by where the car is. A clock would run away from the road as soon as the car is slowed down or brought back.
class AutoWheel final : public BaseDisposable {
 public:
  struct Ctx {
    LevelDescription::Racer Racer;
    // How far it sees ahead, and how long it takes to draw, in seconds of the game.
    float Foresight = 2;
    float DrawingTime = 0.2f;
    // Instead of what suits.
    std::optional<Sketch> Always;
    // Puts the wheels on.
    std::function<void(const std::vector<Vec2>& stroke)> Draw;
  };

  explicit AutoWheel(Ctx ctx) : _ctx(std::move(ctx)) {}

  void Start();

 private:
  void Update();
  bool IsStuck(float x);

  Ctx _ctx;
  std::optional<Sketch> _current;
  float _drawing = 0;
  // Where it got to last, and for how long it has been there.
  float _place = 0, _waiting = 0;
  // What it tries on a piece on which it was stuck.
  std::pair<float, Sketch> _instead{-1, Sketch::Circle};
};

}  // namespace minigames::racer
