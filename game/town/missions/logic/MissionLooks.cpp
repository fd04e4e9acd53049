/*
 * Decides which look id the icon, fill, progress ring and padlock of a mission get. For each part
 * the mission's view elements are tried first, and one that names a listed look wins. Otherwise
 * fallback rules apply, which start with the onboarding steps and end with traits such as the
 * category. Nothing here keeps state, and `All` gathers the listed ids so that a config can be
 * checked against them.
 */
#include "game/town/missions/logic/MissionLooks.h"

#include "game/town/missions/records/MissionsAssetKeyInfo.h"
#include "game/town/missions/records/PartnerNames.h"

namespace town::missions {

namespace {

using LookNames = std::initializer_list<std::string_view>;

// The view elements that override one part: a prefix and the id of a look. Of several, the one that stands first wins.
struct LookOverrides {
  std::string_view Prefix;
  // An initializer_list only refers to its array, so this copy depends on the namespace-scope list
  // that it was made from.
  LookNames Looks;
  // Where the marker of the onboarding stands among them, which asks for the onboarding's look: before this one, or
  // last if it is empty.
  std::optional<std::string_view> MarkerBefore;
};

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

// The marker ranks just before FISH: an element for SHOWVIK beats it, while one for FISH loses to
// it.
const LookOverrides ProgressType{"Progress_Type_", ProgressLooks, "FISH"};
// No place is given for the marker, so it has no effect on this part.
const LookOverrides PadlockType{"Padlock_Type_", PadlockLooks};
const LookOverrides SmallFillType{"Small_Fill_Type_", FillLooks};
const LookOverrides DetailedFillType{"Detailed_Fill_Type_", FillLooks, "FISH"};
const LookOverrides SmallImageType{"Small_Image_Type_", ImageLooks};
const LookOverrides SmallImageCompletedType{"Small_Image_Completed_Type_", ImageLooks};
const LookOverrides DetailedImageType{"Detailed_Image_Type_", ImageLooks, ""};

// The place in this list is the number of the step, so a new order would change the icons:
// "tovnik-2-onboard-5" stands second and gets ONBOARDING2.
const LookNames OnboardingBusinessIds = {"tovnik-2-onboard-4", "tovnik-2-onboard-5", "tovnik-2-onboard-content-3"};
const LookNames ServiceLandingBusinessIds = {
    "services-01", "services-02", "services-03", "services-04", "services-ru-01", "services-ru-02", "services-ru-03",
    "services-ru-04", "services-ru-05", "services-ru-06", "services-ru-07"};
// clang-format on

std::optional<std::string> GetViewElement(const QuestLogMission& mission, const LookOverrides& type) {
  bool isMarked = mission.HasViewElement(OnboardingMissionMarker);
  for (std::string_view look : type.Looks) {
    // An unset `MarkerBefore` equals no look, so for such a part the loop doesn't stop early.
    if (isMarked && type.MarkerBefore == look) break;
    if (mission.HasViewElement(std::string(type.Prefix).append(look))) return std::string(look);
  }
  if (isMarked && type.MarkerBefore) return "ONBOARDING";
  return std::nullopt;
}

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

// The first rule that fits wins: the onboarding step, the image id taken from the icon key, the
// merge game, the mini games, and last the category.
std::string GetDetailedIconId(const QuestLogMission& mission, std::string_view iconKey) {
  if (int step = OnboardingStepOf(mission)) return fmt::format("ONBOARDING{}", step);
  if (!iconKey.empty()) return MissionsAssetKeyInfo(iconKey).GetAssetImageId();
  if (IsOfMergeGame(mission)) return "MERGE_GAME";
  return mission.MissionType == "MINI_GAME" ? "Games" : mission.MissionSpec.Category;
}

std::string GetIconId(const QuestLogMission& mission, std::string_view iconKey) {
  bool isLocked = mission.RequiredLevel() && !mission.IsCompleted();
  // A locked mission is asked about under the prefix for completed ones, so an element with the
  // plain prefix has no effect on it.
  auto wished = GetViewElement(mission, isLocked ? SmallImageCompletedType : SmallImageType);
  std::string id = wished.value_or(GetDetailedIconId(mission, iconKey));
  // The suffix later makes the config return a faded look: a locked mini game without an icon key
  // becomes "Games_Completed". A locked onboarding step keeps its plain id unless a view element
  // has chosen the look.
  if (isLocked && (wished || !OnboardingStepOf(mission))) id += CompletedSuffix;
  return id;
}

// The order matters, as one mission can fit several rules: a mini game made from a merge template
// gets MERGE_GAME, not Games.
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
  // Unlike the ring, the padlock takes the category only if it is a known partner's; others get
  // Tovnik.
  return PartnerNames::IsValid(mission.MissionSpec.Category) ? mission.MissionSpec.Category : "Tovnik";
}

std::string GetFillId(const QuestLogMission& mission) {
  // Onboarding and merge game missions keep their own fill even if they require a level, so they
  // are set apart before "Locked" is considered.
  if (!OnboardingStepOf(mission) && !IsOfMergeGame(mission)) {
    if (mission.RequiredLevel() > 0) return "Locked";
    if (IsServiceLanding(mission)) return "GLINTRA";
  }
  return GetPadlockId(mission);
}

}  // namespace

// `value_or` gets an argument that is already computed, so the fallback rules run even when a view
// element wins, and have to cope with every mission. Only the small icon goes through `GetIconId`,
// which adds the suffix for fading.
MissionLookIds MissionLookIds::Of(const QuestLogMission& mission, std::string_view iconKey, LookSize size) {
  bool isSmall = size == LookSize::Small;
  return {
      .Icon = isSmall ? GetIconId(mission, iconKey)
                      : GetViewElement(mission, DetailedImageType).value_or(GetDetailedIconId(mission, iconKey)),
      .Fill = GetViewElement(mission, isSmall ? SmallFillType : DetailedFillType).value_or(GetFillId(mission)),
      .Progress = GetViewElement(mission, ProgressType).value_or(GetProgressId(mission)),
      .Padlock = GetViewElement(mission, PadlockType).value_or(GetPadlockId(mission)),
  };
}

std::set<std::string> MissionLookIds::All() {
  std::set<std::string> ids;
  // The lists share names such as PAGELUME, which is in all four; the set keeps each once.
  for (auto& looks : {ImageLooks, FillLooks, ProgressLooks, PadlockLooks}) {
    for (auto id : looks) ids.emplace(id);
  }
  return ids;
}

std::string GetAssetKey(const QuestLogMission& mission) {
  constexpr std::string_view Prefix = "Image_AssetKet_";
  for (auto& element : mission.MissionSpec.ClientParameters.ViewElements) {
    // The first element with the prefix wins: "Image_AssetKet_abc" gives "abc".
    if (element.starts_with(Prefix)) return element.substr(Prefix.size());
  }
  return "";
}

}  // namespace town::missions
