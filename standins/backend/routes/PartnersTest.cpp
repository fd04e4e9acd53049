/*
 * Checks the levels, rewards, houses and news of partners through the same routes that the towns
 * call. Services are used over the control interface, and the wallet is read from the stored
 * state. The numbers rest on the rules for CABBO, whose levels begin at 1, 3, 6, 10 and 15 uses.
 */
#include "standins/backend/test/TestBackend.h"

namespace standins::backend {

namespace {

struct PartnersTest : testing::Test {
  void Use(int times) {
    while (times-- > 0) Backend.Control(HttpMethod::Post, "players/new/services/CABBO");
  }
  Json Row() {
    Json services = Backend.Get("v1/user/menu")["services"];
    // The result is used unchecked, so CABBO must have a row even while it is closed.
    return *std::ranges::find(services, "CABBO", [](const Json& row) { return row["category"]; });
  }
  // What the older town is told: "Open", "Level_up" or nothing.
  std::string News() {
    Json events = Backend.Get("v1/main-screen")["partnerEvents"];
    return events.empty() ? "" : events[0]["status"];
  }
  void SeeNews() { Backend.Post("v1/partners/events/shown", {{"categories", {"CABBO"}}}); }
  // Counts badges, which don't depend on whether the news were announced.
  size_t Risen() { return Backend.Get("v1/main-screen")["notificationBadges"]["partnersWithAvailableRewards"].size(); }

  TestBackend Backend;
};

}  // namespace

TEST_F(PartnersTest, TheFirstUseOpensOneAndOthersRaiseItAndPay) {
  EXPECT_EQ(Row()["unlockStatus"], "Locked");
  constexpr std::array<int, 3> cases[] = {
      // uses, level, what its levels have paid
      {1, 1, 0}, {2, 1, 0}, {3, 2, 20}, {6, 3, 50}, {10, 4, 100}, {15, 5, 200}, {40, 5, 200},
  };
  // Each use pays 10 points of its own besides what levels bring. After 6 uses that makes 50 + 6 *
  // 10 = 110.
  int uses = 0, usual = 10;
  for (auto [target, level, points] : cases) {
    // Cases give totals, so only the difference is used: going from 3 to 6 makes 3 more uses, and
    // `uses` becomes 6 in the same step.
    Use(target - std::exchange(uses, target));
    EXPECT_EQ(Row()["unlockedPartnerInfo"]["level"], level) << target;
    EXPECT_EQ(Backend.State()["Wallet"]["Points"], points + uses * usual) << target;
  }
}

TEST_F(PartnersTest, OneWhoOpensBringsTheirHouseToTheOlderTown) {
  auto houses = [&] {
    Json products = Backend.Get("v1/map/products");
    return std::ranges::count_if(products,
                                 [](auto& one) { return one["metaData"]["assetKey"] == "buildings/bus-stop_02_01"; });
  };
  EXPECT_EQ(houses(), 0);
  // The second use must not bring a second house.
  Use(2);
  EXPECT_EQ(houses(), 1);
  EXPECT_EQ(Backend.Get("v1/partners/CABBO")["partnerStats"][0],
            Json({{"name", "DECOR"}, {"owned", 1}, {"available", 1}}));
}

TEST_F(PartnersTest, ARecordIsFoundByIdAndByCategoryAndShowsWhatIsEarned) {
  Use(4);
  Json record = Backend.Get("v1/partners/CABBO"), levels = record["levelUpInfos"];
  EXPECT_EQ(record, Backend.Get(fmt::format("v1/partners/{}", int(record["partnerId"]))));
  // 4 uses have reached level 2, so level 3 is being earned. Its progress is 4 - 3 = 1 of 6 - 3 =
  // 3.
  EXPECT_EQ(levels["currentLevel"], 3);
  EXPECT_EQ(levels["levelUpInfos"][1]["commonReward"]["status"], "CLAIMED");
  EXPECT_EQ(ToText(levels["levelUpInfos"][2]["progress"]), R"({"counter":{"current":1,"target":3}})");
  EXPECT_EQ(Backend.Send(HttpMethod::Get, "v1/partners/CIRCUS").Response.Status, 404);

  EXPECT_EQ(record["enjoyDescription"], "") << "The game says that levels pay";
  // Together with the first 4 this makes 15, the last threshold.
  Use(11);
  EXPECT_NE(Backend.Get("v1/partners/CABBO")["enjoyDescription"], "");
}

TEST_F(PartnersTest, NewsLastUntilTheyWereShownAndLookedAt) {
  // Crosses the first two thresholds, yet the opening stays the news.
  Use(3);
  EXPECT_EQ(News(), "Open") << "whoever hasn't heard of it doesn't care for its level";
  EXPECT_EQ(News(), "Open") << "the present town asks, too";
  Backend.Get("v1/partners/CABBO");
  EXPECT_EQ(News(), "Open") << "whoever has only read of it hasn't seen the house";
  SeeNews();
  EXPECT_EQ(News(), "");

  // 6 uses in all reach level 3, and the announced opening gives way to the new level.
  Use(3);
  EXPECT_EQ(News(), "Level_up");
  SeeNews();
  // Being shown ends the event but not the badge, which goes when the page is opened.
  EXPECT_EQ(Risen(), 1u);
  Backend.Get("v1/partners/CABBO");
  EXPECT_EQ(Risen(), 0u);
}

TEST_F(PartnersTest, NobodyHearsOfAHouseBeforeItStandsThere) {
  auto open = [&](std::string partner) { Backend.Control(HttpMethod::Post, "players/new/services/" + partner); };
  auto told = [&] {
    std::string partners;
    for (auto& event : Backend.Get("v1/main-screen")["partnerEvents"]) partners += std::string(event["category"]) + " ";
    return partners;
  };
  Backend.Change({{"Career", {{"Experience", 160}}}});
  open("PANTRIX");
  open("TRADORY");
  // Both partners are open, but the house of TRADORY has to wait for the next region.
  EXPECT_EQ(told(), "PANTRIX ");
  Backend.Send(HttpMethod::Put, "v1/user/map/regions?new=SOUTH");
  EXPECT_EQ(told(), "PANTRIX TRADORY ");
  // Marks one of two, so the other must still be told.
  Backend.Post("v1/partners/events/shown", {{"categories", {"PANTRIX"}}});
  EXPECT_EQ(told(), "TRADORY ") << "has come since";

  Json districts = Backend.State()["Town"]["Districts"];
  // Crowds the first district, so that the house of MOVARO isn't told of until more regions are
  // open.
  for (int i = 0; i < 20; ++i) districts[0]["Decors"].push_back({{"Id", 1000 + i}, {"Item", "buildings/castle"}});
  Backend.Change({{"Town", {{"Districts", districts}}}});
  EXPECT_EQ(told(), "TRADORY ");
  open("MOVARO");
  EXPECT_EQ(told(), "TRADORY ");
  Backend.Change({{"OpenedRegions", {{"Opened", {"SOUTH", "EAST", "NORTH", "WEST", "WEST2", "SOUTH2", "EAST2"}}}}});
  // News are kept in a sorted map, so MOVARO comes first although it was opened last.
  EXPECT_EQ(told(), "MOVARO TRADORY ");
}

}  // namespace standins::backend
