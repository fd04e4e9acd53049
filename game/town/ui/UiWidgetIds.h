#pragma once

#include "game/town/ui/routing/RouteState.h"

// The ids under which the town's widgets are routed. Here are those that all screens share; the others stand with their
// screens: `MissionsEntity.h` adds `Missions` to this namespace.
namespace town::UiWidgetIds {

inline constexpr auto Backplate = "Backplate";
inline constexpr auto Background = "Background";
inline constexpr auto BackButton = "BackButton";
inline constexpr auto Resources = "Resources";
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
inline constexpr auto ClickCatcher = "ClickCatcher";

// How the widgets are stacked, from the bottom up. A new screen needs its place in there, or it lies below all others.
std::span<const char* const> SortOrder();
// Whether it has one, there or in the layout of the HUD.
bool HasPlace(const std::string& id);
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
