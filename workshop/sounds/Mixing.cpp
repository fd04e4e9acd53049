/*
 * Measures, levels, limits, mixes and trims stereo sound whose left and right samples alternate,
 * so frame i lies at samples 2i and 2i + 1. Loudness comes from libebur128, with a new meter for
 * each measurement. `EvenOut` ties the parts together: it measures, amplifies and limits in turn.
 * Apart from `WoundUp`, what changes a sound does so in place.
 */
#include "workshop/sounds/Mixing.h"

#include <ebur128.h>

#include "engine/data/FieldType.h"

namespace workshop::sounds {

using engine::Waveform;

namespace {

auto LoudnessMeter(int mode) {
  auto destroy = [](ebur128_state* meter) { ebur128_destroy(&meter); };
  return std::unique_ptr<ebur128_state, decltype(destroy)>(ebur128_init(2, Waveform::Rate, mode));
}

}  // namespace

// Gives minus infinity if no part is loud enough to count, which `EvenOut` takes for silence.
float LoudnessOf(const Waveform& sound) {
  auto meter = LoudnessMeter(EBUR128_MODE_I);
  ebur128_add_frames_float(meter.get(), sound.Samples.data(), sound.Frames());
  double loudness = 0;
  ebur128_loudness_global(meter.get(), &loudness);
  return float(loudness);
}

float LoudestMomentOf(const Waveform& sound) {
  constexpr size_t Milliseconds = 200, Step = Waveform::Rate / 100;
  auto meter = LoudnessMeter(EBUR128_MODE_M);
  double loudest = -std::numeric_limits<double>::infinity();
  // Moves the window on by 10 milliseconds at a time, so a short knock is caught nearly whole
  // wherever it lies. The last piece may be shorter.
  for (size_t frame = 0; frame < sound.Frames(); frame += Step) {
    ebur128_add_frames_float(meter.get(), &sound.Samples[2 * frame], std::min(Step, sound.Frames() - frame));
    double loudness = 0;
    ebur128_loudness_window(meter.get(), Milliseconds, &loudness);
    loudest = std::max(loudest, loudness);
  }
  return float(loudest);
}

void Amplify(Waveform& sound, float gain) {
  for (float& sample : sound.Samples) sample *= gain;
}

void Limit(Waveform& sound, float highestPeak) {
  // By which the gain may change from frame to frame: it falls in 4 milliseconds, and takes its time to come back.
  constexpr float Fall = 1 / (0.004f * Waveform::Rate), Rise = 1 / (0.15f * Waveform::Rate);
  size_t frames = sound.Frames();
  std::vector<float> gains(frames);
  for (size_t i = 0; i < frames; ++i) {
    float peak = std::max(std::abs(sound.Samples[2 * i]), std::abs(sound.Samples[2 * i + 1]));
    // A peak of 1.7 with a limit of 0.85 gives 0.5; quieter frames stay at 1. The passes below
    // only lower gains, so the limit still holds after them.
    gains[i] = std::min(1.0f, highestPeak / std::max(peak, highestPeak));
  }
  // Each way twice, as the end of a loop runs into its beginning.
  for (int rounds = 0; rounds < 2; ++rounds) {
    // Going backwards lets the gain fall before a peak arrives: down to 0.5 takes 2 milliseconds.
    // `next` begins at frame 0, which ties the last frame to the first.
    for (size_t next = 0, i = frames; i-- > 0; next = i) gains[i] = std::min(gains[i], gains[next] + Fall);
  }
  for (int rounds = 0; rounds < 2; ++rounds) {
    // Going forwards slows the way back: from 0.5 to 1 takes 75 milliseconds. Here `last` begins
    // at the final frame.
    for (size_t last = frames - 1, i = 0; i < frames; last = i++) gains[i] = std::min(gains[i], gains[last] + Rise);
  }
  // Both sides of a frame share one gain, so the sound doesn't wander between left and right.
  for (size_t i = 0; i < sound.Samples.size(); ++i) sound.Samples[i] *= gains[i / 2];
}

void EvenOut(Waveform& sound, float (*loudnessOf)(const Waveform&), float loudness) {
  constexpr float HighestPeak = 0.85f;
  // A knock loses some of its loudness with its peaks, and gets that back.
  for (int rounds = 0; rounds < 3; ++rounds) {
    float now = loudnessOf(sound);
    if (!std::isfinite(now)) throw engine::BadData("there is nothing to hear");
    // From -21 to -15 this raises by 6 decibels. Limiting comes last in each round, so the peaks
    // hold even if the loudness falls a little short.
    Amplify(sound, engine::GainOf(loudness - now));
    Limit(sound, HighestPeak);
  }
}

void MixInto(Waveform& mix, const Waveform& sound, size_t firstFrame, float gain) {
  // The larger size wins, so a short sound never cuts off the end of a longer mix.
  mix.Samples.resize(std::max(mix.Samples.size(), 2 * firstFrame + sound.Samples.size()));
  for (size_t i = 0; i < sound.Samples.size(); ++i) mix.Samples[2 * firstFrame + i] += sound.Samples[i] * gain;
}

Waveform WoundUp(const Waveform& sound, size_t frames) {
  Waveform loop(frames);
  // In a loop of 100 frames, sample 200 lands on sample 0 and 201 on 1, so the sides stay apart.
  // `frames` must be above 0 unless the sound is empty.
  for (size_t i = 0; i < sound.Samples.size(); ++i) loop.Samples[i % loop.Samples.size()] += sound.Samples[i];
  return loop;
}

void FadeAway(Waveform& sound, size_t frames) {
  sound.Samples.resize(2 * std::min(frames, sound.Frames()));
  // The last third fades. Of 300 samples that is 100: the last is multiplied by 0, the one 50
  // before it by 0.5.
  size_t fading = sound.Samples.size() / 3;
  for (size_t left = 0; left < fading; ++left) {
    sound.Samples.rbegin()[left] *= glm::smoothstep(0.0f, float(fading), float(left));
  }
}

size_t AudibleFramesOf(const Waveform& sound) {
  float faintest = sound.Peak() * engine::GainOf(-60);
  auto last = std::find_if(sound.Samples.rbegin(), sound.Samples.rend(),
                           [&](float sample) { return std::abs(sample) > faintest; });
  // Counts the samples up to the last audible one and rounds up to whole frames: 5 samples make 3.
  // Silence gives 0, as nothing exceeds a threshold of 0.
  return (sound.Samples.rend() - last + 1) / 2;
}

}  // namespace workshop::sounds
