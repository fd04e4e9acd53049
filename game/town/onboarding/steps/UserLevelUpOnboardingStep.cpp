/*
 * Leads from a dialogue to the profile and, if a level-up is waiting, through the claim of its
 * reward back to the HUD. The light moves from the HUD button to the claim button on the way, and
 * subscriptions to the route events bring the player back when another screen gets in between.
 */
#include "game/town/onboarding/steps/UserLevelUpOnboardingStep.h"

#include "game/town/profile/UserProfileEntity.h"
#include "game/town/rewards/obtain/RewardObtainEntity.h"
#include "game/town/ui/UiWidgetIds.h"

namespace town::onboarding {

Task<> UserLevelUpOnboardingStep::Run() {
  co_await Yield();
  StopIfDisposed();
  co_await ShowDialogue(SubStep::user_level_up_dialogue);
  co_await OpenProfile();
  if (_ctx.HasUserLevelUp->Value()) co_await ClaimReward();
  // Needed even when there was nothing to claim, since `OpenProfile` leaves the claim button lit.
  ClearHighlights();
  co_await CompleteStep();
}

Task<> UserLevelUpOnboardingStep::OpenProfile() {
  WidgetIds hud{UiWidgetIds::HudMain, UiWidgetIds::Resources, UiWidgetIds::HudUserProfile};
  co_await ShowHud(hud);
  _ctx.HighlightUserProfileHudButton(true);
  Report(SubStep::user_level_up_user_profile_widget_highlighted);

  // One long frame may bring the profile all the way up.
  auto shown = WaitAtLitButton(_ctx.HighlightUserProfileHudButton, UiWidgetIds::UserProfile, hud);
  co_await WaitForShowStarted(UiWidgetIds::UserProfile);
  co_await Yield();
  StopIfDisposed();
  HighlightClaimButton();
  co_await shown;
  Report(SubStep::user_level_up_user_profile_widget_clicked);
}

Task<> UserLevelUpOnboardingStep::ClaimReward() {
  // The route in this handler brings up `HudMain`, which the last wait of this method is looking
  // for.
  _ctx.SetUserProfileCustomRewardObtainHandler->Execute(OnBehalfOf(this, [this] {
    HighlightClaimButton();
    _step.UiCommon->Route(RouteState{{UiWidgetIds::HudMain}});
  }));
  // What takes the screen by itself, such as an edit after a slow download, would have no way on.
  auto keeper = AddTo(this, _step.UiCommon->StateEvent().Subscribe([this](const RouteStateEvent& event) {
    using namespace UiWidgetIds;
    if (event.IsStarted() || event.IsPassing || event.Contains(RewardObtain)) return;
    if (event.Contains(UserProfile)) return HighlightClaimButton();
    // An edit that has completed holds neither screen, so the profile is routed again, and the
    // completion of that route lights the claim button in the branch above.
    _step.UiCommon->Route(RouteState{{Backplate, Background, UserProfile}});
  }));
  bool isClaimed = co_await WaitForReward([this] { return !_ctx.HasUserLevelUp->Value(); });
  // This must come before the HUD returns: a route with `HudMain` alone holds neither screen, and
  // the guard would answer it by opening the profile again.
  keeper->Dispose();
  // No reward screen has come, so the handler is taken back, or it could still act on a later
  // reward.
  if (!isClaimed) co_return _ctx.SetUserProfileCustomRewardObtainHandler->Execute(nullptr);

  co_await WaitForShown(UiWidgetIds::RewardObtain);
  Report(SubStep::user_level_up_reward_claimed);
  co_await WaitForShown(UiWidgetIds::HudMain);
}

void UserLevelUpOnboardingStep::HighlightClaimButton() const {
  _ctx.HighlightUserProfileHudButton(false);
  _ctx.HighlightUserProfileClaimRewardButton(true);
}

void UserLevelUpOnboardingStep::ClearHighlights() const {
  _ctx.HighlightUserProfileClaimRewardButton(false);
  _ctx.HighlightUserProfileHudButton(false);
}

}  // namespace town::onboarding
