/*
 * Helps tests judge finished sound by numbers. `Unpacked` decodes a clip into a waveform,
 * `RoughnessOf` compares the samples with the steps between them, and the two expectations set
 * limits for shrillness, loudness and dependence on bass. They report through GoogleTest, so a
 * failed one doesn't stop the test.
 */
#include "workshop/sounds/test/Listening.h"

#include "engine/sound/SoundClip.h"
#include "engine/sound/Vorbis.h"
#include "workshop/sounds/Mixing.h"

namespace workshop::sounds {

using engine::Waveform;

namespace {

// What is left of it on a phone, whose speaker has no bass.
Waveform OnAPhone(Waveform sound) {
  constexpr float Hertz = 300, Step = 2 * std::numbers::pi_v<float> * Hertz / Waveform::Rate, Keep = 1 / (1 + Step);
  // Each round is a simple high-pass filter that takes about 6 decibels per octave below 300
  // hertz, so three take about 18.
  for (int slopes = 0; slopes < 3; ++slopes) {
    for (size_t side : {0, 1}) {
      float before = 0, passed = 0;
      for (size_t i = side; i < sound.Samples.size(); i += 2) {
        // `before` must keep the unfiltered sample, as the next line overwrites it. A steady value
        // adds no difference and dies away.
        passed = Keep * (passed + sound.Samples[i] - std::exchange(before, sound.Samples[i]));
        sound.Samples[i] = passed;
      }
    }
  }
  return sound;
}

}  // namespace

Waveform Unpacked(const engine::SoundClip& clip) {
  engine::VorbisReader reader(clip.Bytes());
  auto samples = reader.Read(reader.Frames());
  Waveform sound(reader.Frames());
  // Maps -32768 to -1 and 32767 to just below 1.
  std::transform(samples.data(), samples.data() + samples.size(), sound.Samples.data(),
                 [](int16_t sample) { return float(sample) / 32768; });
  return sound;
}

Roughness RoughnessOf(const Waveform& sound, size_t first, size_t frames) {
  const float* samples = sound.Samples.data();
  Roughness sum;
  for (size_t i = first, all = sound.Frames(); i < first + frames; ++i) {
    // The indices wrap, so a range over the end of a loop also measures its seam. `frames` and the
    // sound's length must be above 0.
    double sample = samples[2 * (i % all)], step = samples[2 * ((i + 1) % all)] - sample;
    sum = {sum.Level + sample * sample, sum.Steps + step * step};
  }
  return {std::sqrt(sum.Level / frames), std::sqrt(sum.Steps / frames)};
}

// Leaves out the last frame, whose step would lead back to the beginning. For a sine, steps /
// level is about 2 * pi * hertz / rate, which is solved for hertz here. Silence fails too, as 0 /
// 0 is not below the limit.
void ExpectNotShrill(const Waveform& sound) {
  // A plain tone of this many hertz would be as rough.
  auto [level, steps] = RoughnessOf(sound, 0, sound.Frames() - 1);
  EXPECT_LT(steps / level * Waveform::Rate / (2 * std::numbers::pi), 2800);
}

void ExpectMusicForAPhone(const Waveform& music, float decibels) {
  constexpr float MostBass = 4;
  EXPECT_NEAR(LoudnessOf(music) + decibels, -19, 1.5) << "as loud as other games play theirs";
  // Without its bass the music may lose at most 4 decibels of loudness.
  EXPECT_GT(LoudnessOf(OnAPhone(music)), LoudnessOf(music) - MostBass) << "its middle voices are too soft";
}

}  // namespace workshop::sounds
