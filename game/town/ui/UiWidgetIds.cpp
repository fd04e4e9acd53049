/*
 * Keeps two hand-written lists of widget ids, one to name screens and one to stack widgets, with
 * the lookups over them. Neither list is derived from the other, so a new screen has to be entered
 * in both.
 */
#include "game/town/ui/UiWidgetIds.h"

namespace town::UiWidgetIds {

namespace {

// clang-format off
constexpr std::array Screens{
    "ShopDashboard", "ShopCategories", "ShopCards", "GlintraPointsPayment", "Missions", "MissionsDetails",
    "MiniGamesScreen", "Promocodes", "Dialogue", "Pigeon", "CustomScreen", "UserProfile", "RewardObtain", "RewardInfo",
    "Mining", "MiningInfo", "OnboardingView", "OnboardingBuildsMovingView", "HudMain",
    "PlayMiniGameDialogue", "NoEnergyDialogue"};

constexpr std::array BottomToTop{
    "DistrictProgress", "Backplate", "Background", "MapEditing", "MapItem",
    "ShopDashboard", "ShopCategories", "ShopCards", "GlintraPointsPayment",
    "Missions", "MissionsDetails", "MiniGamesScreen",
    "Promocodes", "Pigeon", "UserProfile", "RewardObtain", "Mining", "RewardInfo",
    "OnboardingView", "OnboardingBuildsMovingView", "OnboardingSnail",
    "Resources", "BackButton", "HudMain", "HudEnergy",
    "PlayMiniGameDialogue", "NoEnergyDialogue", "Match3LevelsCompleteDialogue",
    "MiniGameWipeInfo", "MiniGameMatch3WipeConfirm", "MiniGameMergeWipeConfirm", "MiniGameWipeSuccess",
    "PigeonOnboarding", "PigeonBanner", "Dialogue", "CustomScreen", "MiningInfo",
    "ClickCatcher"};
// clang-format on

}  // namespace

std::span<const char* const> SortOrder() { return BottomToTop; }

bool HasPlace(const std::string& id) {
  // A `std::string` on one side makes this compare the text, not the pointers of the literals.
  return std::ranges::count(BottomToTop, id) > 0 || std::ranges::count(HudWidgets(), id) > 0;
}

WidgetIds HudWidgets() {
  return {HudMain,       HudShop,        HudDaily,         HudMiniGames, HudMissions, HudMoments,
          HudPromocodes, HudUserProfile, HudGlintraPlaque, HudUniversal, Resources};
}

std::string GetScreenName(const RouteStateEvent& event) {
  // The order within the state decides, not that of the list: of Backplate, HudMain and Missions
  // the answer is HudMain.
  for (auto& id : event.Widgets) {
    if (std::ranges::any_of(Screens, [&](auto screen) { return id == screen; })) return id;
  }
  // An empty state has no last widget to take, so its name is empty.
  return event.Widgets.empty() ? "" : event.Widgets.back();
}

}  // namespace town::UiWidgetIds
