#pragma once

namespace engine {

// Sound in the computer's memory, for two speakers.
struct Waveform {
  static constexpr int Rate = 44100;

  // Left and right by turns, from -1 to 1. One of each is a frame.
  std::vector<float> Samples;

  Waveform() = default;
  // Silence.
  explicit Waveform(size_t frames) : Samples(2 * frames) {}

  static size_t FramesIn(double seconds) { return size_t(std::llround(seconds * Rate)); }

  size_t Frames() const { return Samples.size() / 2; }
  double Seconds() const { return double(Frames()) / Rate; }

  // The sample that is farthest from 0.
  float Peak() const;
};

// By what so many decibels multiply a sample, and so many semitones a frequency.
inline float GainOf(float decibels) { return std::pow(10.0f, decibels / 20); }
inline float PitchOf(float semitones) { return std::exp2(semitones / 12); }

}  // namespace engine
