#pragma once

#include "game/network/endpoints/TovnikOnboarding.h"
#include "game/town/missions/records/QuestLog.h"

namespace town::missions {

enum class ClickType : uint8_t { None, ClaimReward, ServiceApp, Shop, Games, AboutGlintra };
BOOST_DESCRIBE_ENUM(ClickType, None, ClaimReward, ServiceApp, Shop, Games, AboutGlintra)

// What the button of a card asks for.
struct ClickParams {
  missions::ClickType ClickType = missions::ClickType::None;
  int64_t MissionId = 0;
  std::string Link, SpecId, Category;
};

struct QuestButton {
  // "ClaimReward", "Shop" and so on, or the category of a partner.
  std::string LookId;
  ClickParams Click;
  // Without one, there is no button.
  std::string TextKey;
};

using StepsDependencies = network::TovnikOnboarding::StepsDependencies;

QuestButton GetMissionsDetailsButton(const QuestLogMission& mission, const std::optional<StepsDependencies>& steps);

// Empty for a button that has no text of its own.
std::string GetQuestButtonText(std::string_view buttonId, std::string_view category);

}  // namespace town::missions
