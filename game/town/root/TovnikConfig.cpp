/*
 * Registers the town's config record and binds its members to field names equal to their own. A
 * new member has to be listed here as well, or it keeps its default.
 */
#include "game/town/root/TovnikConfig.h"

#include "engine/scene/Register.h"

namespace town {

RECORD(TovnikConfig)

void TovnikConfig::Fields(engine::Fields& f) {
  f("QualityAssetName", QualityAssetName);
  f("PerformanceConfig", PerformanceConfig);
  f("PostProcessConfig", PostProcessConfig);

  f("UserInterfaceConfig", UserInterfaceConfig);
  f("BackplateConfig", BackplateConfig);

  f("StartupConfig", StartupConfig);
  f("CameraConfig", CameraConfig);
  f("InputConfig", InputConfig);
  f("SoundsConfig", SoundsConfig);

  f("ShopConfig", ShopConfig);

  f("HudConfig", HudConfig);
  f("RewardsConfig", RewardsConfig);
  f("RewardFxConfig", RewardFxConfig);
  f("DailyConfig", DailyConfig);

  f("MiniGamesConfig", MiniGamesConfig);
  f("WipeConfig", WipeConfig);

  f("OnboardingConfig", OnboardingConfig);
  f("OnboardingBuildsMovingConfig", OnboardingBuildsMovingConfig);
  f("OnboardingSnailConfig", OnboardingSnailConfig);
  // From here on the fields are asset references: they name an asset without loading it.
  // TovnikSceneLogic::LoadConfigAssets loads them into TownAssets, so a new one needs a line there
  // too.
  f("MissionsConfig", MissionsConfig);
  f("PromocodesConfig", PromocodesConfig);
  f("BubblesConfig", BubblesConfig);
  f("MiningConfig", MiningConfig);
  f("DialoguesConfig", DialoguesConfig);
  f("Match3LevelsData", Match3LevelsData);
}

}  // namespace town
