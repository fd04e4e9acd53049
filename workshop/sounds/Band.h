#pragma once

#include "engine/sound/Waveform.h"
#include "workshop/sounds/Instrument.h"

namespace workshop::sounds {

// All that one instrument plays.
struct Part {
  struct Note {
    // In seconds.
    double Start;
    double End;
    int Key;
    // How hard it is struck or blown, up to 127.
    int Velocity;
  };

  sounds::Instrument Instrument = Instrument::Piano;
  // How loud it is beside the others. Instruments are evened out first, so that 0 means the same for all.
  float Decibels = 0;
  // From -1, the left, to 1.
  float Pan = 0;
  // How much of the room is heard, from 0 to 1.
  float Reverb = 0.4f;
  // In the order of their starts.
  std::vector<Note> Notes;
};

// Has the instruments of the sound font play these parts, up to 16 of them, until the room is silent again.
engine::Waveform Perform(const std::vector<Part>& parts);

}  // namespace workshop::sounds
