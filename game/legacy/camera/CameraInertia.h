#pragma once

#include "engine/math/Vector.h"

namespace engine {
class Fields;
}

namespace legacy {

// How the ground glides on after a fling: as fast as it went in the last frames, and ever slower.
class CameraInertia {
 public:
  // The share of its speed that it loses in a second.
  float Slowdown = 1;
  int BufferSize = 1;

  void AddSample(Vec2 step);
  // The finger lets go.
  void Start();
  void Reset();
  // The next step, in a frame of so many seconds.
  Vec2 Glide(float seconds);

  void Fields(engine::Fields& f);

 private:
  // The latest steps, of which the next one takes the oldest's place.
  std::vector<Vec2> _samples;
  size_t _next = 0;
  Vec2 _speed{0, 0};
};

}  // namespace legacy
