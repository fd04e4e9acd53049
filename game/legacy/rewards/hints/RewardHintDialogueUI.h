#pragma once

#include "game/ui/zorvik/rewards/RewardType.h"
#include "game/ui/zorvik/screens/base/ZorvikScreenUI.h"
#include "game/ui/zorvik/screens/links/ILinkable.h"

namespace town {
class RewardInfoUIView;
}
namespace ui::zorvik {
class UIButton;
}

namespace legacy {

// Explains a kind of reward. Its capsule opens as the dialogue comes, and closes as it goes.
class RewardHintDialogueUI final : public ui::zorvik::ZorvikScreenUI, public ui::zorvik::ILinkable {
 public:
  static constexpr std::string_view Template = "legacy/rewards/Hint";

  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  // A count below 1 isn't shown, nor is that of chests and promo codes.
  void Setup(ui::zorvik::RewardType type, int count);
  // The star for a day's quests, which is no kind of its own here.
  void SetDailyStarSetup();
  void SetCloseButtonAction(Callback action) { _closeButtonAction = std::move(action); }

  Observable<float> LinkUpdated() const override { return _linkUpdated; }
  void SetLinkValue(float value) override;

 private:
  void OnCloseButtonClicked();

  Ref<town::RewardInfoUIView> _info;
  Ref<ui::zorvik::UIButton> _closeButton;
  Callback _closeButtonAction;
  ui::zorvik::RewardType _type = ui::zorvik::RewardType::Resources;
  Subject<float> _linkUpdated{this};
};

}  // namespace legacy
