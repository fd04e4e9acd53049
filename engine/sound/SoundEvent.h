#pragma once

#include "engine/base/Ref.h"
#include "engine/math/Curve.h"
#include "engine/sound/SoundClip.h"

namespace engine {

class Fields;

// How a recording is played.
struct SoundStyle {
  // A number that the game sets by its name, and what that does to the sound.
  struct Parameter {
    float Default = 0;
    // From 0 to 1.
    std::optional<Curve> Volume;
    // In semitones.
    std::optional<Curve> Pitch;

    void Fields(engine::Fields& f);
  };

  float Decibels = 0;
  bool IsLoop = false;
  // Each time it is one of these, in semitones, and never the same twice running: what is heard often must not drum.
  std::vector<float> Pitches;
  // In seconds. A sound that ends by itself doesn't fade.
  float FadeIn = 0;
  float FadeOut = 0.05f;
  // With one more, the oldest stops.
  int MostAtOnce = 4;
  // It is left out when it comes sooner than so many seconds after the last time.
  float Gap = 0;
  tsl::ordered_map<std::string, Parameter> Parameters;

  void Fields(engine::Fields& f);
};

// A sound that the game asks for by its path, such as "event:/Town/Buy".
struct SoundEvent final : Object {
  SoundEvent(std::string path, Ref<SoundClip> clip, SoundStyle style = {})
      : Path(std::move(path)), Clip(std::move(clip)), Style(std::move(style)) {}

  const std::string Path;
  const Ref<SoundClip> Clip;
  const SoundStyle Style;
};

}  // namespace engine
