#pragma once

#include "engine/data/Fields.h"
#include "game/network/endpoints/TovnikOnboarding.h"
#include "game/network/endpoints/TovnikUrlsConfig.h"

namespace network {

// The records of the static files on the content server. The two large ones have headers of their own.

// The offsets with which decors are placed: one for most, and those of the others by their keys.
struct TovnikDecorOffsetsConfig {
  // For when there is no file.
  static TovnikDecorOffsetsConfig GetDefault() { return {.DefaultOffset = 0.23f}; }

  float DefaultOffset = 0;
  tsl::ordered_map<std::string, float> CustomOffsets;

  void Fields(engine::Fields& f);
};

struct TovnikShopItemIdsConfig {
  int64_t OnboardingRegionShopItemId = 0;

  void Fields(engine::Fields& f);
};

// How the camera flies in when the town opens.
struct TovnikStartZoomConfig {
  float TargetPositionX = 0;
  float TargetPositionY = 0;
  float TargetPositionZ = 0;
  float ZoomDurationSec = 0;
  float StartDistance = 0;
  float EndDistance = 0;

  void Fields(engine::Fields& f);
};

// How often the plaque of Glintra points is refreshed, and how many seconds lie between.
struct GlintraPlaqueRefreshConfig {
  int Repeats = 0;
  int PeriodS = 0;

  void Fields(engine::Fields& f);
};

struct NewYearTreeConfig {
  int ShowBubbleTime = 0;
  int MinTapCount = 0;
  int MaxTapCount = 0;
  std::string PinataId;
  std::vector<std::string> Words;

  void Fields(engine::Fields& f);
};

struct PigeonConfig {
  int RequiredPlayerLevel = 0;
  std::string PigeonRootName;
  std::string PinataId;
  std::string PigeonURL;
  std::string ToggleName;
  float PigeonViewPositionX = 0;
  float PigeonViewPositionY = 0;
  float PigeonViewPositionZ = 0;
  float PigeonViewColliderSizeX = 0;
  float PigeonViewColliderSizeY = 0;
  float PigeonViewColliderSizeZ = 0;
  float PigeonViewColliderOffsetX = 0;
  float PigeonViewColliderOffsetY = 0;
  float PigeonViewColliderOffsetZ = 0;
  std::string BannerViewKey;
  std::string BannerViewDeeplink;
  std::string BannerDeeplink;

  void Fields(engine::Fields& f);
};

}  // namespace network
