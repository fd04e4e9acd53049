/*
 * Connects loopback speakers to the game's sounds and, at the end of a frame, renders as much
 * sound as that frame took and appends it to what was heard. Listen clears this store, runs the
 * game and takes what has gathered. ToneClip and HertzOf make and measure a tone.
 */
#include "engine/test/Ear.h"

#include "engine/frame/Clock.h"
#include "engine/frame/FrameLoop.h"
#include "engine/sound/SoundClip.h"
#include "engine/sound/Sounds.h"
#include "engine/sound/Speakers.h"
#include "engine/sound/Vorbis.h"
#include "engine/test/TestGame.h"

namespace engine {

Ear::Ear(TestGame& game) : _game(game) {
  auto speakers = Speakers::Loopback();
  The<Sounds>().Connect(speakers);
  _listening = The<FrameLoop>().On(FramePhase::EndOfFrame, [this, speakers] {
    // Nobody hears what it would have played while it was put away.
    float seconds = std::min(The<Clock>().RealDeltaTime(), 1.0f);
    auto sound = speakers->Render(Waveform::FramesIn(seconds));
    _heard.Samples.insert(_heard.Samples.end(), sound.Samples.begin(), sound.Samples.end());
  });
}

// The frame callback holds this, so it has to end first.
Ear::~Ear() { _listening->Dispose(); }

Waveform Ear::Listen(float seconds) {
  _heard = {};
  _game.Run(seconds);
  return TakeHeard();
}

Ref<SoundClip> ToneClip(float hertz, float seconds) {
  Waveform tone(Waveform::FramesIn(seconds));
  for (size_t i = 0; i < tone.Samples.size(); ++i) {
    // Two neighbouring samples share one moment, hence i / 2: samples 6 and 7 both belong to frame
    // 3.
    tone.Samples[i] = 0.5f * float(std::sin(2 * std::numbers::pi * hertz * double(i / 2) / Waveform::Rate));
  }
  return New<SoundClip>("tone", EncodeVorbis(tone));
}

float HertzOf(const Waveform& sound) {
  int rises = 0;
  // Looks at one channel and counts steps from below zero to zero or above, one per period; 50 of
  // them in half a second make 100 Hz.
  for (size_t i = 2; i < sound.Samples.size(); i += 2) rises += sound.Samples[i - 2] < 0 && sound.Samples[i] >= 0;
  return float(rises / sound.Seconds());
}

}  // namespace engine
