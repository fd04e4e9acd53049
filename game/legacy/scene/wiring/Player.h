/*
 * Holds what the features share about the player, and declares the steps that fill and follow it.
 */
#pragma once

#include "game/api/player/Coins.h"
#include "game/api/player/UserProgress.h"
#include "game/core/entity/Topic.h"

namespace legacy::wiring {

class RegionMap;

struct SharedPlayer : Topic {
  Ref<api::UserProgress> Progress = Share();
  Ref<api::Coins> Coins = Share();
  // FollowSubscription sets this when the points arrive, so it says nothing sure before then.
  Ref<Property<bool>> HasGlintraSubscription = Share();
  Ref<Command<>> AllUserRewardsClaimed = Share();
};

void FollowLevel(RegionMap& map);
void FollowSubscription(RegionMap& map);
void AddProgress(RegionMap& map);
// The host shows the points.
void AddPlaqueRefresh(RegionMap& map);

}  // namespace legacy::wiring
