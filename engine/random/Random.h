#pragma once

#include "engine/base/Runtime.h"
#include "engine/math/Vector.h"

namespace engine {

// Random numbers. The same seed gives the same numbers on every machine and in every version of the game, since saved
// things are laid out again from their seed.
//
// `The<Random>()` is the one generator that the game shares: whoever seeds it decides what everybody draws next, so
// `engine/` itself never draws from it. A `Random` of one's own is independent of it.
class Random final : public Module {
 public:
  // Starts somewhere else each time.
  Random();
  // From now on, those of this thread that are made without a seed start as they do after any call with this one.
  static void RepeatUnseeded(uint32_t seed);
  explicit Random(uint32_t seed) { SetSeed(seed); }

  void SetSeed(uint32_t seed);

  // From `from` to one below `end`; `from` when there is nothing between them. Each call draws one number, also when
  // there is no choice.
  int Int(int from, int end);

  // Both ends included.
  float Float(float from, float to);

  // A point inside the sphere of radius 1 around the origin, each part of it as likely as any other.
  Vec3 InUnitSphere();

 private:
  uint32_t Next();

  uint64_t _state = 0;
};

}  // namespace engine
