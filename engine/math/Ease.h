#pragma once

namespace engine {

// How a change runs from its start to its end. `In` starts gently, `Out` ends gently, `InOut` does both; `Unset` leaves
// the choice to whoever applies it.
enum class Ease : uint8_t {
  Unset,
  Linear,
  InSine,
  OutSine,
  InOutSine,
  InQuad,
  OutQuad,
  InOutQuad,
  InCubic,
  OutCubic,
  InOutCubic,
  InQuart,
  OutQuart,
  InOutQuart,
  InQuint,
  OutQuint,
  InOutQuint,
  InExpo,
  OutExpo,
  InOutExpo,
  InCirc,
  OutCirc,
  InOutCirc,
  InBack,
  OutBack,
  InOutBack,
  InElastic,
  OutElastic,
  InOutElastic,
  InBounce,
  OutBounce,
  InOutBounce,
};
BOOST_DESCRIBE_ENUM(Ease, Unset, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic,
                    InOutCubic, InQuart, OutQuart, InOutQuart, InQuint, OutQuint, InOutQuint, InExpo, OutExpo,
                    InOutExpo, InCirc, OutCirc, InOutCirc, InBack, OutBack, InOutBack, InElastic, OutElastic,
                    InOutElastic, InBounce, OutBounce, InOutBounce)

// How far the back and elastic eases swing past the end, unless told otherwise.
constexpr float UsualOvershoot = 1.70158f;

// The share of a change that is done after the share `time` of its duration. It is exactly 0 up to the start and 1 from
// the end on. An unset or unknown ease is even.
float Evaluate(Ease ease, float time, float overshoot = UsualOvershoot);

}  // namespace engine
