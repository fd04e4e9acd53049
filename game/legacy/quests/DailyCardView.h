#pragma once

#include "engine/math/Color.h"
#include "game/core/view/UiComponent.h"
#include "game/data/loot/RewardType.h"
#include "game/legacy/quests/DailyQuest.h"

namespace core {
class RoundedFiller;
}
namespace engine {
class Image;
class Text;
}  // namespace engine
namespace ui::zorvik {
class UIButton;
}

namespace legacy {

class DailyCapsuleView;
class ServiceLookView;

// One of the day's quests, in the colours of its partner: what is to be done, how far it has come, and what it brings.
// Who sees it being done gets some confetti.
class DailyCardView final : public core::UiComponent {
 public:
  struct Ctx {
    std::function<void(const DailyQuest&)> ButtonClicked;
    std::function<void(data::RewardType, int count)> RewardClicked;
    // The ticket that stands for a promo code, and the button that leads to the code.
    std::function<void(const PromoCodeDailyReward&)> PromoCodeClicked, CollectClicked;
  };

  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  void Init(Ctx ctx) { _ctx = std::move(ctx); }
  void SetQuest(const DailyQuest& quest);

 private:
  // How a card looks while its quest has a certain status.
  struct StatusLook {
    DailyQuestStatus Status{};
    Color ConditionColor;
    // Over the partner's picture; may be missing.
    Ref<SceneObject> Stamp;

    void Fields(engine::Fields& f);
  };

  void ShowStatus(bool isNews);
  void ShowRewards();
  void ShowPromoCode(const PromoCodeDailyReward& code);
  void ThrowConfetti(bool isNews);

  Ref<ServiceLookView> _look;
  Ref<Text> _title, _description, _condition;
  Ref<core::RoundedFiller> _progress;
  std::vector<StatusLook> _statusLooks;
  Ref<RectTransform> _confetti;

  Ref<ui::zorvik::UIButton> _button, _collectButton;
  Ref<Text> _buttonText;

  Ref<SceneObject> _capsules;
  Ref<DailyCapsuleView> _starCapsule, _glintraCapsule;
  Ref<ui::zorvik::UIButton> _promoReward;
  Ref<Image> _promoIcon;
  Ref<Text> _promoText;
  Ref<SceneObject> _expiredNote;

  Ctx _ctx;
  DailyQuest _quest;
};

}  // namespace legacy
