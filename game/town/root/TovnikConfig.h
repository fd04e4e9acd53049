#pragma once

#include "engine/assets/AssetReference.h"
#include "engine/data/Fields.h"
#include "game/town/startup/StartupConfig.h"

namespace config {
struct PerformanceConfig;
}

namespace match3 {
class LevelsListConfig;
}

namespace town {

struct BackplateConfig;
struct CameraConfig;
struct InputConfig;
struct PostProcessConfig;
struct UserInterfaceConfig;

struct DailyConfig;
struct HudConfig;
struct RewardFxConfig;
struct RewardsConfig;
namespace attractions {
struct BubblesConfig;
struct MiningConfig;
}  // namespace attractions
namespace dialogues {
struct DialoguesConfig;
}
namespace minigames {
struct MiniGamesConfig;
struct WipeConfig;
}  // namespace minigames
namespace missions {
struct MissionsConfig;
}
namespace onboarding {
struct OnboardingConfig;
}
namespace promocodes {
struct PromocodesConfig;
}
namespace shop {
struct ShopConfig;
}

struct SoundsConfig;

// All that the town is set up with: `assets/config/TovnikConfig.json`. A feature's settings are a record of its own,
// with a file in `assets/config/town/`. Here they are only named, so a change to one concerns nobody else.
struct TovnikConfig final : Object {
  // The picture.
  std::string QualityAssetName;
  Ref<config::PerformanceConfig> PerformanceConfig;
  Ref<town::PostProcessConfig> PostProcessConfig;

  // The interface.
  Ref<town::UserInterfaceConfig> UserInterfaceConfig;
  Ref<town::BackplateConfig> BackplateConfig;

  // Arriving and looking around.
  town::StartupConfig StartupConfig;
  Ref<town::CameraConfig> CameraConfig;
  Ref<town::InputConfig> InputConfig;
  Ref<town::SoundsConfig> SoundsConfig;

  // What the player has and gains.
  Ref<town::HudConfig> HudConfig;
  Ref<town::RewardsConfig> RewardsConfig;
  Ref<town::RewardFxConfig> RewardFxConfig;
  Ref<town::DailyConfig> DailyConfig;

  // All that is built.
  Ref<shop::ShopConfig> ShopConfig;

  // The way to the minigames.
  Ref<minigames::MiniGamesConfig> MiniGamesConfig;
  Ref<minigames::WipeConfig> WipeConfig;

  // The sheets that come once.
  Ref<onboarding::OnboardingConfig> OnboardingConfig, OnboardingBuildsMovingConfig, OnboardingSnailConfig;

  // Loaded in a step of their own, into `TownAssets`.
  AssetReference<missions::MissionsConfig> MissionsConfig;
  AssetReference<promocodes::PromocodesConfig> PromocodesConfig;
  AssetReference<attractions::BubblesConfig> BubblesConfig;
  AssetReference<attractions::MiningConfig> MiningConfig;
  AssetReference<dialogues::DialoguesConfig> DialoguesConfig;
  AssetReference<match3::LevelsListConfig> Match3LevelsData;

  void Fields(engine::Fields& f);
};

}  // namespace town
