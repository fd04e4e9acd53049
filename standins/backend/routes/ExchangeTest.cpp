#include "standins/backend/test/TestBackend.h"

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
  for (auto refused : {"a-handful", "a-treasure", "the-moon"}) EXPECT_EQ(Exchange(backend, refused), 400) << refused;
  EXPECT_EQ(backend.State()["Wallet"]["Coins"], 700);
  EXPECT_EQ(backend.State()["Wallet"]["Points"], 25);
  EXPECT_THAT(OffersOf(backend), ElementsAre("a-chest", "a-treasure"));
  backend.Now += 20h;
  backend.SignIn("mayor");
  EXPECT_EQ(OffersOf(backend).size(), 3);
}

TEST(BackendExchange, IsClosedWhileNoTraderIsThere) {
  TestBackend backend("settler");
  EXPECT_EQ(backend.Get("v1/exchange/offers"), Json::array());
  EXPECT_EQ(Exchange(backend, "a-handful"), 400);
}

}  // namespace standins::backend
