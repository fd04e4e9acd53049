/*
 * Checks the trader's exchange, where coins buy points, by sending requests to a test backend and
 * reading the wallet afterwards. Each test builds a backend of its own for a named player and sets
 * its wallet or clock first, so none depends on another.
 */
#include "engine/files/GameFolder.h"
#include "standins/backend/RuleBook.h"
#include "standins/backend/test/TestBackend.h"
#include "standins/backend/town/Shop.h"

namespace standins::backend {

using namespace std::chrono_literals;

namespace {

int Exchange(TestBackend& backend, const std::string& offer) {
  return backend.Send(HttpMethod::Post, "v1/exchange/offers/" + offer).Response.Status;
}

std::vector<std::string> OffersOf(TestBackend& backend) {
  std::vector<std::string> available;
  for (auto& offer : backend.Get("v1/exchange/offers")) {
    if (offer["isAvailable"]) available.push_back(offer["id"]);
  }
  return available;
}

}  // namespace

TEST(BackendExchange, TakesCoinsForPointsAndHasTheSameAgainTomorrow) {
  using testing::ElementsAre;
  TestBackend backend("mayor");
  backend.Change({{"Wallet", {{"Coins", 1000}, {"Points", 5}}}});
  EXPECT_THAT(OffersOf(backend), ElementsAre("a-handful", "a-chest", "a-treasure"));
  EXPECT_EQ(Exchange(backend, "a-handful"), 204);
  // The first was already taken today, the second costs more than the 700 coins that are left, and
  // the third doesn't exist.
  for (auto refused : {"a-handful", "a-treasure", "the-moon"}) EXPECT_EQ(Exchange(backend, refused), 400) << refused;
  EXPECT_EQ(backend.State()["Wallet"]["Coins"], 700);
  EXPECT_EQ(backend.State()["Wallet"]["Points"], 13);
  EXPECT_THAT(OffersOf(backend), ElementsAre("a-chest", "a-treasure"));
  backend.Now += 20h;
  backend.SignIn("mayor");
  EXPECT_EQ(OffersOf(backend).size(), 3);
}

TEST(BackendExchange, NobodyGetsMoreCoinsForPointsThanTheyHavePaidForThem) {
  TestBackend backend("mayor");
  RuleBook rules(GameFolder() / "standins/backend/data", "en");
  for (auto& offer : backend.Get("v1/exchange/offers")) {
    for (auto& pack : rules.Get<ShopRules>().Packs) {
      int points = offer["sell"]["glintraPoints"];
      // Multiplies before it divides, so that only the end result is rounded down. With 8 points
      // for 300 coins, a pack of 100 coins for 3 points would bring back 800 / 3 = 266, less than
      // was paid.
      EXPECT_LT(points * pack.Reward.Coins / pack.Points, offer["buy"]["coins"].get<int>()) << offer["id"];
    }
  }
}

TEST(BackendExchange, IsClosedWhileNoTraderIsThere) {
  TestBackend backend("settler");
  backend.Now += 14 * 24h;
  backend.SignIn("settler");
  // Closed means an empty list here, not a refusal.
  EXPECT_EQ(backend.Get("v1/exchange/offers"), Json::array());
  EXPECT_EQ(Exchange(backend, "a-handful"), 400);
}

}  // namespace standins::backend
