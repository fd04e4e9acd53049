#pragma once

#include "game/api/rewards/RewardData.h"
#include "game/ui/zorvik/screens/base/ZorvikScreenUI.h"

namespace engine {
class Text;
}
namespace ui::zorvik {
class UIButton;
}

namespace legacy {

// Shows what is in a season's chest: the one at its end, or one on the way there.
class ChestRewardHintDialogueUI final : public ui::zorvik::ZorvikScreenUI {
 public:
  static constexpr std::string_view Template = "legacy/seasons/Chest";

  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  // At how many points it opens; none for the one at the end.
  void SetReward(const std::optional<api::RewardData>& reward, int price = 0);
  void SetCloseButtonAction(Callback action) { _closeButtonAction = std::move(action); }

 private:
  Ref<RectTransform> _capsules;
  // By their number; more have the last size.
  std::vector<Vec2> _capsuleSizes{{105, 150}, {91, 130}, {70, 100}};
  // For the chest at the end, and for one on the way.
  Ref<SceneObject> _lastWords, _wayWords;
  Ref<Text> _price;
  Ref<ui::zorvik::UIButton> _closeButton;
  Callback _closeButtonAction;
};

}  // namespace legacy
