#pragma once

#include "game/api/test/ApiFixture.h"
#include "game/legacy/districts/DistrictMining.h"

namespace legacy {

// A backend that tells of regions and their rewards, and the game that asks it.
struct DistrictsFixture : api::ApiFixture {
  // What the backend says from now on: the regions with the status of their rewards, which may be none. These end in
  // four hours by the server's clock, which is a day ahead.
  void Tell(const std::vector<std::pair<std::string, std::string>>& statuses);
  void Update();
  // "CENTER! SOUTH. EAST? " for a reward that waits, one that was claimed, and none.
  std::string Statuses() const;

  Json StatsOf(const std::string& region, int decors, float progress) const;

  // Of the rewards, which stand at 0.5.
  std::vector<float> Cutoffs{0, 0.3f, 0.7f, 1};
  Ref<Command<api::RewardData>> Claimed = New<Command<api::RewardData>>();
  Ref<DistrictMining> Mining = AddTo(Game, New<DistrictMining>(Claimed));
};

}  // namespace legacy
