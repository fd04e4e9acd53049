/*
 * Decides how a mission's button looks, what it says and what a click on it asks for.
 * GetMissionsDetailsButton first rules out missions that get no button, then derives an id that
 * picks the look and the text, while the click type is worked out separately. The three helpers
 * settle a completed mission before they look at anything else.
 */
#include "game/town/missions/logic/QuestButtons.h"

#include "game/town/missions/records/PartnerNames.h"

namespace town::missions {

namespace {

ClickType ClickTypeOf(const QuestLogMission& mission) {
  if (mission.IsCompleted()) return ClickType::ClaimReward;
  if (mission.MissionType == "MINI_GAME") return ClickType::Games;
  if (mission.MissionType == "TOVNIK_LEVEL") return ClickType::AboutGlintra;
  // A DisplayMetaId of 0 still counts as an item; a negative one does not.
  bool showsItem = mission.OpeningMeta && mission.OpeningMeta->DisplayMetaId >= 0;
  return showsItem || mission.MissionSpec.Category == GlintraCategory ? ClickType::Shop : ClickType::ServiceApp;
}

std::string ButtonIdOf(const QuestLogMission& mission, const StepsDependencies& steps) {
  if (mission.IsCompleted()) return "ClaimReward";
  auto& spec = mission.MissionSpec;
  // An empty id is kept out of these comparisons, because it would equal a step id that is empty
  // too.
  if (!spec.SpecBusinessId.empty()) {
    if (spec.SpecBusinessId == steps.MissionBusinessId) return "OnboardMissions";
    if (spec.SpecBusinessId == steps.MissionBirdsBusinessId) return "OnboardBirdsMissions";
    if (spec.SpecBusinessId == steps.MissionFishBusinessId) return "OnboardFishMissions";
  }
  auto& wishes = spec.ClientParameters;
  bool isCustom = !wishes.ButtonLink.empty() || wishes.Button != ButtonState::NONE || !wishes.ButtonKey.empty();
  // This changes look and text alone: the click still comes from ClickTypeOf, which gives Shop for
  // this category unless the MissionType decides first.
  if (isCustom && spec.Category == GlintraCategory) return "AboutGlintra";
  return std::string(NameOf(ClickTypeOf(mission)));
}

std::string GetMissionButtonLink(const QuestLogMission& mission) {
  if (mission.IsCompleted()) return "";
  auto& link = mission.MissionSpec.ClientParameters.ButtonLink;
  return link.empty() ? mission.MissionTexts.ExternalServiceLink.Link : link;
}

}  // namespace

QuestButton GetMissionsDetailsButton(const QuestLogMission& mission, const std::optional<StepsDependencies>& steps) {
  auto& spec = mission.MissionSpec;
  auto& wishes = spec.ClientParameters;
  bool isCompleted = mission.IsCompleted();
  if (isCompleted && !mission.IsClaimable()) return {};
  // Until it is completed, such a mission looks like "Shop" but its click is None, and an INACTIVE
  // wish is not considered.
  if (mission.HasViewElement(OnboardingMissionMarker)) {
    auto id = isCompleted ? "ClaimReward" : "Shop";
    return {id, {isCompleted ? ClickType::ClaimReward : ClickType::None, mission.Id}, GetQuestButtonText(id, "")};
  }
  if (!isCompleted && wishes.Button == ButtonState::INACTIVE) return {};

  std::string id = ButtonIdOf(mission, steps.value_or(StepsDependencies()));
  // The text is looked up by id and not by LookId, since a partner's app text is found only under
  // "ServiceApp".
  return {
      .LookId = id == "ServiceApp" ? spec.Category : id,
      .Click = {ClickTypeOf(mission), mission.Id, GetMissionButtonLink(mission), spec.SpecBusinessId, spec.Category},
      .TextKey = isCompleted || wishes.ButtonKey.empty() ? GetQuestButtonText(id, spec.Category) : wishes.ButtonKey,
  };
}

std::string GetQuestButtonText(std::string_view buttonId, std::string_view category) {
  constexpr std::pair<std::string_view, const char*> ButtonIdToText[] = {
      {"ServiceList", "{@ui_quests_open_services}"},
      {"UserMenu", "{@ui_quests_open_user_menu}"},
      {"ClaimReward", "{@ui_quests_claim_reward}"},
      {"Games", "{@ui_quests_open_minigames}"},
      {"Shop", "{@ui_quests_open_shop}"},
      {"AboutGlintra", "{@ui_quests_open_glintra}"},
  };
  if (auto* partner = PartnerNames::Find(category)) {
    if (buttonId == "ServiceApp") return partner->AppKey();
    if (buttonId == "ServiceBuilding") return partner->BuildingKey();
  }
  for (auto [id, text] : ButtonIdToText) {
    if (id == buttonId) return text;
  }
  // Ids such as "OnboardMissions" end here, so their text has to come from ButtonKey.
  return "";
}

}  // namespace town::missions
