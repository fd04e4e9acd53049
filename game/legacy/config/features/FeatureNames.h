#pragma once

namespace legacy {

// The toggles that the older town knows. All are off while the server doesn't name them, but for the mines.
// clang-format off
namespace FeatureNames {
constexpr std::string_view SpringFlowers                = "toggle-spring-flowers";
constexpr std::string_view SpringLut                    = "toggle-spring-lut";
constexpr std::string_view ShuffleMode                  = "toggle-transfer-immovables";
constexpr std::string_view RemoteContentVersion         = "toggle-remote-content-version";
constexpr std::string_view MapRegionSouth2              = "toggle-map-south-2";
constexpr std::string_view Mining                       = "toggle-mining";
constexpr std::string_view Terminals                    = "toggle-terminals";
constexpr std::string_view ShowSeasonalEvents           = "seasonal-feature-toggle";
constexpr std::string_view UserCollections              = "toggle-user-collections";
constexpr std::string_view MergeGame                    = "toggle-merge-game";
constexpr std::string_view NewYearSnowFx                = "toggle-new-year-snow";
constexpr std::string_view NewYearSnowMap               = "toggle-new-year-snow-map";
constexpr std::string_view SnowManHide                  = "toggle-snow-man-hide";
constexpr std::string_view PondShow                     = "toggle-pond-show";
constexpr std::string_view SpringFlowers2Show           = "toggle-spring-flowers-2-show";
constexpr std::string_view PromoCodes                   = "toggle-promocodes";
constexpr std::string_view DailyAchievements            = "toggle-daily-achievements";
constexpr std::string_view Pigeon                       = "toggle-pigeon";
constexpr std::string_view ToggleNetworkSyncTime2       = "toggle-merge-sync-time-2";
constexpr std::string_view ToggleOrdersEmulationEnabled = "toggle-merge-orders-emulation-enabled";
constexpr std::string_view Airplane                     = "toggle-airplane";
constexpr std::string_view DailyWebView                 = "toggle-ab-daily-webview";
constexpr std::string_view TovnikRewardBubbles          = "tovnik-reward-bubbles";
constexpr std::string_view GetExcCharCatalog            = "toggle-get-exc-char-catalog";
constexpr std::string_view Squirrel                     = "toggle-squirel";
constexpr std::string_view UniversalEvent               = "toggle-universal-event";

constexpr std::array Known = {
    SpringFlowers, SpringLut, ShuffleMode, RemoteContentVersion, MapRegionSouth2, Mining, Terminals,
    ShowSeasonalEvents, UserCollections, MergeGame, NewYearSnowFx, NewYearSnowMap, SnowManHide, PondShow,
    SpringFlowers2Show, PromoCodes, DailyAchievements, Pigeon, ToggleNetworkSyncTime2, ToggleOrdersEmulationEnabled,
    Airplane, DailyWebView, TovnikRewardBubbles, GetExcCharCatalog, Squirrel, UniversalEvent};

// Asked for, but none of the above: it counts only once the server has told of it again for a player.
constexpr std::string_view RepeatedNativePlaqueRefresh  = "toggle-repeated-native-plaque-refresh";
// The same holds for that of the developers' town, which is the present game's.
constexpr std::string_view DevelopersTown               = "map_items_data_mock";
}  // namespace FeatureNames
// clang-format on

}  // namespace legacy
