#pragma once

#include "engine/math/Vector.h"

namespace minigames::rhythm {

class NoteLisener;

// Plays with one finger that is no quicker than a thumb, and goes for one note after the other.
class Thumb final {
 public:
  struct Outcome {
    bool IsWon = false;
    int Caught = 0, Missed = 0;
  };

  // It does everything so many seconds too late.
  explicit Thumb(float late = 0);

  // Where on the screen to hold the finger now. To be asked once in each frame.
  Vec2 Steer();

  // Plays the song of a level, counted from 1, until it is won or lost. `frame` lets time pass.
  static Outcome Play(int level, const std::function<void()>& frame, float late = 0);

 private:
  float LaneOfNextNote() const;

  float _late;
  Ref<NoteLisener> _notes;
  // Where it should have been, and when.
  std::deque<std::pair<double, float>> _plans;
  float _place = 0;
};

}  // namespace minigames::rhythm
