/*
 * Plays the game's side against a backend of its own in each test and checks which missions are on
 * offer, how they progress and what a claim pays. A test prepares the player by writing stored
 * state, granting loot, signing in as somebody else or moving the clock. Then it builds, sells or
 * claims through the same routes as the game. The mission log is asked for anew at each look,
 * since a mission read earlier is a copy that doesn't follow later changes. The last test does the
 * same for the everyday rewards.
 */
#include "engine/files/GameFolder.h"
#include "standins/backend/test/TestBackend.h"
#include "standins/backend/town/Catalogue.h"

namespace standins::backend {

namespace {

Json QuestLogOf(TestBackend& backend) {
  // No ids are named in the request, and the tests take the reply for the whole log.
  return backend.Post("v3/mission", {{"missionIds", Json::array()}})["missions"];
}

// Null when the player doesn't have it.
Json FindMission(TestBackend& backend, const std::string& businessId) {
  for (auto& mission : QuestLogOf(backend)) {
    if (mission["missionSpec"]["specBusinessId"] == businessId) return mission;
  }
  // Looking up a key in this null gives null again, so a check of the status of an absent mission
  // fails as unequal instead of throwing.
  return {};
}

// Needs only the id, so a mission read before its claim can be claimed again after it has left the
// log.
std::string ClaimPathOf(const Json& mission) { return "v2/mission/claim-reward?missionId=" + ToText(mission["id"]); }
int CoinsIn(TestBackend& backend) { return backend.State()["Wallet"]["Coins"]; }

// As if they had finished so many long ago, which makes room for as many more.
void MakeVeteran(TestBackend& backend, int missions) {
  Json entries = Json::array();
  // Three missions become the entries 1101, 2101 and 3101: the ids differ from each other and from
  // the 401 and 601 that tests below write by hand.
  for (int day = 1; day <= missions; ++day) entries.push_back({{"Id", day * 1000 + 101}, {"IsCollected", true}});
  backend.Change({{"MissionLog", {{"Entries", entries}}}});
}

constexpr int Bakery = 139, Playground = 108;

// Tells its id on the map.
int64_t BuildDecor(TestBackend& backend, int shopItemId, int x) {
  // An x of 2 starts at cell 66 and an x of 8 at cell 72, so a test that builds twice must pass
  // different ones.
  return backend.Post(
      "v2/shop/items/purchase",
      {{"type", "IMMOVABLE"}, {"shopItemId", shopItemId}, {"districtId", 1}, {"startedCell", 2 * 32 + x}})["id"];
}

void Sell(TestBackend& backend, int64_t id) {
  EXPECT_TRUE(backend.Send(HttpMethod::Delete, fmt::format("v1/map/items/{}/sale", id)).Response.IsSuccess());
}

}  // namespace

TEST(BackendMissions, ProgressIsPushedAndTheRewardGrantedOnce) {
  TestBackend backend;
  Json mission = FindMission(backend, "place-first-decor");
  // A claim before the goal is reached is refused, and the mission stays claimable for later.
  EXPECT_EQ(backend.Send(HttpMethod::Post, ClaimPathOf(mission)).Response.Status, 400);

  BuildDecor(backend, 101, 2);
  EXPECT_EQ(FindMission(backend, "place-first-decor")["status"], "PROGRESS_REACHED");
  EXPECT_THAT(backend.Pushed, testing::Contains(testing::Pair(testing::_, testing::HasSubstr("PROGRESS_REACHED"))));

  // Counted after the purchase, so that its price doesn't enter the sum. Of the two claims below
  // only one may pay.
  int coins = CoinsIn(backend);
  for (int times = 0; times < 2; ++times) backend.Post(ClaimPathOf(mission));
  EXPECT_EQ(CoinsIn(backend), coins + mission["missionSpec"]["lootPackage"]["currencies"][0]["value"].get<int>());
  EXPECT_TRUE(FindMission(backend, "place-first-decor").is_null());
  EXPECT_FALSE(FindMission(backend, "earn-first-birds").is_null());
}

TEST(BackendMissions, ANewcomerHasThreeAndEachThatIsDoneMakesRoomForOneMore) {
  TestBackend backend;
  std::vector<std::string> names;
  for (auto& mission : QuestLogOf(backend)) names.push_back(mission["missionSpec"]["specBusinessId"]);
  // The order counts here too, not just the names.
  EXPECT_THAT(names, testing::ElementsAre("place-first-decor", "town-district", "match3-win-3"));

  Json first = FindMission(backend, "place-first-decor");
  BuildDecor(backend, 101, 2);
  backend.Post(ClaimPathOf(first));
  // The claimed one leaves two of the three, and two come in: earn-first-birds, which follows it,
  // and build-bakery. That makes four.
  EXPECT_EQ(QuestLogOf(backend).size(), 4);
  EXPECT_FALSE(FindMission(backend, "build-bakery").is_null());
}

TEST(BackendMissions, LeadToAGameOnceItIsOpenAndTheFirstStepsAreOver) {
  TestBackend backend;
  MakeVeteran(backend, 30);
  // Null comes back for an absent mission as well as for one without a button state; any other
  // answer is the state of the button.
  auto buttonAt = [&backend](int experience, const char* step) {
    backend.Change({{"Career", {{"Experience", experience}}}, {"Onboarding", {{"Step", step}}}});
    Json mission = FindMission(backend, "play-munchet");
    return mission.is_null() ? mission : mission["missionSpec"]["clientParameters"]["buttonState"];
  };
  // One point of experience below the 50 at which the game opens, the mission is listed but its
  // button leads nowhere.
  EXPECT_EQ(buttonAt(49, "finished"), "INACTIVE");
  EXPECT_EQ(buttonAt(50, "long_term_goal"), Json());
  EXPECT_EQ(buttonAt(50, "finished"), "NONE");
}

TEST(BackendMissions, NoDayAsksForWhatTheStoryAsksForAlreadyNorTwiceForTheSame) {
  TestBackend backend;
  MakeVeteran(backend, 30);
  for (int day = 0; day < 14; ++day, backend.Now += std::chrono::days(1)) {
    backend.SignIn("new");
    // Multisets keep repeats, which the counts below are to find.
    std::multiset<std::string> ofTheDay, ofTheStory;
    for (auto& mission : QuestLogOf(backend)) {
      (mission["missionPool"] == "DAILY" ? ofTheDay : ofTheStory).insert(mission["missionBoxName"]);
    }
    EXPECT_GE(ofTheDay.size(), 4u) << day;
    for (auto& kind : ofTheDay) EXPECT_EQ(ofTheDay.count(kind), 1u) << kind << " on day " << day;
    // The sum is one whichever of the two asks for it: a day must neither repeat the story's match
    // three nor leave it out when the story has none.
    EXPECT_EQ(ofTheDay.count("Match three") + ofTheStory.count("Match three"), 1u) << day;
  }
}

TEST(BackendMissions, CountTheFishThatOneHasAlreadyAlsoOnceTheyAreSpent) {
  TestBackend backend;
  constexpr int FirstDecor = 401;
  backend.Change({{"MissionLog", {{"Entries", {{{"Id", FirstDecor}, {"IsCollected", true}}}}}}});
  // Granted while earn-first-fish isn't on offer yet. Fish mustn't move the mission for birds
  // either.
  backend.Control(HttpMethod::Post, "players/new/loot", {{"Fish", 4}});
  EXPECT_EQ(FindMission(backend, "earn-first-birds")["status"], "IN_PROGRESS");
  backend.Control(HttpMethod::Post, "players/new/loot", {{"Birds", 1}});
  EXPECT_THAT(backend.Pushed, testing::Contains(testing::Pair(testing::_, testing::HasSubstr("PROGRESS_REACHED"))));
  backend.Post(ClaimPathOf(FindMission(backend, "earn-first-birds")));

  // Reached as soon as it appears, by the four fish from before.
  EXPECT_EQ(FindMission(backend, "earn-first-fish")["status"], "PROGRESS_REACHED");
  // Emptying the wallet shows that the progress doesn't hang on what is left in it.
  backend.Change({{"Wallet", {{"Fish", 0}}}});
  Json mission = FindMission(backend, "earn-first-fish");
  EXPECT_EQ(mission["status"], "PROGRESS_REACHED");
  backend.Post(ClaimPathOf(mission));
  EXPECT_TRUE(FindMission(backend, "earn-first-fish").is_null());
}

TEST(BackendMissions, PutFiveOfWhatTheyAskForFirstInItsCategory) {
  TestBackend backend;
  // Counts the unbroken run of people at the head of the category and stops at the first other
  // offer. The last return is for a category with nobody else in it.
  auto peopleAtTheTop = [&backend] {
    int people = 0;
    for (auto& offer : backend.Get("v2/shop/categories/TOVNIK/items")["shopItems"]) {
      if (offer["meta"]["type"] != "PERSON") return people;
      ++people;
    }
    return people;
  };
  EXPECT_EQ(peopleAtTheTop(), 0);
  constexpr int FirstDistrict = 601;
  backend.Change({{"MissionLog", {{"Entries", {{{"Id", FirstDistrict}, {"IsCollected", true}}}}}}});
  // Without this mission the five below would prove nothing about it, so the test ends here if it
  // is missing.
  ASSERT_FALSE(FindMission(backend, "town-people-3").is_null());
  EXPECT_EQ(peopleAtTheTop(), 5);
}

TEST(BackendMissions, NobodyIsAskedForMoreBuildingsThanTheShopHasLeft) {
  TestBackend backend;
  MakeVeteran(backend, 30);
  // The well and the lemonade stand are all that is left.
  Json decors = Json::array();
  // Reads the same kind of catalogue apart from the backend, to learn the keys of all that can be
  // built.
  RuleBook rules(GameFolder() / "standins/backend/data", "en");
  for (auto& item : rules.Get<Catalogue>().Items) {
    bool isLeft = item.Model.Key == "buildings/well" || item.Model.Key == "buildings/lemonade-stand";
    if (item.Kind() == ItemKind::IMMOVABLE && !isLeft) decors.push_back({{"Item", item.Model.Key}});
  }
  backend.Change({{"Town", {{"Districts", {{{"Item", "districts/centre"}, {"Decors", decors}}}}}}});
  // True if a mission of the Building kind has exactly this target.
  auto asksForBuildings = [&](int count) {
    Json missions = QuestLogOf(backend);
    return std::ranges::any_of(missions, [&](auto& mission) {
      return mission["missionBoxName"] == "Building" && mission["progress"]["counter"]["target"] == count;
    });
  };
  // Without this the test would also pass if no mission for buildings ever came up. Two is the
  // most that can still be built.
  bool hasAskedForTwo = false;
  for (int day = 0; day < 7; ++day, backend.Now += std::chrono::days(1)) {
    backend.SignIn("new");
    hasAskedForTwo |= asksForBuildings(2);
    for (int tooMany : {3, 5, 8, 15}) EXPECT_FALSE(asksForBuildings(tooMany)) << tooMany << " on day " << day;
  }
  EXPECT_TRUE(hasAskedForTwo);
}

TEST(BackendMissions, AMissionForOneItemIsFinishedByItAndPassedOverWhereItStands) {
  TestBackend backend;
  MakeVeteran(backend, 1);
  // Some other decor must leave the mission for the bakery where it was.
  BuildDecor(backend, 101, 2);
  EXPECT_EQ(FindMission(backend, "build-bakery")["status"], "IN_PROGRESS");
  BuildDecor(backend, Bakery, 8);
  EXPECT_EQ(FindMission(backend, "build-bakery")["status"], "PROGRESS_REACHED");

  backend.SignIn("settler");
  EXPECT_TRUE(FindMission(backend, "build-bakery").is_null());
  backend.Change({{"Purchases", {{"SoldOut", {"Coins"}}}}});
  EXPECT_TRUE(FindMission(backend, "build-bakery").is_null()) << "though they could buy another";
}

TEST(BackendMissions, AnEarnedRewardWaitsWhateverIsSoldMeanwhile) {
  TestBackend backend;
  backend.Change({{"Wallet", {{"Coins", 5000}}}});
  // The bakery stands before there is room for its mission, so that the playground's is on offer
  // when the playground is built.
  auto bakery = BuildDecor(backend, Bakery, 2);
  MakeVeteran(backend, 1);
  auto playground = BuildDecor(backend, Playground, 8);
  for (auto id : {bakery, playground}) Sell(backend, id);
  Json mission = FindMission(backend, "build-playground");
  ASSERT_EQ(mission["status"], "PROGRESS_REACHED");
  // The bakery is sold and could be asked for again, but the unclaimed reward keeps its place
  // until the claim below.
  EXPECT_TRUE(FindMission(backend, "build-bakery").is_null());
  backend.Post(ClaimPathOf(mission));
  EXPECT_EQ(FindMission(backend, "build-bakery")["status"], "IN_PROGRESS");
}

TEST(BackendMissions, ALockedMissionCountsNothingAndLeadsNowhere) {
  TestBackend backend;
  MakeVeteran(backend, 20);
  backend.Control(HttpMethod::Post, "players/new/services/MOVARO");
  // The points show that the use of the service did arrive, so the zero below comes from the lock.
  EXPECT_EQ(backend.State()["Wallet"]["Points"], 10);
  Json mission = FindMission(backend, "grand-tour");
  EXPECT_EQ(mission["openingMetaView"]["openingLevel"], 3);
  EXPECT_EQ(mission["progress"]["counter"]["current"], 0);
  EXPECT_EQ(mission["missionSpec"]["clientParameters"]["buttonState"], "INACTIVE");
}

TEST(BackendMissions, EveryDayHasEnoughAndAnEarnedRewardOutlastsItsTurn) {
  TestBackend backend;
  // Eight days are one more than a week, so each round falls on the next weekday: days 0, 8, 16
  // and so on to 88.
  for (int week = 0; week < 12; ++week, backend.Now += std::chrono::days(8)) {
    backend.SignIn("mayor");
    EXPECT_THAT(QuestLogOf(backend).size(), testing::AllOf(testing::Ge(12u), testing::Le(19u)));
  }
  backend.SignIn("mayor");
  auto reached = [&] {
    Json missions = QuestLogOf(backend);
    return std::ranges::count_if(missions, [](auto& mission) { return mission["status"] == "PROGRESS_REACHED"; });
  };
  for (auto partner : {"CABBO", "CHOMVEL", "TUNARIO", "PANTRIX", "TRADORY", "FUVANTA", "PAGELUME", "SHOWVIK"}) {
    backend.Control(HttpMethod::Post, fmt::format("players/mayor/services/{}", partner));
  }
  auto earned = reached();
  // With nothing earned, the comparison after two weeks would hold for no reason.
  ASSERT_GT(earned, 0);
  backend.Now += std::chrono::days(14);
  EXPECT_EQ(reached(), earned);
}

TEST(BackendMissions, WhoIsPreparedAsAVeteranIsPastTheFirstAndCanStillRiseAsFarAsAsked) {
  TestBackend backend;
  for (auto player : {"settler", "mayor", "ferryman", "gamer", "builder"}) {
    SCOPED_TRACE(player);
    backend.SignIn(player);
    EXPECT_TRUE(FindMission(backend, "place-first-decor").is_null());
    EXPECT_TRUE(FindMission(backend, "rise-1").is_null());
    // An absent rise-5 has a null status, which keeps the loop going just as an unfinished one
    // does.
    while (FindMission(backend, "rise-5")["status"] != "PROGRESS_REACHED") {
      // Ends a loop that would otherwise never stop if the goal is out of reach: at 1000 a round,
      // after a hundred rounds at most.
      ASSERT_LT(backend.State()["Career"]["Experience"], 100'000) << "There are no more levels";
      backend.Control(HttpMethod::Post, fmt::format("players/{}/loot", player), {{"Experience", 1000}});
      if (Json rise = FindMission(backend, "rise-3"); rise["status"] == "PROGRESS_REACHED")
        backend.Post(ClaimPathOf(rise));
    }
  }
}

TEST(BackendEverydayRewards, OneADayThroughTheSeventhIntoANewWeek) {
  TestBackend backend;
  int coins = CoinsIn(backend);
  for (int day = 1; day <= 7; ++day, backend.Now += std::chrono::days(1)) {
    EXPECT_EQ(backend.Get("v1/everyday-reward")["rewardAvailability"], "AVAILABLE");
    // The second claim of a day must add nothing: fourteen claims come to the 700 coins of seven.
    for (int times = 0; times < 2; ++times) backend.Post("v1/everyday-reward/claim");
    Json week = backend.Get("v1/everyday-reward");
    EXPECT_EQ(week["rewardAvailability"], "NOT_AVAILABLE");
    EXPECT_EQ(week["claimedThisWeek"], day);
  }
  EXPECT_EQ(CoinsIn(backend), coins + 700);
  // The loop has moved the clock on to the eighth day, and only that begins the new week; on the
  // seventh the count still stood at 7.
  Json week = backend.Get("v1/everyday-reward");
  EXPECT_EQ(week["week"], 2);
  EXPECT_EQ(week["claimedThisWeek"], 0);
}

}  // namespace standins::backend
