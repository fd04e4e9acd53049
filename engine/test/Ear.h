#pragma once

#include "engine/base/Disposable.h"
#include "engine/sound/SoundBank.h"
#include "engine/sound/Waveform.h"

namespace engine {

class TestGame;

// Hears what the game of a test plays: all is mixed as for a sound card, but into memory.
//
//     Ear ear(game);
//     emitter->Play();
//     EXPECT_GT(ear.Listen(0.5f).Peak(), 0.1f);
class Ear {
 public:
  explicit Ear(TestGame& game);
  ~Ear();

  // Lets that many seconds pass, and tells what there was to hear in them.
  Waveform Listen(float seconds);
  // All that there was to hear since the last time.
  Waveform TakeHeard() { return std::exchange(_heard, {}); }

 private:
  TestGame& _game;
  Waveform _heard;
  Ref<IDisposable> _listening;
};

// A plain tone with a peak of 0.5.
Ref<SoundClip> ToneClip(float hertz, float seconds);
// How high such a tone is.
float HertzOf(const Waveform& sound);

}  // namespace engine
