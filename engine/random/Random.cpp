#include "engine/random/Random.h"

namespace engine {

namespace {

thread_local std::optional<Random> Repeated;

uint32_t DrawSeed() {
  if (Repeated) return uint32_t(Repeated->Int(0, std::numeric_limits<int>::max()));
  // Opening it takes far longer than asking it, and each particle effect has a generator.
  thread_local std::random_device device;
  return device();
}

}  // namespace

Random::Random() { SetSeed(DrawSeed()); }

void Random::RepeatUnseeded(uint32_t seed) { Repeated.emplace(seed); }

void Random::SetSeed(uint32_t seed) {
  _state = 0;
  Next();
  _state += seed;
  Next();
}

// PCG-XSH-RR: small, fast and even.
uint32_t Random::Next() {
  uint64_t state = std::exchange(_state, _state * 6364136223846793005u + 1442695040888963407u);
  return std::rotr(uint32_t((state >> 18 ^ state) >> 27), int(state >> 59));
}

int Random::Int(int from, int end) {
  uint64_t draw = Next();
  if (end <= from) return from;
  return int(from + int64_t(draw * uint64_t(int64_t(end) - from) >> 32));
}

float Random::Float(float from, float to) {
  constexpr uint32_t last = (1 << 24) - 1;
  float part = float(Next() >> 8) / float(last);
  // Rounding must not lead beyond the ends.
  return std::clamp(from + (to - from) * part, std::min(from, to), std::max(from, to));
}

Vec3 Random::InUnitSphere() {
  while (true) {
    // The order in which arguments are worked out differs between compilers, that of a list in braces does not.
    Vec3 point{Float(-1, 1), Float(-1, 1), Float(-1, 1)};
    if (glm::dot(point, point) <= 1) return point;
  }
}

}  // namespace engine
