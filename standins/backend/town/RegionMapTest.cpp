/*
 * Checks the older town's map from outside, through the backend's routes. Most tests name a
 * player, write buildings, presents or partners straight into the stored state or use a service,
 * then read v1/map/products and compare which model stands on which spot. Spots are kept between
 * reads, so the order of calls matters: a read before a change settles what stands there, and
 * leaving it out tests a town without kept spots. The last tests turn to opening regions by level
 * and to their daily reward.
 */
#include "standins/backend/test/TestBackend.h"

namespace standins::backend {

using namespace std::chrono_literals;
using namespace std::string_view_literals;

namespace {

// Products with an empty spot are left out, and two on one spot leave a single entry, so the size
// of the result is the number of different spots in use.
std::map<std::string, int> SpotSizes(const Json& products) {
  std::map<std::string, int> sizes;
  for (auto& product : products) {
    if (product["spot"] != "") sizes[product["spot"]] = product["metaData"]["size"];
  }
  return sizes;
}

// Each call reads the map anew. The key has to be the map's own, such as
// "buildings/stadium_08_01", while Build and Give take the item's key without the numbers at its
// end.
int64_t CountOf(TestBackend& backend, const std::string& assetKey) {
  return std::ranges::count_if(backend.Get("v1/map/products"),
                               [&](auto& product) { return product["metaData"]["assetKey"] == assetKey; });
}

void Build(TestBackend& backend, const std::vector<std::string>& buildings) {
  // The whole list of districts is copied, extended and written back. Nothing passes through the
  // shop, so neither price nor status matters, and the buildings end up last in the first
  // district. With 3 decors there, the new ids are 1003, 1004 and so on.
  Json districts = backend.State()["Town"]["Districts"];
  auto& decors = districts[0]["Decors"];
  for (auto& building : buildings) decors.push_back({{"Id", 1000 + decors.size()}, {"Item", building}});
  backend.Change({{"Town", {{"Districts", districts}}}});
}

// They have yet to be placed in the present town.
void Give(TestBackend& backend, const std::vector<std::string>& presents) {
  // The shop's own Give fills the same two lists: one says that it is a present, the other that it
  // still waits for a place.
  backend.Change({{"Purchases", {{"Gifts", presents}, {"Unplaced", presents}}}});
}

}  // namespace

TEST(BackendRegionMap, PutsEachBuildingOnASpotOfItsSizeAndMoreOfThemAsRegionsOpen) {
  TestBackend backend("mayor");
  Json all = backend.Get("v1/map/products");
  auto spots = SpotSizes(all);
  EXPECT_EQ(spots.at("CENTER_16"), 10) << "The player's house";
  EXPECT_GT(spots.size(), 100u);
  auto buildings =
      std::ranges::count_if(all, [](auto& product) { return product["metaData"]["metaType"] == "IMMOVABLE"; });
  // Spots are unique keys, so two buildings sharing one, or a building without any, would make the
  // count of buildings the larger number.
  EXPECT_EQ(size_t(buildings), spots.size()) << "No two on one spot, and none without";

  // The map has to follow the list of opened regions at the next read: with none in it, 16 spots
  // remain in use.
  backend.Change({{"OpenedRegions", {{"Opened", Json::array()}}}});
  EXPECT_EQ(SpotSizes(backend.Get("v1/map/products")).size(), 16u);
}

TEST(BackendRegionMap, APresentStandsThereThoughItsOwnerHasYetToPlaceItElsewhere) {
  TestBackend backend("mayor");
  // Everything without a spot falls under the one empty key, where the last product wins. That
  // entry says nothing about places, so isMoved passes over it.
  auto placesOf = [](const Json& products) {
    std::map<std::string, std::string> places;
    for (auto& product : products) places[product["spot"]] = product["metaData"]["assetKey"];
    return places;
  };
  auto before = placesOf(backend.Get("v1/map/products"));
  Give(backend, {"buildings/cherry-tree", "characters/penguin"});
  Json products = backend.Get("v1/map/products");
  auto isPresent = [](auto& product) { return product["id"].template get<int64_t>() >= 1'000'000; };
  EXPECT_EQ(std::ranges::count_if(products, isPresent), 2);
  // A spot that was free before gives an empty string here and so counts as changed too. The one
  // change allowed below therefore covers a present that takes a spot, whether that was free or
  // not.
  auto isMoved = [&](auto& place) { return !place.first.empty() && before[place.first] != place.second; };
  EXPECT_LE(std::ranges::count_if(placesOf(products), isMoved), 1) << "All else stays where it is";
}

TEST(BackendRegionMap, APartnersHouseMakesWayForNoPresentAndWhatWasBoughtForASeasonsAlone) {
  TestBackend backend("new");
  backend.Control(HttpMethod::Post, "players/new/services/MOVARO");
  EXPECT_EQ(CountOf(backend, "buildings/hotel_08_01"), 1);
  for (auto present : {"buildings/pirate-ship", "buildings/stadium"}) {
    Give(backend, {present});
    EXPECT_EQ(CountOf(backend, "buildings/hotel_08_01"), 1) << present;
    // The suffix sv makes this compare text and not pointers. The result serves as the expected
    // count: 1 town hall beside the pirate ship, 0 once the stadium is the present.
    EXPECT_EQ(CountOf(backend, "buildings/town-hall_08_01"), present == "buildings/pirate-ship"sv) << present;
  }
  EXPECT_EQ(CountOf(backend, "buildings/stadium_08_01"), 1);
}

TEST(BackendRegionMap, OnlyOneThingMakesWayForAPresentThoughTheSameWasBoughtBefore) {
  TestBackend backend("new");
  Build(backend, {"buildings/school", "buildings/stadium"});
  EXPECT_EQ(CountOf(backend, "buildings/stadium_08_01"), 0);
  // Now one stadium is bought and another given, yet the map shows just one. The town hall, which
  // goes for the same present in the test above, has to stay here.
  Give(backend, {"buildings/stadium"});
  EXPECT_EQ(CountOf(backend, "buildings/stadium_08_01"), 1);
  EXPECT_EQ(CountOf(backend, "buildings/town-hall_08_01"), 1);
}

TEST(BackendRegionMap, EqualBuildingsStandBesideEachOtherAndStayThere) {
  TestBackend backend("new");
  // This read comes before the trees, so that the spots of what the town began with are settled
  // first.
  backend.Get("v1/map/products");
  std::vector<std::string> two(2, "buildings/cherry-tree");
  Build(backend, two);
  Give(backend, two);
  auto findTrees = [&] {
    // Keyed by id, so trees that shared an id would merge. Two bought and two given make 4 only if
    // each has its own, and the second call must find the same ids on the same spots.
    std::map<int64_t, std::string> spots;
    for (auto& product : backend.Get("v1/map/products")) {
      if (product["metaData"]["assetKey"] == "buildings/cherry-tree_02_01") spots[product["id"]] = product["spot"];
    }
    return spots;
  };
  auto trees = findTrees();
  EXPECT_EQ(trees.size(), 4u);
  EXPECT_EQ(findTrees(), trees);
}

TEST(BackendRegionMap, ASeasonsPresentStandsBesideAnEqualHouseOfAPartnerAndWhatWasBought) {
  TestBackend backend("new");
  backend.Control(HttpMethod::Post, "players/new/services/GLINTRA_SCORE");
  EXPECT_EQ(CountOf(backend, "buildings/stadium_08_01"), 1);
  Give(backend, {"buildings/stadium"});
  EXPECT_EQ(CountOf(backend, "buildings/stadium_08_01"), 2);
  // Acquire takes a waiting present off both lists and marks the placed thing as a gift. Were that
  // mark lost, the map would take this stadium for a bought one and could drop it.
  backend.Post("v2/shop/items/purchase",
               {{"type", "IMMOVABLE"}, {"shopItemId", 179}, {"districtId", 1}, {"startedCell", 20 * 32 + 20}});
  EXPECT_EQ(CountOf(backend, "buildings/stadium_08_01"), 2) << "Placed in the present town, it is still the season's";

  Build(backend, {"buildings/cherry-tree", "buildings/well", "buildings/chess", "buildings/campsite",
                  "buildings/newsstand", "buildings/snowman", "buildings/topiary"});
  EXPECT_EQ(CountOf(backend, "buildings/topiary_02_01"), 0) << "It is full";
  // One cherry tree was bought already. The given one gets a spot on the full map all the same,
  // where the bought topiary got none.
  Give(backend, {"buildings/cherry-tree"});
  EXPECT_EQ(CountOf(backend, "buildings/cherry-tree_02_01"), 2);
}

TEST(BackendRegionMap, ASeasonsPresentIsNotTakenForThePartnersHouseThatWaitsForRoom) {
  TestBackend backend("new");
  Give(backend, {"buildings/stadium"});
  EXPECT_EQ(CountOf(backend, "buildings/stadium_08_01"), 1);
  backend.Control(HttpMethod::Post, "players/new/services/GLINTRA_SCORE");
  // The stadium on the map is the present, not the partner's equal house, so the player must not
  // be told that the partner has arrived.
  EXPECT_TRUE(backend.Get("v1/main-screen")["partnerEvents"].empty());
}

TEST(BackendRegionMap, AHouseWithoutRoomComesWithTheNextRegionOrElseAtOnceAndIsToldOfThen) {
  // With regions left to open, the partner's house waits and nothing is told until SOUTH opens.
  // With all of them open there is nothing to wait for, so the house must come and be told of at
  // once.
  for (bool areAllOpen : {false, true}) {
    TestBackend backend("new");
    backend.Change({{"Career", {{"Experience", 160}}}});
    if (areAllOpen) {
      Json all = {"SOUTH", "EAST", "NORTH", "WEST", "WEST2", "SOUTH2", "EAST2"};
      backend.Change({{"OpenedRegions", {{"Opened", all}}}});
    }
    // Twenty schools come ahead of the two hotels and use up the room, which is why no hotel shows
    // before the partner comes.
    std::vector<std::string> bought(20, "buildings/school");
    bought.insert(bought.end(), 2, "buildings/hotel");
    Build(backend, bought);
    EXPECT_EQ(CountOf(backend, "buildings/hotel_08_01"), 0);
    backend.Control(HttpMethod::Post, "players/new/services/MOVARO");
    auto isTold = [&] { return !backend.Get("v1/main-screen")["partnerEvents"].empty(); };
    EXPECT_EQ(isTold(), areAllOpen);
    backend.Send(HttpMethod::Put, "v1/user/map/regions?new=SOUTH");
    EXPECT_TRUE(isTold());
    EXPECT_EQ(CountOf(backend, "buildings/hotel_08_01"), 1) << "Only one of them is the partner's";
  }
}

TEST(BackendRegionMap, NothingMovesOrGoesWhenPartnersOpenOrARegionDoesOrSomethingIsSold) {
  TestBackend backend("new");
  backend.Change({{"Career", {{"Experience", 160}}}});
  std::map<std::string, std::string> before;
  Json uses;
  // Compares with the places of the previous call and then keeps the new ones, so the first call
  // only records. A building that has gone yields an empty spot and fails. Equal models share one
  // entry, the last product's.
  auto expectAllInPlace = [&](const std::string& after) {
    std::map<std::string, std::string> places;
    for (auto& product : backend.Get("v1/map/products")) places[product["metaData"]["assetKey"]] = product["spot"];
    for (auto& [building, spot] : before) EXPECT_EQ(places[building], spot) << building << " after " << after;
    before = places;
  };
  for (auto partner : {"CHOMVEL", "TUNARIO", "PANTRIX", "SHOWVIK", "TRADORY", "PAGELUME", "FUVANTA"}) {
    // Five partners are in by the time the sixth, PAGELUME, comes up. The region opens just before
    // it is added, so one comparison covers both changes.
    if (uses.size() == 5) backend.Send(HttpMethod::Put, "v1/user/map/regions?new=SOUTH");
    uses[partner] = 1;
    backend.Change({{"Partnerships", {{"Uses", uses}}}});
    expectAllInPlace(partner);
  }
  EXPECT_TRUE(before.contains("buildings/diner_04_01"));

  // The cottage is about to be sold and must not be looked for afterwards. The assertion also
  // makes sure that it stood on the map, without which the sale would prove nothing.
  ASSERT_EQ(before.erase("buildings/cottage_04_01"), 1u);
  Json districts = backend.State()["Town"]["Districts"];
  std::erase_if(districts[0]["Decors"].get_ref<Json::array_t&>(),
                [](auto& decor) { return decor["Item"] == "buildings/cottage"; });
  backend.Change({{"Town", {{"Districts", districts}}}});
  expectAllInPlace("a sale");
}

TEST(BackendRegionMap, ANewPartnerMovesIntoTheRegionThatHasOpenedLastWhileThereIsRoom) {
  TestBackend backend("new");
  backend.Change({{"Career", {{"Experience", 160}}}});
  backend.Get("v1/map/products");
  backend.Send(HttpMethod::Put, "v1/user/map/regions?new=SOUTH");
  // The underscore belongs to the prefix, since "SOUTH" alone would match spots of SOUTH2 as well.
  // The third house is expected back in CENTER, when SOUTH has no more room for it.
  for (auto [partner, house, region] : {std::array{"PANTRIX", "buildings/supermarket_08_01", "SOUTH_"},
                                        {"TRADORY", "buildings/market-hall_08_01", "SOUTH_"},
                                        {"MOVARO", "buildings/hotel_08_01", "CENTER_"}}) {
    backend.Control(HttpMethod::Post, fmt::format("players/new/services/{}", partner));
    Json products = backend.Get("v1/map/products");
    auto found = std::ranges::find(products, house, [](auto& product) { return product["metaData"]["assetKey"]; });
    // Ends the test when the house is missing, because the next line reads through the iterator.
    ASSERT_NE(found, products.end()) << partner;
    EXPECT_TRUE(std::string((*found)["spot"]).starts_with(region)) << partner;
  }
}

TEST(BackendRegionMap, WhatStoodInATownBeforeSpotsWereKeptStaysWhereItIs) {
  TestBackend backend("new");
  Json districts = backend.State()["Town"]["Districts"];
  districts[0]["Decors"].push_back({{"Id", 1000}, {"Item", "buildings/hotel"}});
  backend.Change({{"Town", {{"Districts", districts}}}, {"OpenedRegions", {{"Opened", {"SOUTH"}}}}});
  // The town hall is among the gifts but not among the unplaced, which marks a present that
  // already stands in the town. The tree and the gazebo still wait. No read of the map comes
  // before this, so no spots are kept yet.
  backend.Change({{"Purchases",
                   {{"Gifts", {"buildings/town-hall", "buildings/cherry-tree", "buildings/gazebo"}},
                    {"Unplaced", {"buildings/cherry-tree", "buildings/gazebo"}}}}});
  std::map<std::string, std::string> places;
  for (auto& product : backend.Get("v1/map/products")) places[product["metaData"]["assetKey"]] = product["spot"];
  EXPECT_TRUE(places["buildings/hotel_08_01"].starts_with("CENTER_")) << places["buildings/hotel_08_01"];
  EXPECT_EQ(places["buildings/cherry-tree_02_01"], "SOUTH_11");
  EXPECT_EQ(places["buildings/gazebo_02_01"], "SOUTH_12");
}

TEST(BackendRegionMap, PresentsStayWhereTheyWereSeenThoughTheySharedSpotsWithEqualBuildings) {
  TestBackend backend("new");
  backend.Control(HttpMethod::Post, "players/new/services/GLINTRA_SCORE");
  Give(backend, {"buildings/stadium", "buildings/cherry-tree", "buildings/rocket"});
  // Spots are stored by model here and not by thing, so the partner's stadium and the given one
  // have a single spot between them, while the tree and the rocket have two each.
  backend.Change({{"SpotsInUse",
                   {{"ByModel",
                     {{"buildings/stadium_08_01", {"CENTER_1"}},
                      {"buildings/town-hall_08_01", {"CENTER_7"}},
                      {"buildings/cherry-tree_02_01", {"CENTER_10", "CENTER_11"}},
                      {"buildings/rocket_04_01", {"CENTER_14", "CENTER_15"}}}}}}});
  // The second round checks that what the first read has stored leads to the same places again.
  for (int i = 0; i < 2; ++i) {
    std::map<std::string, std::string> keys;
    for (auto& product : backend.Get("v1/map/products")) keys[product["spot"]] = product["metaData"]["assetKey"];
    EXPECT_EQ(keys["CENTER_1"], "buildings/stadium_08_01");
    EXPECT_EQ(keys["CENTER_7"], "buildings/town-hall_08_01") << "Nothing goes for the partner's stadium";
    EXPECT_EQ(keys["CENTER_11"], "buildings/cherry-tree_02_01") << "Of two with one id, the player saw the last";
    EXPECT_EQ(keys["CENTER_15"], "buildings/rocket_04_01");
  }
}

TEST(BackendRegionMap, OpensRegionsWhoseLevelIsReached) {
  TestBackend backend("settler");
  auto closed = [&] { return backend.Get("v1/main-screen")["userInfo"]["closedRegionsInfo"]["regionsWithLevels"]; };
  EXPECT_EQ(closed().size(), 5u);
  EXPECT_EQ(closed()["NORTH"], 8);
  auto open = [&](std::string ids) {
    return backend.Send(HttpMethod::Put, "v1/user/map/regions?new=" + ids).Response.Status;
  };
  // A list is opened as a whole or not at all: one region out of reach, or an unknown id, refuses
  // the request, and the count of closed regions stays at 5.
  EXPECT_NE(open("NORTH,WEST"), 200);
  EXPECT_NE(open("ATLANTIS"), 200);
  EXPECT_EQ(closed().size(), 5u);
  EXPECT_EQ(open("NORTH"), 200);
  EXPECT_EQ(closed().size(), 4u);
  // The order counts in this comparison: NORTH stands in its place among the regions, not at the
  // end as the latest to open.
  EXPECT_EQ(backend.Get("v1/user")["availableRegions"],
            Json({"CENTER", "SOUTH", "EAST", "NORTH", "AIRPORT", "RAILWAY"}));
}

TEST(BackendRegionMap, ARegionPaysOnceADayForHowFarItHasCome) {
  TestBackend backend("mayor");
  Json center = backend.Get("v2/mining")["regionsMining"][0];
  Json progress = center["userRegionStats"]["currentProgress"];
  float sum = 0;
  for (float part : progress) sum += part;
  EXPECT_FLOAT_EQ(progress["glintraProgress"], 0.2f);
  EXPECT_FLOAT_EQ(center["availableMining"]["miningRewardProgress"], sum);
  EXPECT_GT(sum, 0.3f);

  // Both are read before the claim, as the wallet changes with it.
  int coins = backend.State()["Wallet"]["Coins"], promised = center["availableMining"]["regionLoot"]["resources"];
  // The second claim gets the same answer as the first but must not pay again, so the coins grow
  // by the promised sum just once.
  for (int i = 0; i < 2; ++i) EXPECT_EQ(backend.Post("v2/CENTER/mining/claim")["status"], "REWARD_CLAIMED");
  EXPECT_EQ(backend.State()["Wallet"]["Coins"], coins + promised);
  EXPECT_EQ(backend.Get("v2/mining")["regionsMining"][0]["availableMining"]["status"], "REWARD_CLAIMED");
  // Moves the backend's clock on by a day instead of waiting, after which the reward is on offer
  // again.
  backend.Now += 24h;
  EXPECT_EQ(backend.Get("v2/mining")["regionsMining"][0]["availableMining"]["status"], "REWARD_ISSUED");
}

}  // namespace standins::backend
