#pragma once

#include "game/core/view/UiComponent.h"
#include "game/data/loot/RewardFxType.h"

namespace engine {
class Tween;
}

namespace town {

// The place in the HUD to which one kind of reward flies. The one for `Unknown` takes all kinds that have none.
class RewardFxReceiver final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnDisable() override;

  // Lets it bounce.
  void PlayPunch();

  data::RewardFxType Id = data::RewardFxType::Unknown;
  Ref<RectTransform> MagnetRect;

 private:
  Ref<RectTransform> _receiveRect;
  float _punchScale = 1.1f;
  float _punchUpDuration = 0.05f, _punchDownDuration = 0.15f;
  Ref<Tween> _tween;
};

}  // namespace town
