/*
 * Plays music, birds and wind from the moment the game has loaded until the component is disabled.
 * In each update the distance from the listener goes through two curves, whose results become the
 * volumes of the emitters.
 */
#include "game/legacy/camera/AmbiencePlayer.h"

#include "engine/sound/SoundEmitter.h"
#include "game/legacy/camera/CameraAudioListener.h"
#include "game/legacy/root/GameActions.h"

namespace legacy {

COMPONENT(AmbiencePlayer)

void AmbiencePlayer::Fields(engine::Fields& f) {
  f("MusicEmitter", MusicEmitter);
  f("BirdsEmitter", BirdsEmitter);
  f("WindEmitter", WindEmitter);
  f("AudioListener", _audioListener);
  f("MusicDistanceCurve", _musicDistanceCurve);
  f("WindDistanceCurve", _windDistanceCurve);
}

void AmbiencePlayer::OnEnable() {
  AddUntilDisabled(The<GameActions>().GameLoaded().Subscribe([this] { Play(); }));
}

void AmbiencePlayer::OnDisable() {
  // Stopping copes with an emitter that isn't set, while `Play` and `OnUpdate` need all three.
  for (auto& emitter : {MusicEmitter, BirdsEmitter, WindEmitter}) {
    if (emitter) emitter->Stop();
  }
}

void AmbiencePlayer::OnUpdate() {
  float distance = _audioListener->DistanceNormalized();
  float musicVolume = _musicDistanceCurve.At(distance);
  MusicEmitter->SetParameter("MusicVolume", musicVolume);
  // The birds share the curve of the music, so both fade together as the camera rises.
  BirdsEmitter->SetParameter("MusicVolume", musicVolume);
  WindEmitter->SetParameter("WindVolume", _windDistanceCurve.At(distance));
}

void AmbiencePlayer::Play() {
  for (auto& emitter : {MusicEmitter, WindEmitter, BirdsEmitter}) emitter->Play();
}

}  // namespace legacy
