#pragma once

#include "game/minigames/match3/board/HapticType.h"
#include "game/minigames/match3/town/Match3BackendLogic.h"

namespace analytics {
class IReportAnalytics;
class ITallyxAnalytics;
}  // namespace analytics
namespace content {
class KeyedAssetLoader;
}

namespace match3 {

struct EndScreenConfig;

// What the levels of one visit have of the world outside.
struct GameContext {
  Ref<Match3BackendLogic> Backend;
  Ref<content::KeyedAssetLoader> AssetLoader;
  Ref<match3::EndScreenConfig> EndScreenConfig;
  Ref<analytics::IReportAnalytics> Analytics;
  Ref<analytics::ITallyxAnalytics> TallyxAnalytics;
  std::function<void(HapticType)> PlayHaptic;
  // The player plays on, or goes back to the town.
  std::function<void()> GameEnded, Quit;
};

}  // namespace match3
