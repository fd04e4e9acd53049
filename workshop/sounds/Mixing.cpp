#include "workshop/sounds/Mixing.h"

#include <ebur128.h>

namespace workshop::sounds {

using engine::Waveform;

namespace {

auto LoudnessMeter(int mode) {
  auto destroy = [](ebur128_state* meter) { ebur128_destroy(&meter); };
  return std::unique_ptr<ebur128_state, decltype(destroy)>(ebur128_init(2, Waveform::Rate, mode));
}

}  // namespace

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

void MixInto(Waveform& mix, const Waveform& sound, size_t firstFrame, float gain) {
  mix.Samples.resize(std::max(mix.Samples.size(), 2 * firstFrame + sound.Samples.size()));
  for (size_t i = 0; i < sound.Samples.size(); ++i) mix.Samples[2 * firstFrame + i] += sound.Samples[i] * gain;
}

Waveform WoundUp(const Waveform& sound, size_t frames) {
  Waveform loop(frames);
  for (size_t i = 0; i < sound.Samples.size(); ++i) loop.Samples[i % loop.Samples.size()] += sound.Samples[i];
  return loop;
}

void FadeAway(Waveform& sound, size_t frames) {
  sound.Samples.resize(2 * std::min(frames, sound.Frames()));
  size_t fading = sound.Samples.size() / 3;
  for (size_t left = 0; left < fading; ++left) {
    sound.Samples.rbegin()[left] *= glm::smoothstep(0.0f, float(fading), float(left));
  }
}

size_t AudibleFramesOf(const Waveform& sound) {
  float faintest = sound.Peak() * engine::GainOf(-60);
  auto last = std::find_if(sound.Samples.rbegin(), sound.Samples.rend(),
                           [&](float sample) { return std::abs(sample) > faintest; });
  return (sound.Samples.rend() - last + 1) / 2;
}

}  // namespace workshop::sounds
