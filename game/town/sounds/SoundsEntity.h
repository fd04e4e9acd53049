#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/town/sounds/SoundType.h"

namespace town {

struct SoundsConfig;
class SoundsView;

class ISoundPlayer {
 public:
  virtual ~ISoundPlayer() = default;
  virtual void SetBackgroundMusicEnabled(bool isEnabled) = 0;
};

// Plays the town's music, trades it for wind as the camera rises, and plays the short sounds that features ask for.
class SoundsEntity final : public BaseDisposable, public ISoundPlayer {
 public:
  struct Ctx {
    Ref<SoundsConfig> Config;
    Ref<ReadOnlyProperty<bool>> IsSoundEnabled;
    // The camera's, from 0 to 1.
    Ref<ReadOnlyProperty<float>> NormalizedDistance;
    Observable<bool> ApplicationFocusChanged;
    Ref<ReadOnlyCommand<SoundType>> PlaySound;
  };

  explicit SoundsEntity(Ctx ctx);

  void SetBackgroundMusicEnabled(bool isEnabled) override;

 private:
  void SetSoundEnabled(bool isEnabled);
  void OnApplicationFocusChanged(bool isFocused);
  void UpdateVolume();
  void SetVolumes(float music, float ambience, float wind);
  void PlaySound(SoundType type);

  Ctx _ctx;
  Ref<SoundsView> _view;
};

}  // namespace town
