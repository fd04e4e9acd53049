/*
 * Shows one reward as a capsule with its words and count. Setup or SetDailyStarSetup chooses the
 * content, and a separate setter takes what closing does. OnEnable binds the button and links this
 * dialogue to the transition of its fullscreen, whose progress reaches the capsule through
 * SetLinkValue. The type is remembered for the closing, which is reported for promo codes.
 */
#include "game/legacy/rewards/hints/RewardHintDialogueUI.h"

#include "game/analytics/older/AnalyticsApi.h"
#include "game/legacy/rewards/capsules/RewardBuilder.h"
#include "game/town/rewards/info/RewardInfoEntity.h"
#include "game/ui/capsule/RewardCapsuleHintAnimator.h"
#include "game/ui/zorvik/common/UIButton.h"
#include "game/ui/zorvik/screens/fullscreen/ZorvikFullscreen.h"
#include "game/ui/zorvik/screens/links/ZorvikLinkage.h"

namespace legacy {

COMPONENT(RewardHintDialogueUI)

using ui::zorvik::ZorvikLinkage;

void RewardHintDialogueUI::Fields(engine::Fields& f) {
  ZorvikScreenUI::Fields(f);
  f("Info", _info);
  f("CloseButton", _closeButton);
}

void RewardHintDialogueUI::OnEnable() {
  ZorvikScreenUI::OnEnable();
  AddUntilDisabled(_closeButton->Clicked().Subscribe([this] { OnCloseButtonClicked(); }));
  The<ZorvikLinkage>().CreateLink(GetScreen<ui::zorvik::ZorvikFullscreen>()->ShowTransition(), this);
}

void RewardHintDialogueUI::Setup(RewardType type, int count) {
  _type = type;
  // A kind may have no look; an empty one is shown then.
  auto* look = RewardBuilder::GetLook(type);
  _info->SetData(look ? *look : RewardLook(), count);
}

void RewardHintDialogueUI::SetDailyStarSetup() {
  // This name lacks the promo code prefix, so closing the star's hint reports nothing.
  _type = RewardType::Resources;
  // A copy, since the change below must not reach the look that others use.
  auto look = *RewardBuilder::GetLook(data::RewardType::DailyStar);
  // It has words of its own here.
  look.TextStem = "daily";
  _info->SetData(look, 0);
}

void RewardHintDialogueUI::SetLinkValue(float value) { _info->CapsuleAnimator->SetValue(value); }

void RewardHintDialogueUI::OnCloseButtonClicked() {
  TryInvoke(_closeButtonAction);
  constexpr std::string_view PromoCode = "Promo_Code_";
  auto name = NameOf(_type);
  if (!name.starts_with(PromoCode)) return;
  auto service = ParseEnum<api::PromoCodeService>(name.substr(PromoCode.size())).value();
  The<analytics::AnalyticsApi>().ReportEvent("promocode_reward_hint_closed", ToText({{"category", NameOf(service)}}));
}

}  // namespace legacy
