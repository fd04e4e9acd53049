/*
 * Builds the game event of an onboarding step from the step's name. Get picks the maker, and the
 * maker hands its step the parts of the town that it needs, together with the basics that the
 * steps share: analytics, dialogues, the way to finish and the end of the guide. The callbacks
 * capture what they use by value, so they don't refer back to the factory. Steps that point at a
 * button get a switch from LockInputAndHighlightWidget.
 */
#include "game/town/onboarding/OnboardingStepsFactory.h"

#include "game/town/missions/records/QuestLog.h"
#include "game/town/onboarding/steps/FirstDistrictOnboardingStep.h"
#include "game/town/onboarding/steps/LongTermGoalOnboardingStep.h"
#include "game/town/onboarding/steps/MiniGamesOnboardingStep.h"
#include "game/town/onboarding/steps/PlaceMissionsOnboardingStep.h"
#include "game/town/onboarding/steps/UserLevelUpOnboardingStep.h"
#include "game/town/ui/UiWidgetIds.h"
#include "game/town/ui/widgets/WaitSign.h"

namespace town::onboarding {

// Gives null for a name it doesn't know, so the caller has to be ready for no event at all.
Ref<IGameEvent> OnboardingStepsFactory::Get(const std::string& stepName) const {
  if (stepName == OnboardingStepsNames::FirstDistrict) return MakeFirstDistrict();
  if (stepName == OnboardingStepsNames::UserLevelUp) return MakeUserLevelUp();
  // MakePlaceMission dereferences StepsDependencies without asking, so this check has to stay in
  // front of it. Without the dependencies the step falls through to null.
  if (stepName == OnboardingStepsNames::PlaceMission && _town.StepsDependencies) return MakePlaceMission();
  if (stepName == OnboardingStepsNames::MiniGames) return MakeMiniGames();
  if (stepName == OnboardingStepsNames::LongTermGoal) return MakeLongTermGoal();
  return nullptr;
}

// HasRegularDistrict looks into the shared counts at the time of the call, so a district placed
// after the step was made is found too.
Ref<IGameEvent> OnboardingStepsFactory::MakeFirstDistrict() const {
  return New<FirstDistrictOnboardingStep>({
      .Step = BasicsOf(OnboardingStepsNames::FirstDistrict, Step::first_district),
      .HasRegularDistrict = [placed =
                                 _town.PlacedDistrictTypes] { return placed->Contains(data::DistrictType::Tovnik); },
      .GetFirstRegularDistrictData = _town.GetFirstRegularDistrictData,
      .CanAfford = _town.CanAfford,
      .PurchaseMapItem = _town.PurchaseMapItem,
      .IsMapBusy = _town.IsMapBusy,
      .BookPrice = _town.BookPrice,
      .Arhitector = _town.Arhitector,
      .RewardReceived = _town.RewardReceived,
      .IsMainScreenIdle = _town.IsMainScreenIdle,
      .IsAdmiring = _town.IsAdmiring,
      .SetCustomHudRouteState = _town.SetCustomHudRouteState,
  });
}

Ref<IGameEvent> OnboardingStepsFactory::MakeUserLevelUp() const {
  return New<UserLevelUpOnboardingStep>({
      .Step = BasicsOf(OnboardingStepsNames::UserLevelUp, Step::user_level_up),
      .HasUserLevelUp = _town.HasUserLevelUp,
      .HighlightUserProfileHudButton = LockInputAndHighlightWidget(UiButtonsIds::HudUserProfile),
      .HighlightUserProfileClaimRewardButton = LockInputAndHighlightWidget(UiButtonsIds::UserProfileClaimReward),
      .SetUserProfileCustomRewardObtainHandler = _town.SetUserProfileCustomRewardObtainHandler,
  });
}

Ref<IGameEvent> OnboardingStepsFactory::MakePlaceMission() const {
  // The mission and item ids are copied, because the callbacks below are called long after this
  // method has returned.
  auto missionId = _town.StepsDependencies->MissionBusinessId;
  auto openShop = [open = _town.OpenShop, itemId = _town.StepsDependencies->ShopItemId] {
    open->Execute(itemId, shop::ShopNavigationSource::MainScreen, false);
  };
  // Searches anew on each call instead of keeping the pointer, so that an update of the missions
  // can't leave the step with an old one.
  auto find = [findMission = _town.FindMission, missionId] { return findMission(missionId); };
  auto canAfford = [canAfford = _town.CanAfford, getCard = _town.GetKnownCard,
                    itemId = _town.StepsDependencies->ShopItemId] {
    // A card that nobody has asked for yet counts as affordable, and only a known one is put to
    // CanAfford. Lack of knowledge alone thus doesn't tell the step that the player is short of
    // money.
    auto card = getCard(itemId);
    return !card || canAfford(*card);
  };
  // A mission that isn't found is neither present nor completed: the null check comes before
  // IsClaimable is asked.
  return New<PlaceMissionsOnboardingStep>({
      .Step = BasicsOf(OnboardingStepsNames::PlaceMission, Step::place_mission),
      .HighlightHudShopButton = LockInputAndHighlightWidget(UiButtonsIds::HudShop, openShop),
      .OpenMissionCard = [open = _town.OpenMissionCard, missionId] { open->Execute(missionId, false); },
      .MissionDetailsButtonOverride = _town.MissionDetailsButtonOverride,
      .AwaitMissions = _town.AwaitMissions,
      .HasOnboardingMission = [find] { return find() != nullptr; },
      .IsOnboardingMissionCompleted = [find] { return find() && find()->IsClaimable(); },
      .CanAffordItem = canAfford,
      .IsMapBusy = _town.IsMapBusy,
      .IsMainScreenIdle = _town.IsMainScreenIdle,
      .MapItemPlaced = _town.MapItemPlaced,
      .IsAdmiring = _town.IsAdmiring,
  });
}

Ref<IGameEvent> OnboardingStepsFactory::MakeMiniGames() const {
  return New<MiniGamesOnboardingStep>({
      .Step = BasicsOf(OnboardingStepsNames::MiniGames, Step::mini_games),
      .HighlightHudMiniGamesButton =
          LockInputAndHighlightWidget(UiButtonsIds::HudMiniGames, _town.ShowMiniGamesScreenOverride),
  });
}

Ref<IGameEvent> OnboardingStepsFactory::MakeLongTermGoal() const {
  return New<LongTermGoalOnboardingStep>({
      .Step = BasicsOf(OnboardingStepsNames::LongTermGoal, Step::long_term_goal),
      .HighlightHudMissionsButton = LockInputAndHighlightWidget(UiButtonsIds::HudMissions),
      .ForceUpdateMissions = _town.ForceUpdateMissions,
  });
}

// The name is kept as a bare pointer in the finishing task, so it must outlive the step. Pass one
// of the OnboardingStepsNames, as the makers do.
OnboardingStep::Basics OnboardingStepsFactory::BasicsOf(const char* stepName, Step step) const {
  return {
      .StepName = stepName,
      .AnalyticsStep = step,
      .Analytics = _reports,
      .CurrentStep = _logic->CurrentStep(),
      .GetFinishStepTask = [logic = _logic, ui = _town.UiCommon,
                            stepName] { return ui->WaitSign()->During(logic->AdvanceStepAsync(stepName)); },
      .GetShowDialogueTask = _town.GetShowDialogueTask,
      .End = [isEnabled = _town.IsOnboardingEnabled] { isEnabled->Set(false); },
      .UiCommon = _town.UiCommon,
  };
}

// Returns a switch for one widget. Called with true, it highlights the widget, turns the click
// catcher on and leaves the widget as the only entry of the white list, with the custom action.
// Called with false, it takes all this back, so a step that has switched it on must also switch it
// off, or the catcher stays.
OnboardingStep::Highlight OnboardingStepsFactory::LockInputAndHighlightWidget(
    const char* widgetId, std::function<void()> customAction) const {
  return [=, highlight = _town.HighlightWidget, catcher = _town.EnableClickCatcher,
          whiteList = _town.UiCommon->ButtonsWhiteList()](bool isOn) {
    highlight->Execute(widgetId, isOn);
    catcher->Execute(isOn);
    // Cleared both ways: switching on drops the entry of an earlier highlight, and switching off
    // leaves none behind.
    whiteList->ClearWhiteList();
    if (isOn) whiteList->AddToWhiteList(widgetId, customAction);
  };
}

}  // namespace town::onboarding
