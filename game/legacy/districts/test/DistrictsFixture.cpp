/*
 * Makes up the backend's answer about mining and lets DistrictMining fetch it. Tell only changes
 * what the backend will say, so a test calls Update afterwards for the game to learn of it.
 */
#include "game/legacy/districts/test/DistrictsFixture.h"

#include "engine/frame/Calendar.h"

namespace legacy {

using namespace std::chrono_literals;

namespace {

int64_t SecondsOf(DateTime time) { return std::chrono::floor<std::chrono::seconds>(time.time_since_epoch()).count(); }

}  // namespace

Json DistrictsFixture::StatsOf(const std::string& region, int decors, float progress) const {
  // Only the tovnik numbers vary; the maxima stay at 8, 4 and 3.
  return {{"regionName", region},
          {"currentStats", {{"tovnikDecorAmount", decors}, {"serviceDecorAmount", 0}, {"exclusiveDecorAmount", 0}}},
          {"maxStats", {{"tovnikDecorAmount", 8}, {"serviceDecorAmount", 4}, {"exclusiveDecorAmount", 3}}},
          {"currentProgress", {{"tovnikProgress", progress}, {"serviceProgress", 0}, {"glintraProgress", 0}}},
          {"rewardCutoffs", Cutoffs}};
}

void DistrictsFixture::Tell(const std::vector<std::pair<std::string, std::string>>& statuses) {
  Json regions = Json::array();
  // With the server a day ahead, a reward that has 4 hours left ends 28 hours from now by the
  // game's own clock.
  DateTime now = The<Calendar>().UtcNow() + 24h;
  for (auto& [region, status] : statuses) {
    Json mining = {{"userRegionStats", StatsOf(region, 3, 0.5f)}};
    // An empty status leaves the reward out altogether, which Statuses shows as "?".
    if (!status.empty()) {
      mining["availableMining"] = {
          {"availabilityEnd", SecondsOf(now + 4h)},
          {"status", status},
          {"miningRewardProgress", 0.5},
          {"regionLoot",
           {{"experience", 12}, {"resources", 38}, {"actionPoints", {{"points", 0}}}, {"match3Items", {"BRUSH"}}}}};
    }
    regions.push_back(mining);
  }
  Servers->Answer("v2/mining", ToText({{"currentTime", SecondsOf(now)}, {"regionsMining", regions}}));
}

void DistrictsFixture::Update() {
  Mining->UpdateAll();
  // Gives the answer a moment to arrive.
  Game.Run(0.1f);
}

std::string DistrictsFixture::Statuses() const {
  std::string text;
  for (auto& [id, stats] : Mining->Stats()) {
    text += fmt::format("{}{} ", id, stats.Reward ? (stats.HasRewardToClaim() ? "!" : ".") : "?");
  }
  return text;
}

}  // namespace legacy
