/*
 * Plays the puzzle through its routes, with its landing set to run always and the clock moved by
 * hand. The helpers gather pieces and read back the count, the coins and the state of the first
 * story's level.
 */
#include "standins/backend/test/TestBackend.h"

namespace standins::backend {

using namespace std::chrono_literals;

namespace {

constexpr auto Gather = "v1/pinatas/puzzle-pinata/reward";

struct BackendPuzzle : testing::Test {
  BackendPuzzle() { Backend.Change({{"Landings", {{"Always", {"puzzle_story"}}}}}); }

  bool TryGather() { return Backend.Send(HttpMethod::Post, Gather).Response.IsSuccess(); }
  void GatherOneAfterAnother(int pieces) {
    // The clock moves on after each piece, the last one too, so another call can follow at once.
    for (int i = 0; i < pieces; ++i, Backend.Now += 4h) Backend.Post(Gather);
  }
  int Found() { return Backend.Get("v1/collectibles/puzzle")["progress"]["counter"]["current"]; }
  int Coins() { return Backend.Get("v1/user/resources")["coinsAmount"]; }
  // Of the first story.
  Json Status() {
    Json list = Backend.Get("v1/seasonal-events/main");
    for (auto& season : list["events"]) {
      if (season["landingId"] != "puzzle_story") continue;
      auto id = season["seasonalBusinessId"].get<std::string>();
      return Backend.Post("v2/seasonal-events/" + id + "/landing")["levels"][0]["levelStatus"]["status"];
    }
    return {};
  }

  TestBackend Backend;
};

}  // namespace

TEST_F(BackendPuzzle, APieceIsThereEveryFourHours) {
  EXPECT_TRUE(TryGather());
  // Three hours are too few even with the grace of 15 minutes. One more makes four and brings a
  // piece, and right after it there is none again.
  for (auto [passed, isThere] : {std::pair{3h, false}, {1h, true}, {0h, false}}) {
    Backend.Now += passed;
    EXPECT_EQ(TryGather(), isThere);
  }
  EXPECT_EQ(Found(), 2);
}

TEST_F(BackendPuzzle, TheNinthPieceIsPaidOnceAndForAllSeasons) {
  GatherOneAfterAnother(8);
  // Taken after the eighth piece, so that the difference is the ninth's reward alone.
  int coins = Coins();
  EXPECT_EQ(Status(), "IN_PROGRESS");
  GatherOneAfterAnother(1);
  EXPECT_EQ(Coins(), coins + 100);
  EXPECT_EQ(Status(), "REWARD_COLLECTED");
  GatherOneAfterAnother(1);
  EXPECT_EQ(Coins(), coins + 100);

  Backend.Now += 14 * 24h;
  EXPECT_EQ(Status(), "REWARD_COLLECTED");
  EXPECT_EQ(Found(), 10);
}

TEST_F(BackendPuzzle, ThereIsNoPieceBeyondTheLastOrWithoutTheSeason) {
  // 63 is seven stories of nine pieces, so the count has reached its target.
  Backend.Change({{"Landings", {{"Always", {"puzzle_story"}}, {"Standings", {{"puzzle_story", {{"Count", 63}}}}}}}});
  EXPECT_FALSE(TryGather());
  Backend.Change({{"Landings", {{"Always", Json::array()}}}});
  EXPECT_FALSE(TryGather());
}

}  // namespace standins::backend
