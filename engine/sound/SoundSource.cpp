/*
 * Hands a component's wishes on to the voice of its last `Play`. Until there is one, calls do
 * nothing or give zero, but the volume is remembered.
 */
#include "engine/sound/SoundSource.h"

#include "engine/scene/Register.h"
#include "engine/sound/Sounds.h"

namespace engine {

COMPONENT(SoundSource)

void SoundSource::Fields(engine::Fields& f) {
  f("Clip", Clip);
  f("Loop", IsLoop);
  f("Volume", _volume);
}

void SoundSource::Play() {
  Stop();
  _voice = The<Sounds>().Play(Clip, IsLoop);
  // A new voice starts at volume 1, so the source's own must be set each time.
  SetVolume(_volume);
}

void SoundSource::Stop() {
  if (_voice) _voice->Stop();
}

bool SoundSource::IsPlaying() const { return _voice && _voice->IsPlaying(); }

double SoundSource::Position() const { return _voice ? _voice->Position() : 0; }

void SoundSource::SetPosition(double seconds) {
  if (_voice) _voice->JumpTo(seconds);
}

void SoundSource::SetPaused(bool isPaused) {
  if (_voice) _voice->SetPaused(isPaused);
}

void SoundSource::SetVolume(float volume) {
  _volume = volume;
  if (_voice) _voice->SetVolume(volume);
}

}  // namespace engine
