#pragma once

#include "engine/data/Fields.h"
#include "engine/sound/Waveform.h"
#include "workshop/sounds/Instrument.h"
#include "workshop/sounds/Line.h"

namespace workshop::sounds {

// One ingredient of an effect: a tone, a noise, or a few notes on an instrument. Times are in seconds.
struct Layer {
  // The hertz that a tone glides through, and how strong its second, third and further overtones are.
  std::vector<float> Tone;
  std::vector<float> Overtones;
  // The same for the middle of a band of noise, and how narrow that is: 1 rushes, 10 whistles.
  std::vector<float> Noise;
  float Sharpness = 1;
  // Notes, and how long each of their steps takes.
  std::optional<Line> Notes;
  sounds::Instrument Instrument = Instrument::Marimba;
  float Step = 0.08f;

  float Length = 0.2f;
  // After which share of its length a tone or noise is loudest. Without it, it is struck and dies away.
  std::optional<float> Swell;
  // How many times a second, and by how many semitones, the pitch wobbles; and by which share the volume flutters.
  engine::Vec2 Wobble{0, 0};
  engine::Vec2 Flutter{0, 0};

  // When it comes; and from each of those times on, how often and how far apart.
  std::vector<float> At{0};
  int Times = 1;
  float Every = 0;
  // Moves these one after the other by so many semitones.
  std::vector<float> Pitches{0};

  // How loud it is beside the other layers; 0 means the same for all.
  float Decibels = 0;
  // The places that it moves through, from -1, the left, to 1.
  std::vector<float> Pan{0};
  // How much of it comes back from afar, from 0 to 1.
  float Echo = 0;

  void Fields(engine::Fields& f);
};

// Throws `BadData`.
engine::Waveform Render(const Layer& layer);

}  // namespace workshop::sounds
