#pragma once

#include "engine/sound/Waveform.h"

namespace engine {
class SoundClip;
}

namespace workshop::sounds {

engine::Waveform Unpacked(const engine::SoundClip& clip);

// How large the left samples are and how much they change, on average over so many frames and round the end.
struct Roughness {
  double Level = 0;
  double Steps = 0;
};
Roughness RoughnessOf(const engine::Waveform& sound, size_t first, size_t frames);

void ExpectNotShrill(const engine::Waveform& sound);
// The game plays it so many decibels louder.
void ExpectMusicForAPhone(const engine::Waveform& music, float decibels = 0);

}  // namespace workshop::sounds
