#include "game/minigames/rhythm/song/SongClock.h"

#include "engine/sound/SoundSource.h"
#include "engine/sound/Sounds.h"

namespace minigames::rhythm {

SongClock::SongClock(float bpm, Ref<SoundSource> source)
    : _secInBeat(60 / bpm), _source(std::move(source)), _sampleTime(The<Sounds>().SampleClock()) {}

double SongClock::Seconds() const {
  double now = The<Sounds>().SampleClock(), passed = now - std::exchange(_sampleTime, now);
  if (_isPaused) return _seconds;
  // After its last note the recording may end before those who dance to it do.
  bool isHeard = _source && _source->IsPlaying();
  _seconds = isHeard ? std::max(_seconds, _source->Position()) : _seconds + passed;
  return _seconds;
}

void SongClock::SetPaused(bool isPaused) {
  Seconds();
  _isPaused = isPaused;
}

}  // namespace minigames::rhythm
