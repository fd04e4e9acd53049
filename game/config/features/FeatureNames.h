/*
 * Names the toggles and gives some of them a built-in value. The strings are keys, by which the
 * server's values and a developer's saved switches are found, so changing one cuts its toggle off
 * from both. The constants can be renamed freely, as only the code uses them.
 */
#pragma once

namespace config {

// clang-format off
namespace FeatureNames {
constexpr std::string_view ExternalCatalog                         = "external_catalog";
// Shows how the sources rank: built in as true, it becomes false when the server says false, and
// true again if a developer has saved true.
constexpr std::string_view CameraBlur                              = "camera_blur";
constexpr std::string_view CameraLut                               = "camera_lut";
// The `toggle-` prefix doesn't tell whether a toggle has a built-in value: this one has, and so do
// two more below.
constexpr std::string_view Daytime                                 = "toggle-daytime";
constexpr std::string_view MapItemsDataMock                        = "map_items_data_mock";
constexpr std::string_view EnableGlintraPointsBuyForNonGlintraUser = "enable_glintra_points_buy_for_non_glintra_user";
constexpr std::string_view TovnikOnboardingEnabled                 = "tovnik_onboarding_enabled";
constexpr std::string_view DistrictGeneration                      = "toggle-districts-generation";
constexpr std::string_view TilesNavmesh                            = "toggle-tiles-havmesh";
constexpr std::string_view Mining                                  = "toggle-mining";
constexpr std::string_view NewYearTree                             = "toggle-new-year-25";
constexpr std::string_view PigeonBanner                            = "toggle-pigeon-banner";
// Key and constant use different words here, so search for both when following this toggle.
constexpr std::string_view DailyMoments                            = "toggle-daily-achievements";
constexpr std::string_view DailyBanners                            = "toggle-daily-banners";
constexpr std::string_view BuildsMovingOnboarding                  = "toggle-builds-moving-onboarding";
constexpr std::string_view ChangeFeedbackToMessenger               = "toggle-feedback-to-messenger";
constexpr std::string_view LegacyTovnikStats                       = "toggle-legacy-tovnik-stats";
constexpr std::string_view River                                   = "toggle-river";
// The 2 belongs to the key. Without it the name would mean another toggle, with a value and a
// saved switch of its own.
constexpr std::string_view MergeSyncTime2                          = "toggle-merge-sync-time-2";
constexpr std::string_view MergeOrdersEmulation                    = "toggle-merge-orders-emulation-enabled";
// Independent of the banner's toggle: names are matched whole, so switching one leaves the other
// as it was.
constexpr std::string_view SnailGame                               = "toggle-snail";
constexpr std::string_view SnailBanner                             = "toggle-snail-banner";
}  // namespace FeatureNames
// clang-format on

// The toggles that have a value before the server has said anything. All others are off until then.
constexpr std::pair<std::string_view, bool> InternalFeatures[] = {
    {FeatureNames::ExternalCatalog, true},
    {FeatureNames::CameraBlur, true},
    {FeatureNames::CameraLut, true},
    {FeatureNames::Daytime, false},
    {FeatureNames::MapItemsDataMock, false},
    {FeatureNames::EnableGlintraPointsBuyForNonGlintraUser, true},
    {FeatureNames::TovnikOnboardingEnabled, false},
    {FeatureNames::DistrictGeneration, false},
    {FeatureNames::TilesNavmesh, false},
};

}  // namespace config
