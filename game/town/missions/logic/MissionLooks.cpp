#include "game/town/missions/logic/MissionLooks.h"

#include "game/town/missions/records/MissionsAssetKeyInfo.h"
#include "game/town/missions/records/PartnerNames.h"

namespace town::missions {

namespace {

using LookNames = std::initializer_list<std::string_view>;

// What view elements may ask for. Of several, the one that stands first here wins.
// clang-format off
const LookNames ImageLooks = {
    "SHOWVIK", "PAGELUME", "BuildingLarge", "BuildingMedium", "BuildingSmall", "Character", "CHOMVEL", "Games", "MOVARO",
    "PANTRIX", "TRADORY", "MERGE_GAME", "TOVNIK_STEPS", "TUNARIO", "WALLETRA", "GLINTRA", "GLINTRA_SCORE", "CABBO",
    "Vehicle", "FUVANTA", "District", "ONBOARDING1", "ONBOARDING2", "ONBOARDING3", "BIRDS", "FISH", "PROMO_CODES", "COINS",
    "ENERGY"};
const LookNames FillLooks = {
    "PAGELUME", "Tovnik", "CHOMVEL", "MOVARO", "PANTRIX", "Locked", "TRADORY", "TUNARIO", "GLINTRA", "CABBO", "FUVANTA",
    "SHOWVIK", "GLINTRA_SCORE", "MERGE_GAME", "WALLETRA", "ONBOARDING", "TOVNIK_STEPS", "TOVNIK_2", "BIRDS", "FISH"};
const LookNames ProgressLooks = {
    "SHOWVIK", "PAGELUME", "Tovnik", "CHOMVEL", "Games", "MOVARO", "PANTRIX", "TRADORY", "MERGE_GAME", "TUNARIO",
    "WALLETRA", "GLINTRA", "GLINTRA_SCORE", "CABBO", "Unknown", "FUVANTA", "ONBOARDING", "TOVNIK_2", "BIRDS", "FISH"};
const LookNames PadlockLooks = {
    "SHOWVIK", "PAGELUME", "Tovnik", "CHOMVEL", "MOVARO", "PANTRIX", "TRADORY", "MERGE_GAME", "TUNARIO", "WALLETRA",
    "GLINTRA", "GLINTRA_SCORE", "CABBO", "FUVANTA", "ONBOARDING"};

const LookNames OnboardingBusinessIds = {"tovnik-2-onboard-4", "tovnik-2-onboard-5", "tovnik-2-onboard-content-3"};
const LookNames ServiceLandingBusinessIds = {
    "services-01", "services-02", "services-03", "services-04", "services-ru-01", "services-ru-02", "services-ru-03",
    "services-ru-04", "services-ru-05", "services-ru-06", "services-ru-07"};
// clang-format on

// From 1 on; 0 for all other missions.
int OnboardingStepOf(const QuestLogMission& mission) {
  auto found = std::ranges::find(OnboardingBusinessIds, mission.MissionSpec.SpecBusinessId);
  return found == OnboardingBusinessIds.end() ? 0 : int(found - OnboardingBusinessIds.begin()) + 1;
}

bool IsOfMergeGame(const QuestLogMission& mission) {
  return mission.MissionSpec.InGameTemplate.find("merge2") != std::string::npos;
}

bool IsServiceLanding(const QuestLogMission& mission) {
  return std::ranges::count(ServiceLandingBusinessIds, mission.MissionSpec.SpecBusinessId) > 0;
}

bool IsOfTownScenario(const QuestLogMission& mission) {
  return mission.MissionPool == MissionPool::SCENARIO && mission.MissionSpec.Category == GlintraCategory &&
         mission.MissionType != "TOVNIK_LEVEL";
}

std::string GetIconId(const QuestLogMission& mission, std::string_view iconKey) {
  if (int step = OnboardingStepOf(mission)) return fmt::format("ONBOARDING{}", step);
  if (!iconKey.empty()) return MissionsAssetKeyInfo(iconKey).GetAssetImageId();
  if (IsOfMergeGame(mission)) return "MERGE_GAME";
  return mission.MissionType == "MINI_GAME" ? "Games" : mission.MissionSpec.Category;
}

std::string GetProgressId(const QuestLogMission& mission) {
  if (OnboardingStepOf(mission)) return "ONBOARDING";
  if (IsOfMergeGame(mission)) return "MERGE_GAME";
  if (mission.MissionType == "MINI_GAME") return "Games";
  if (IsServiceLanding(mission)) return "GLINTRA";
  return IsOfTownScenario(mission) ? "Tovnik" : mission.MissionSpec.Category;
}

std::string GetPadlockId(const QuestLogMission& mission) {
  if (OnboardingStepOf(mission)) return "ONBOARDING";
  if (IsOfMergeGame(mission)) return "MERGE_GAME";
  return PartnerNames::IsValid(mission.MissionSpec.Category) ? mission.MissionSpec.Category : "Tovnik";
}

std::string GetFillId(const QuestLogMission& mission) {
  if (!OnboardingStepOf(mission) && !IsOfMergeGame(mission)) {
    if (mission.RequiredLevel() > 0) return "Locked";
    if (IsServiceLanding(mission)) return "GLINTRA";
  }
  return GetPadlockId(mission);
}

}  // namespace

MissionLookIds MissionLookIds::Of(const QuestLogMission& mission, std::string_view iconKey, LookSize size) {
  auto choose = [&](std::string_view prefix, LookNames looks, std::string usual) {
    for (std::string_view element : looks) {
      if (mission.HasViewElement(std::string(prefix).append(element))) return std::string(element);
    }
    return usual;
  };
  bool isSmall = size == LookSize::Small, isFaded = isSmall && mission.RequiredLevel() && !mission.IsCompleted();
  auto imagePrefix = isFaded ? "Small_Image_Completed_Type_" : isSmall ? "Small_Image_Type_" : "Detailed_Image_Type_";
  // The marker of the onboarding stands for its look, too.
  bool isGuided = mission.HasViewElement("Onboarding"), isGuidedCard = isGuided && !isSmall;
  return {
      .Icon = choose(imagePrefix, ImageLooks, isGuidedCard ? "ONBOARDING" : GetIconId(mission, iconKey)),
      .Fill = choose(isSmall ? "Small_Fill_Type_" : "Detailed_Fill_Type_", FillLooks,
                     isGuidedCard ? "ONBOARDING" : GetFillId(mission)),
      .Progress = choose("Progress_Type_", ProgressLooks, isGuided ? "ONBOARDING" : GetProgressId(mission)),
      .Padlock = choose("Padlock_Type_", PadlockLooks, GetPadlockId(mission)),
      .IsIconFaded = isFaded && !OnboardingStepOf(mission),
  };
}

std::string GetViewElementAssetKey(const QuestLogMission& mission) {
  constexpr std::string_view Prefix = "Image_AssetKet_";
  for (auto& element : mission.MissionSpec.ClientParameters.ViewElements) {
    if (element.starts_with(Prefix)) return element.substr(Prefix.size());
  }
  return "";
}

}  // namespace town::missions
