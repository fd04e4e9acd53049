#pragma once

#include "engine/base/Ref.h"

namespace engine {
class SoundSource;
}

namespace minigames::rhythm {

// Tells where in a song the player's ear is, at every moment of a frame the same. Notes fall by it and dancers dance:
// it stands still in pauses, never goes back, and knows how late headphones are.
class SongClock final : public Object {
 public:
  // The source plays the song from now on. Without a recording the song passes in silence.
  SongClock(float bpm, Ref<SoundSource> source);

  float SecInBeat() const { return _secInBeat; }
  double Seconds() const;
  float Beats() const { return float(Seconds() / _secInBeat); }

  bool IsPaused() const { return _isPaused; }
  void SetPaused(bool isPaused);

 private:
  const float _secInBeat;
  const Ref<SoundSource> _source;
  bool _isPaused = false;
  // Where it was when it was last asked, and what the sample clock said.
  mutable double _seconds = 0;
  mutable double _sampleTime;
};

}  // namespace minigames::rhythm
