#pragma once

#include "engine/math/Curve.h"
#include "engine/scene/Component.h"

namespace engine {
class SoundEmitter;
}

namespace legacy {

class CameraAudioListener;

// What is heard over the map from when the clouds go: music and gulls near the ground, wind high above it.
class AmbiencePlayer final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnDisable() override;
  void OnUpdate() override;

  void Play();

  Ref<SoundEmitter> MusicEmitter, BirdsEmitter, WindEmitter;

 private:
  Ref<CameraAudioListener> _audioListener;
  // The volume at each distance of the camera, both from 0 to 1.
  Curve _musicDistanceCurve, _windDistanceCurve;
};

}  // namespace legacy
