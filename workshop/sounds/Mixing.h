#pragma once

#include "engine/sound/Waveform.h"

namespace workshop::sounds {

// How loud every recording is made, in LUFS. What is to be softer in the game says so in its style.
constexpr float CommonLoudness = -15;

// How loud a sound seems, in LUFS: over all of it but its pauses, and in its loudest fifth of a second, by which the
// ear judges a short one.
float LoudnessOf(const engine::Waveform& sound);
float LoudestMomentOf(const engine::Waveform& sound);

void Amplify(engine::Waveform& sound, float gain);
// Turns down what peaks higher, and only around there, so gently that it isn't heard. A loop keeps its seam.
void Limit(engine::Waveform& sound, float highestPeak);

// Makes a sound so loud, by one of the two measures above, without peaks that would distort. Throws `BadData` for
// silence.
void EvenOut(engine::Waveform& sound, float (*loudnessOf)(const engine::Waveform&), float loudness = CommonLoudness);

// Adds one sound to another from a frame on. That grows as needed.
void MixInto(engine::Waveform& mix, const engine::Waveform& sound, size_t firstFrame = 0, float gain = 1);

// Cuts a sound to a loop. What rings beyond its end is heard at its beginning, so it has no seam.
engine::Waveform WoundUp(const engine::Waveform& sound, size_t frames);

// Ends a sound after so many frames, gently.
void FadeAway(engine::Waveform& sound, size_t frames);
// After how many frames nothing worth hearing follows.
size_t AudibleFramesOf(const engine::Waveform& sound);

}  // namespace workshop::sounds
