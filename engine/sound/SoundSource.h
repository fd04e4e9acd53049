#pragma once

#include "engine/scene/Component.h"

namespace engine {

class SoundClip;
class Voice;

// Plays a recording that is an asset of its own and in no bank, such as a song. It stops when it is disabled.
class SoundSource final : public Component {
 public:
  // Both count from the next `Play`.
  Ref<SoundClip> Clip;
  bool IsLoop = false;

  void Fields(engine::Fields& f) override;
  void OnDisable() override { Stop(); }

  // From the beginning. Without a clip there is silence.
  void Play();
  void Stop();
  bool IsPlaying() const;
  // How many seconds into the clip the ear is in this frame: what is heard now left the game a little earlier. Below 0
  // until the first sound gets there.
  double Position() const;
  // While it plays or is paused.
  void SetPosition(double seconds);
  void SetPaused(bool isPaused);

  float Volume() const { return _volume; }
  void SetVolume(float volume);

 private:
  float _volume = 1;
  Ref<Voice> _voice;
};

}  // namespace engine
