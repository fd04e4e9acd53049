/*
 * Shows the contents of one chest as capsules, worded by whether it has a price. The close button
 * runs the action that was set last.
 */
#include "game/legacy/seasons/screens/ChestRewardHintDialogueUI.h"

#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/legacy/rewards/capsules/RewardBuilder.h"
#include "game/ui/zorvik/common/UIButton.h"

namespace legacy {

COMPONENT(ChestRewardHintDialogueUI)

void ChestRewardHintDialogueUI::Fields(engine::Fields& f) {
  ZorvikScreenUI::Fields(f);
  f("Capsules", _capsules);
  f("CapsuleSizes", _capsuleSizes);
  f("LastWords", _lastWords);
  f("WayWords", _wayWords);
  f("Price", _price);
  f("CloseButton", _closeButton);
}

void ChestRewardHintDialogueUI::OnEnable() {
  ZorvikScreenUI::OnEnable();
  AddUntilDisabled(_closeButton->Clicked().Subscribe([this] { TryInvoke(_closeButtonAction); }));
}

void ChestRewardHintDialogueUI::SetReward(const std::optional<api::RewardData>& reward, int price) {
  _lastWords->SetActive(price == 0);
  _wayWords->SetActive(price > 0);
  _price->SetText(std::to_string(price));
  // Comes before the returns below, or an empty chest would keep the capsules of the one before.
  RewardBuilder::Despawn(*_capsules);
  if (!reward) return;
  auto isInIt = [&](auto& member) { return reward->HasReward(api::RewardType(member.Value)); };
  auto kinds = std::ranges::count_if(EnumMembers<api::RewardType>(), isInIt);
  if (kinds == 0) return;
  // With the default sizes, two kinds take index 1, 91 by 130, and five take min(5, 3) - 1 = 2, 70
  // by 100.
  RewardBuilder::Spawn(*reward, _capsuleSizes[std::min<size_t>(kinds, _capsuleSizes.size()) - 1], *_capsules);
}

}  // namespace legacy
