/*
 * Builds JSON answers for the seasonal endpoints and registers them with the fixture's servers.
 * Target makes one level with its reward and three mini-game levels, Landing wraps a list of such
 * levels, and AnswerLanding files the text under the season's own path. Times are whole seconds
 * from the game's Calendar, so they follow that clock.
 */
#pragma once

#include "engine/frame/Calendar.h"
#include "game/api/test/ApiFixture.h"

namespace legacy {

// A backend that has seasons.
struct SeasonalFixture : api::ApiFixture {
  static int64_t Now() {
    return std::chrono::floor<std::chrono::seconds>(The<Calendar>().UtcNow()).time_since_epoch().count();
  }

  // The coins go under "resources", while points and experience stay zero. Target(2, ...) thus
  // gives 200.
  static Json Reward(int coins) { return {{"actionPoints", {{"points", 0}}}, {"experience", 0}, {"resources", coins}}; }

  // Its levels suit all games.
  static Json Target(int id, std::string status) {
    Json config = {
        {"pointsAchievementConfigDto", {{"pointsAwarded", 10}}},
        {"stackConfigDto", {{"speed", {{"initial", 2.5}}}, {"extraBlocks", {{"BONUS", {{"firstSpawnMin", 3}}}}}}}};
    Json levels = Json::array();
    for (auto level : {"a", "b", "c"}) levels.push_back({{"businessId", level}, {"miniGameLevelConfig", config}});
    // The opening time is an hour ahead of Now(), whatever the status says.
    return {{"level", id},
            {"levelStatus", {{"status", std::move(status)}}},
            {"openingTimestamp", Now() + 3600},
            {"target", 50},
            {"loot", Reward(id * 100)},
            {"miniGameLevels", levels}};
  }

  static Json Landing(std::string game, int current, std::vector<Json> targets) {
    return {{"landingId", std::move(game)},
            {"currentLevel", current},
            {"currentTimestamp", Now()},
            {"levels", targets},
            {"eventRewardLootBundle", Reward(999)}};
  }

  void AnswerLanding(const std::string& season, const Json& landing, int status = 200) {
    Servers->Answer(fmt::format("seasonal-events/{}/landing", season), ToText(landing), status);
  }
};

}  // namespace legacy
