/*
 * Maps a share of time to a share of change through a table of functions indexed by the enum's
 * value. Only the shapes that start gently are written out; two templates turn each into its other
 * kinds. The shapes count on a time between 0 and 1, which `Evaluate` ensures by answering for
 * both ends itself.
 */
#include "engine/math/Ease.h"

namespace engine {

namespace {

using Shape = float(float time, float overshoot);

// The shapes below start gently. The other two kinds of each follow from that one.
template <Shape* In>
float Out(float time, float overshoot) {
  // Runs the shape backwards and upside down: for a square at 0.25 that is 1 - 0.75 * 0.75 =
  // 0.4375.
  return 1 - In(1 - time, overshoot);
}

template <Shape* In>
float InOut(float time, float overshoot) {
  // Each half is played at double speed and half height: for a square at 0.75, (1 + 0.75) / 2 =
  // 0.875.
  return (time < 0.5f ? In(2 * time, overshoot) : 1 + Out<In>(2 * time - 1, overshoot)) / 2;
}

float Linear(float time, float) { return time; }

float Sine(float time, float) { return 1 - std::cos(time * std::numbers::pi_v<float> / 2); }

template <int Exponent>
float Power(float time, float) {
  float power = time;
  for (int i = 1; i < Exponent; ++i) power *= time;
  return power;
}

// 2^10 - 1 is 1023, so this goes from 0 to 1 without a jump at either end.
float Expo(float time, float) { return (std::exp2(10 * time) - 1) / 1023; }

float Circ(float time, float) { return 1 - std::sqrt(1 - time * time); }

float Back(float time, float overshoot) { return time * time * ((overshoot + 1) * time - overshoot); }

float Elastic(float time, float overshoot) {
  constexpr float Period = 0.3f;
  // At least 1, since the arcsine below takes nothing above 1. Overshoots under the usual one
  // therefore change nothing.
  float amplitude = std::max(1.0f, overshoot / UsualOvershoot);
  float angle = (1 - time) * 2 * std::numbers::pi_v<float> / Period;
  // At time 1 the angle is 0 and the sine gives 1 / amplitude, so the shape ends at 1 however far
  // it swings.
  return Expo(time, 0) * amplitude * std::sin(std::asin(1 / amplitude) + angle);
}

float Bounce(float time, float) {
  // Four leaps, the last of which is the highest; each is told by its middle and its half width.
  constexpr std::pair<float, float> Leaps[] = {
      {0.5f / 11, 0.5f / 11}, {2.0f / 11, 1.0f / 11}, {5.0f / 11, 2.0f / 11}, {11.0f / 11, 4.0f / 11}};
  // The leaps are in order of time, so the first that has not ended is the current one. At 0.25 it
  // is the second, with 0.25² - 0.1875² = 0.0273.
  for (auto [middle, halfWidth] : Leaps) {
    if (time > middle + halfWidth) continue;
    float fromMiddle = (time - middle) * 11 / 4;
    float height = halfWidth * 11 / 4;
    return height * height - fromMiddle * fromMiddle;
  }
  return 1;
}

// Must keep the order of `Ease`; the first entry makes `Unset` run evenly. The assertion below
// checks the number of entries, not their order.
constexpr Shape* Shapes[] = {
    Linear,   Linear,                          //
    Sine,     Out<Sine>,     InOut<Sine>,      //
    Power<2>, Out<Power<2>>, InOut<Power<2>>,  //
    Power<3>, Out<Power<3>>, InOut<Power<3>>,  //
    Power<4>, Out<Power<4>>, InOut<Power<4>>,  //
    Power<5>, Out<Power<5>>, InOut<Power<5>>,  //
    Expo,     Out<Expo>,     InOut<Expo>,      //
    Circ,     Out<Circ>,     InOut<Circ>,      //
    Back,     Out<Back>,     InOut<Back>,      //
    Elastic,  Out<Elastic>,  InOut<Elastic>,   //
    Bounce,   Out<Bounce>,   InOut<Bounce>,
};
static_assert(std::size(Shapes) == size_t(Ease::InOutBounce) + 1);

}  // namespace

float Evaluate(Ease ease, float time, float overshoot) {
  if (time <= 0) return 0;
  if (time >= 1) return 1;
  return Shapes[size_t(ease) < std::size(Shapes) ? size_t(ease) : 0](time, overshoot);
}

}  // namespace engine
