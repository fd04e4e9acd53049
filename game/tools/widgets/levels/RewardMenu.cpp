/*
 * Blends a claim button and a label between the looks of two levels. RewardMenu passes position
 * and levels on to RewardClaimButton, which turns each level into a state and mixes colours and
 * texts by it. Whether a subscription is active decides which buttons are there, and also counts
 * for the label from the next SetPosition on.
 */
#include "game/tools/widgets/levels/RewardMenu.h"

#include "engine/math/Mix.h"
#include "engine/text/Text.h"
#include "game/ui/zorvik/common/UIButton.h"

namespace tools::widgets {

COMPONENT(RewardClaimButton)
COMPONENT(RewardMenu)

using api::ProgressData;
using api::RewardStatus;

void RewardClaimButton::Fields(engine::Fields& f) {
  f("Button", _button);
  f("ButtonImage", _buttonImage);
  f("Colors", _colors);
  f("Texts", _texts);
}

// Being locked comes first, whatever the reward's status. Only the common reward counts here; the
// one for subscribers has a button of its own.
RewardClaimButton::State RewardClaimButton::StateOf(const ProgressData& level) {
  if (level.Blocked || level.Progress < 1) return Locked;
  return level.CommonRewards.Status == RewardStatus::Claimed ? Claimed : Available;
}

void RewardClaimButton::SetPosition(float position, const ProgressData& from, const ProgressData& to) {
  State first = StateOf(from), second = StateOf(to);
  _buttonImage->SetColor(Mix(_colors.at(first), _colors.at(second), position));
  for (size_t state = 0; state < _texts.size(); ++state) {
    // From Available to Locked at 0.25, the texts get 0.75, 0 and 0.25. If both levels are in the
    // same state, its text stays at 1 all the way.
    _texts[state]->SetAlpha(std::lerp(float(state == first), float(state == second), position));
  }
}

void RewardMenu::Fields(engine::Fields& f) {
  f("ClaimButton", _claimButton);
  f("ClaimGlintraButton", _claimGlintraButton);
  f("SubscribeButton", _subscribeButton);
  f("RewardLabel", _rewardLabel);
}

void RewardMenu::SetPosition(float position, const ProgressData& from, const ProgressData& to) {
  _claimButton->SetPosition(position, from, to);
  auto waits = [this](const ProgressData& level) {
    // Without a subscription the second reward doesn't light the label, as the player couldn't
    // claim it.
    bool isForSubscribers = _isSubscriptionActive && level.GlintraRewards.Status == RewardStatus::Available;
    return float(isForSubscribers || level.CommonRewards.Status == RewardStatus::Available);
  };
  _rewardLabel->SetAlpha(std::lerp(waits(from), waits(to), position));
}

void RewardMenu::SetInteractable(bool interactable) {
  UIElement::SetInteractable(interactable);
  ClaimButton()->SetInteractable(interactable);
  _claimGlintraButton->SetInteractable(interactable);
}

void RewardMenu::SetSubscriptionActive(bool isActive) {
  _isSubscriptionActive = isActive;
  _claimGlintraButton->Owner().SetActive(isActive);
  _subscribeButton->Owner().SetActive(!isActive);
}

}  // namespace tools::widgets
