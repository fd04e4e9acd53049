/*
 * Checks over the routes that the buildings' rewards can be claimed once in a period, and that
 * claiming again does no harm.
 */
#include "standins/backend/test/TestBackend.h"

namespace standins::backend {

using namespace std::chrono_literals;

TEST(BackendBuildingMining, GivesWhatItPromisesOnceInEightHoursHoweverOftenItIsClaimed) {
  TestBackend backend("settler");
  Json available = backend.Get("v1/mining/available");
  ASSERT_GT(available.size(), 10u);
  std::set<int64_t> metaIds;
  for (auto& mine : available) {
    EXPECT_TRUE(metaIds.insert(mine["immovableMetaId"].get<int64_t>()).second)
        << "One star for all buildings of a kind";
    bool hasCoins = mine["lootBundle"]["resources"] > 0, hasExperience = mine["lootBundle"]["experience"] > 0;
    // As both are booleans, this asks for exactly one of them: coins or experience, not both and
    // not neither.
    EXPECT_NE(hasCoins, hasExperience);
  }

  int coins = backend.State()["Wallet"]["Coins"];
  // The last id belongs to no building, and the claim must pass over it without failing.
  Json claim = {{"miningIds", {available[0]["id"], available[1]["id"], 123456789}}};
  for (int i : {0, 1}) {
    // The second round claims the same ids again and must report the same total, so it adds
    // nothing.
    coins += i == 0 ? int(available[0]["lootBundle"]["resources"]) + int(available[1]["lootBundle"]["resources"]) : 0;
    Json state = backend.Post("v1/mining/claim-batch", claim)["glaringUserState"];
    EXPECT_EQ(state["resources"]["resourcesAmount"], coins);
    EXPECT_GT(state["currentLevel"]["progress"]["counter"]["target"], 0);
  }
  EXPECT_EQ(backend.Get("v1/mining/available").size(), available.size() - 2);
  EXPECT_TRUE(backend.Post("v1/mining/available", claim).empty());
  backend.Now += 8h;
  EXPECT_EQ(backend.Post("v1/mining/available", claim).size(), 2u);
}

}  // namespace standins::backend
