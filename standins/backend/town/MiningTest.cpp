/*
 * Checks the rewards of districts over the routes: their sum, the end of the period to the second,
 * and the cases in which nothing is given.
 */
#include "standins/backend/test/TestBackend.h"

namespace standins::backend {

using namespace std::chrono_literals;

TEST(BackendMining, GivesWhatItsReachedTiersPromiseOnceUntilNineInTheEvening) {
  TestBackend backend("mayor");
  auto centre = "v1/district/1/mining";
  int level = backend.Get(centre)["districtConstructionLevel"], promised = 0, reached = 0;
  for (auto& tier : backend.Get(centre + std::string("/possible-rewards"))) {
    if (tier["districtConstructionLevel"] > level) continue;
    promised += int(tier["possibleRewards"][0]["actionPoints"]);
    ++reached;
  }
  // With fewer tiers the sum would hardly show that rewards are added up.
  ASSERT_GT(reached, 2);
  Json loot = backend.Post(centre);
  EXPECT_EQ(loot["actionPoints"]["points"], promised);
  EXPECT_EQ(loot["currencies"][0]["value"], 80);

  // The clock starts at midnight, so this is the last second of the period.
  backend.Now += 21h - 1s;
  // What was collected must outlast a restart.
  backend.Restart();
  Json mining = backend.Get("v1/district/mining");
  EXPECT_EQ(mining[0]["status"], "REWARD_COLLECTED");
  EXPECT_EQ(DateTime(std::chrono::seconds(int64_t(mining[0]["expiredAt"]))), backend.Now + 1s);
  EXPECT_EQ(mining[1]["status"], "AVAILABLE");
  EXPECT_TRUE(backend.Post(centre)["currencies"].empty());
  backend.Now += 1s;
  EXPECT_EQ(backend.Get(centre)["status"], "AVAILABLE");
}

TEST(BackendMining, GivesNothingBelowAQuarter) {
  TestBackend backend("builder");
  EXPECT_EQ(backend.Get("v1/district/1/mining")["status"], "REWARD_COLLECTED");
  EXPECT_TRUE(backend.Post("v1/district/1/mining")["currencies"].empty());
  // Uses `Send`, because `Post` would fail the test on the refusal that is expected here.
  EXPECT_NE(backend.Send(HttpMethod::Post, "v1/district/99/mining").Response.Status, 200);
}

}  // namespace standins::backend
