#pragma once

#include "game/core/view/UiComponent.h"
#include "game/town/rewards/RewardsConfig.h"
#include "game/town/ui/IUiCommon.h"
#include "game/town/ui/widgets/RoutedSheet.h"

namespace engine {
class Text;
}
namespace ui {
class RewardCapsuleHintAnimator;
}

namespace town::UiWidgetIds {
inline constexpr auto RewardInfo = "RewardInfo";
}

namespace town {

class CapsuleView;

class RewardInfoUIView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void SetData(const RewardLook& look, int count);

  Ref<ui::RewardCapsuleHintAnimator> CapsuleAnimator;

 private:
  Ref<CapsuleView> _capsule;
  Ref<Text> _headerText, _descriptionText;
};

// The sheet that tells what a kind of reward is good for. It lies over whatever is on the screen, and its capsule
// opens as far as it does.
class RewardInfoEntity final : public RoutedSheet {
 public:
  struct Ctx {
    Ref<RewardInfoUIView> ViewTemplate;
    Ref<town::RewardsConfig> RewardsConfig;
    Ref<IUiCommon> UiCommon;
    Observable<data::RewardType, int> OpenRewardInfo;
  };

  explicit RewardInfoEntity(Ctx ctx);

 private:
  void OnDispose() override;

  Ctx _ctx;
};

}  // namespace town
