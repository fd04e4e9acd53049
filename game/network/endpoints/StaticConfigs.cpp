/*
 * Ties the members of the smaller static configs to the keys of their files. Each `Fields` hands
 * `f` a key together with the member it fills, and a member whose key is absent stays at its
 * default. Letter case does not matter when JSON is read, so keys such as `repeats` and
 * `TargetPositionX` can follow different styles.
 */
#include "game/network/endpoints/StaticConfigs.h"

namespace network {

void TovnikDecorOffsetsConfig::Fields(engine::Fields& f) {
  // A file without this key gives 0, whereas `GetDefault`, which stands in for a missing file,
  // gives 0.23.
  f("defaultOffset", DefaultOffset);
  f("customOffsets", CustomOffsets);
}

void TovnikShopItemIdsConfig::Fields(engine::Fields& f) { f("onboardingRegionShopItemId", OnboardingRegionShopItemId); }

void TovnikStartZoomConfig::Fields(engine::Fields& f) {
  f("TargetPositionX", TargetPositionX);
  f("TargetPositionY", TargetPositionY);
  f("TargetPositionZ", TargetPositionZ);
  f("ZoomDurationSec", ZoomDurationSec);
  f("StartDistance", StartDistance);
  f("EndDistance", EndDistance);
}

void GlintraPlaqueRefreshConfig::Fields(engine::Fields& f) {
  f("repeats", Repeats);
  f("periodS", PeriodS);
}

void NewYearTreeConfig::Fields(engine::Fields& f) {
  f("ShowBubbleTime", ShowBubbleTime);
  f("MinTapCount", MinTapCount);
  f("MaxTapCount", MaxTapCount);
  f("PinataId", PinataId);
  f("Words", Words);
}

void PigeonConfig::Fields(engine::Fields& f) {
  f("RequiredPlayerLevel", RequiredPlayerLevel);
  f("PigeonRootName", PigeonRootName);
  f("PinataId", PinataId);
  f("PigeonURL", PigeonURL);
  f("ToggleName", ToggleName);
  // Position, collider size and collider offset are flat in the file, with one key for each axis
  // rather than a nested object.
  f("PigeonViewPositionX", PigeonViewPositionX);
  f("PigeonViewPositionY", PigeonViewPositionY);
  f("PigeonViewPositionZ", PigeonViewPositionZ);
  f("PigeonViewColliderSizeX", PigeonViewColliderSizeX);
  f("PigeonViewColliderSizeY", PigeonViewColliderSizeY);
  f("PigeonViewColliderSizeZ", PigeonViewColliderSizeZ);
  f("PigeonViewColliderOffsetX", PigeonViewColliderOffsetX);
  f("PigeonViewColliderOffsetY", PigeonViewColliderOffsetY);
  f("PigeonViewColliderOffsetZ", PigeonViewColliderOffsetZ);
  f("BannerViewKey", BannerViewKey);
  f("BannerViewDeeplink", BannerViewDeeplink);
  f("BannerDeeplink", BannerDeeplink);
}

}  // namespace network
