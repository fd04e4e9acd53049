#pragma once

#include "game/town/ui/routing/RouteState.h"

// The ids under which the town's widgets are routed.
namespace town::UiWidgetIds {

inline constexpr auto Backplate = "Backplate";
inline constexpr auto Background = "Background";
inline constexpr auto BackButton = "BackButton";
inline constexpr auto ShopDashboard = "ShopDashboard";
inline constexpr auto ShopCategories = "ShopCategories";
inline constexpr auto ShopCards = "ShopCards";
inline constexpr auto GlintraPointsPayment = "GlintraPointsPayment";
inline constexpr auto Missions = "Missions";
inline constexpr auto MissionsDetails = "MissionsDetails";
inline constexpr auto RewardInfo = "RewardInfo";
inline constexpr auto Promocodes = "Promocodes";
inline constexpr auto Dialogue = "Dialogue";
inline constexpr auto Pigeon = "Pigeon";
inline constexpr auto PigeonOnboarding = "PigeonOnboarding";
inline constexpr auto PigeonBanner = "PigeonBanner";
inline constexpr auto UserProfile = "UserProfile";
inline constexpr auto RewardObtain = "RewardObtain";
inline constexpr auto MiniGamesScreen = "MiniGamesScreen";
inline constexpr auto PlayMiniGameDialogue = "PlayMiniGameDialogue";
inline constexpr auto NoEnergyDialogue = "NoEnergyDialogue";
inline constexpr auto Match3LevelsCompleteDialogue = "Match3LevelsCompleteDialogue";
inline constexpr auto MapEditing = "MapEditing";
inline constexpr auto MapItem = "MapItem";
inline constexpr auto Resources = "Resources";
inline constexpr auto Mining = "Mining";
inline constexpr auto MiningInfo = "MiningInfo";
inline constexpr auto HudMain = "HudMain";
inline constexpr auto HudDaily = "HudDaily";
inline constexpr auto HudMiniGames = "HudMiniGames";
inline constexpr auto HudMissions = "HudMissions";
inline constexpr auto HudMoments = "HudMoments";
inline constexpr auto HudPromocodes = "HudPromocodes";
inline constexpr auto HudShop = "HudShop";
inline constexpr auto HudUserProfile = "HudUserProfile";
inline constexpr auto HudGlintraPlaque = "HudGlintraPlaque";
inline constexpr auto HudEnergy = "HudEnergy";
inline constexpr auto HudUniversal = "HudUniversal";
inline constexpr auto OnboardingView = "OnboardingView";
inline constexpr auto OnboardingBuildsMovingView = "OnboardingBuildsMovingView";
inline constexpr auto OnboardingSnail = "OnboardingSnail";
inline constexpr auto LegacyTovnikWebView = "LegacyTovnikWebView";
inline constexpr auto MiniGameWipeInfo = "MiniGameWipeInfo";
inline constexpr auto MiniGameMatch3WipeConfirm = "MiniGameMatch3WipeConfirm";
inline constexpr auto MiniGameMergeWipeConfirm = "MiniGameMergeWipeConfirm";
inline constexpr auto MiniGameWipeSuccess = "MiniGameWipeSuccess";
inline constexpr auto DistrictProgress = "DistrictProgress";
inline constexpr auto ClickCatcher = "ClickCatcher";
inline constexpr auto CustomScreen = "CustomScreen";

// How the widgets are stacked, from the bottom up. Those that it doesn't name lie below all of these.
std::span<const char* const> SortOrder();
// All that makes up the HUD.
WidgetIds HudWidgets();
// What analytics call a state: its first widget that is a screen, or else its last one.
std::string GetScreenName(const RouteStateEvent& event);

}  // namespace town::UiWidgetIds

// The buttons that the white list and the onboarding know by name.
namespace town::UiButtonsIds {

inline constexpr auto HudDaily = "HudDaily";
inline constexpr auto HudMiniGames = "HudMiniGames";
inline constexpr auto HudMissions = "HudMissions";
inline constexpr auto HudMoments = "HudMoments";
inline constexpr auto HudPromocodes = "HudPromocodes";
inline constexpr auto HudShop = "HudShop";
inline constexpr auto HudUserProfile = "HudUserProfile";
inline constexpr auto UserProfileClaimReward = "UserProfileClaimReward";

}  // namespace town::UiButtonsIds
