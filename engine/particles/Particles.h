#pragma once

#include "engine/draw/Geometry.h"
#include "engine/math/Curve.h"
#include "engine/random/Random.h"

namespace engine {

class Fields;

// How small things fly: sparks, confetti, dust. Speed, life, size and spin are the least and the most that one of them
// gets.
struct ParticleStyle {
  // How many come at the start, and how many each second after that, for so many seconds. Without a duration they keep
  // coming until they are stopped.
  int Burst = 0;
  float Rate = 10;
  float Duration = 0;

  // They start so far beside and above or below the middle at most, and fly up or up to so many degrees away from it.
  Vec2 Reach{0, 0};
  float Spread = 180;
  Vec2 Speed{50, 100};

  Vec2 Life{1, 2};
  Vec2 Size{10, 20};
  // In degrees per second.
  Vec2 Spin{0, 0};
  std::vector<Color> Colors;

  Vec2 Gravity{0, 0};
  // How much the air slows them down: at 1, a third of their speed is left after a second.
  float Drag = 0;
  // Over their life, from 0 to 1.
  Curve SizeOverLife{{{0, 1}, {1, 1}}};
  Curve OpacityOverLife{{{0, 1}, {0.7f, 1}, {1, 0}}};

  void Fields(engine::Fields& f);
};

// Lets them fly, all in one plane.
class Particles {
 public:
  static constexpr size_t Most = 2000;

  void Start(const ParticleStyle& style);
  // No more come; those that are there fly on.
  void Stop() { _isEmitting = false; }
  void Clear();
  bool IsEmpty() const { return !_isEmitting && _things.empty(); }
  bool IsEndless(const ParticleStyle& style) const { return _isEmitting && style.Duration <= 0; }

  void Move(const ParticleStyle& style, float seconds);
  // Each is a square that shows this part of the texture. They start anywhere in a box with these sides.
  void Show(const ParticleStyle& style, Rect uv, Color tint, Geometry& mesh, const glm::mat3& box = glm::mat3(0)) const;

 private:
  struct Thing {
    // Where in the box it has started, from -0.5 to 0.5.
    Vec3 Start;
    Vec2 Place, Speed;
    float Angle, Spin;
    float Size;
    engine::Color Color;
    float Age, Life;
  };

  void Emit(const ParticleStyle& style, int count);

  std::vector<Thing> _things;
  bool _isEmitting = false;
  float _emittingTime = 0;
  // The part of the next thing that is due already.
  float _due = 0;
  // Not the one that the game draws from: nobody else's luck may depend on sparks.
  Random _random;
};

}  // namespace engine
