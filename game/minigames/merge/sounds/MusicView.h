#pragma once

#include "engine/scene/Component.h"
#include "engine/tweens/Tween.h"

namespace engine {
class SoundEmitter;
}

namespace minigames::merge {

// The music, which comes and goes slowly.
class MusicView final : public Component {
 public:
  Ref<SoundEmitter> Emitter;
  float FadeDurationSec = 1;

  void Fields(engine::Fields& f) override;

  // From wherever it is. Whoever awaits one that another takes the place of goes on then.
  Ref<Tween> SetFadeStatus(bool fadesIn);

 private:
  void UpdateMusicVolume(float fade);

  float _fade = 0;
  Ref<Tween> _tween;
};

}  // namespace minigames::merge
