/*
 * Builds the analytics events of a reset, so that the sheets only name the step and the game.
 */
#pragma once

#include "engine/streams/Property.h"
#include "game/analytics/named/AnalyticsEvents.h"
#include "game/analytics/named/Extensions.h"

namespace town::minigames {

enum class WipedGame : uint8_t { Match3, Merge };

// Reports the steps of a reset.
struct WipeAnalyticsLogic {
  void ResetGameLandingShown(bool isMatch3Available, bool isMergeAvailable) const {
    analytics::Send(*Analytics, analytics::AnalyticsEvents::reset_game_landing_shown,
                    {{"match3_reset_available", isMatch3Available}, {"merge2_reset_available", isMergeAvailable}});
  }
  // The level is that of match-three, for either game.
  void Send(analytics::AnalyticsEvents step, WipedGame game) const {
    // At match-three level 14 a merge step carries the name merge2 and the level 14.
    analytics::Send(*Analytics, step,
                    {{"name", game == WipedGame::Match3 ? "match3" : "merge2"}, {"level", Match3Lvl->Value()}});
  }

  // Filled by position in `WipeEntity`, so the order of these two matters.
  Ref<analytics::IReportAnalytics> Analytics;
  Ref<ReadOnlyProperty<int>> Match3Lvl;
};

}  // namespace town::minigames
