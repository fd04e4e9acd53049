#pragma once

#include "engine/math/Color.h"
#include "game/api/rewards/ProgressData.h"
#include "game/ui/zorvik/common/UIElement.h"

namespace engine {
class Graphic;
class Text;
}  // namespace engine
namespace ui::zorvik {
class UIButton;
}

namespace tools::widgets {

// The button with which a level's reward is claimed. Between two levels it has something of both: what can be claimed,
// what was, and what is still locked.
class RewardClaimButton final : public ui::zorvik::UIElement {
 public:
  void Fields(engine::Fields& f) override;

  const Ref<ui::zorvik::UIButton>& Button() const { return _button; }
  // From one level, at 0, to the other, at 1.
  void SetPosition(float position, const api::ProgressData& from, const api::ProgressData& to);

 private:
  enum State { Available, Claimed, Locked };
  static State StateOf(const api::ProgressData& level);

  Ref<ui::zorvik::UIButton> _button;
  Ref<Graphic> _buttonImage;
  // Each for the three states, in their order.
  std::vector<Color> _colors = std::vector<Color>(3);
  std::vector<Ref<Text>> _texts;
};

// What the player can do about the level in the middle of the row.
class RewardMenu final : public ui::zorvik::UIElement {
 public:
  void Fields(engine::Fields& f) override;

  // Between two levels, as its claim button.
  void SetPosition(float position, const api::ProgressData& from, const api::ProgressData& to);
  void SetInteractable(bool interactable) override;
  // Subscribers can claim what is for them alone, others can subscribe.
  void SetSubscriptionActive(bool isActive);

  const Ref<ui::zorvik::UIButton>& ClaimButton() const { return _claimButton->Button(); }
  const Ref<ui::zorvik::UIButton>& ClaimGlintraButton() const { return _claimGlintraButton; }
  const Ref<ui::zorvik::UIButton>& SubscribeButton() const { return _subscribeButton; }

 private:
  Ref<RewardClaimButton> _claimButton;
  Ref<ui::zorvik::UIButton> _claimGlintraButton, _subscribeButton;
  // While a reward waits.
  Ref<Text> _rewardLabel;
  bool _isSubscriptionActive = false;
};

}  // namespace tools::widgets
