/*
 * Checks how stats and rewards follow the backend, with scripted server answers and game time that
 * is run by hand. Tell sets what the full request will answer and Update asks for it, so the
 * answer has to be set up first; Statuses then sums up the known regions in one string. The cases
 * lead from plain updates and tiers, through claims that are refused, lost or overtaken, to the
 * events at which DistrictsEntity asks again.
 */
#include "engine/frame/Calendar.h"
#include "engine/streams/MessageBroker.h"
#include "game/legacy/districts/DistrictsEntity.h"
#include "game/legacy/districts/test/DistrictsFixture.h"
#include "game/legacy/products/Products.h"
#include "game/minigames/frame/mediator/TutorialFlow.h"

namespace legacy {

using namespace std::chrono_literals;

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

using DistrictMiningTest = DistrictsFixture;

}  // namespace

TEST_F(DistrictMiningTest, KnowsWhatTheBackendLastToldOfEachRegion) {
  // The nameless region must be dropped. In the strings below, "!" marks an issued reward, "." a
  // claimed one and "?" none.
  Tell({{"CENTER", "REWARD_ISSUED"}, {"", "REWARD_ISSUED"}, {"SOUTH", "REWARD_CLAIMED"}});
  Update();
  EXPECT_EQ(Statuses(), "CENTER! SOUTH. ");
  auto& center = *Mining->Find("CENTER");
  EXPECT_EQ(center.TovnikProgress.Current, 3);
  EXPECT_EQ(center.TovnikProgress.Max, 8);
  EXPECT_EQ(center.GlintraProgress.Current, 0);
  EXPECT_EQ(center.Reward->Loot.Resources, 38);
  EXPECT_EQ(center.Reward->Loot.GetCount(api::RewardType::Brush), 1);
  Game.Run(60);
  // One minute of the reward's four hours has passed, and the tolerance leaves room for the time
  // the update took.
  EXPECT_NEAR(double(Mining->TimeToNextLoot().count()), double(TimeSpan(4h - 1min).count()), 2e6);

  // CENTER is missing from this answer and keeps its entry, while SOUTH comes without a reward and
  // loses its old one.
  Tell({{"SOUTH", ""}});
  Update();
  EXPECT_EQ(Statuses(), "CENTER! SOUTH? ");
  // A status with an unknown spelling spoils the whole answer: an error is logged, and WEST
  // doesn't appear.
  Servers->Answer("v2/mining", R"({"currentTime": 1, "regionsMining": [{"userRegionStats": {"regionName": "WEST"},
      "availableMining": {"status": "REWARD_LOST", "availabilityEnd": 1, "regionLoot": {}}}]})");
  Update();
  EXPECT_FALSE(Game.TakeErrors().empty());
  Servers->Refuse("v2/mining");
  Update();
  EXPECT_EQ(Statuses(), "CENTER! SOUTH? ");

  // In the tutorial an update empties the map and sends nothing.
  The<minigames::frame::TutorialFlow>().PlayingTutorial = true;
  int requests = Servers->Count();
  Update();
  EXPECT_THAT(Mining->Stats(), IsEmpty());
  EXPECT_EQ(Servers->Count(), requests);
}

TEST_F(DistrictMiningTest, AsksUntilTheBackendTells) {
  Servers->Answer("v2/mining", "", 503);
  Update();
  Tell({{"CENTER", "REWARD_ISSUED"}});
  // Nobody calls Update again: the one that met the 503 goes on asking until it gets the good
  // answer.
  Game.Run(15);
  EXPECT_EQ(Statuses(), "CENTER! ");
}

TEST_F(DistrictMiningTest, AProgressReachesATierAtItsCutoff) {
  DistrictMiningStats stats{.RewardCutoffs = {0, 0.3f, 0.7f, 1}};
  std::vector<int> tiers;
  // Values just below and exactly at the cutoffs: 0.25 is still tier 0, and 0.3 begins tier 1.
  // Even -1 gives tier 0, as does a list without cutoffs.
  for (float progress : {-1.0f, 0.25f, 0.3f, 0.69f, 0.7f, 1.0f}) tiers.push_back(stats.ProgressToTier(progress));
  EXPECT_THAT(tiers, ElementsAre(0, 0, 1, 1, 2, 3));
  EXPECT_EQ(DistrictMiningStats().ProgressToTier(1), 0);
}

TEST_F(DistrictMiningTest, GivesARewardOnceAndOnlyWhenItIsGranted) {
  Tell({{"CENTER", "REWARD_ISSUED"}, {"SOUTH", "REWARD_ISSUED"}});
  Update();
  std::vector<int> coins;
  AddTo(Game, Claimed->Subscribe([&](const api::RewardData& loot) { coins.push_back(loot.Resources); }));
  // Starts both claims at once. While CENTER's is under way, SOUTH's has to be turned away. The
  // sum has 1 for CENTER and 2 for SOUTH, so 3 would mean that both were granted.
  auto claim = [&] {
    auto first = Mining->Claim("CENTER", "star"), second = Mining->Claim("SOUTH", "star");
    Game.Run(0.1f);
    return Await(Game, first).has_value() + 2 * Await(Game, second).has_value();
  };

  // Plays a part only in the last round, when CENTER has nothing left and SOUTH's claim is really
  // sent.
  Servers->Answer("SOUTH/mining/claim", "{}", 500);
  Servers->Answer("CENTER/mining/claim", "{}", 500);
  EXPECT_EQ(claim(), 0);
  // A grant that names another region counts as none and is logged as an error.
  Servers->Answer("CENTER/mining/claim", R"({"status": "REWARD_CLAIMED", "regionName": "WEST"})");
  EXPECT_EQ(claim(), 0);
  EXPECT_THAT(Game.TakeErrors(), ElementsAre(testing::HasSubstr("response for WEST")));
  EXPECT_EQ(Statuses(), "CENTER! SOUTH! ");

  Servers->Answer("CENTER/mining/claim", R"({"status": "REWARD_CLAIMED", "regionName": "CENTER"})");
  EXPECT_EQ(claim(), 1);
  EXPECT_EQ(claim(), 0) << "The first has nothing any more, and the backend refuses the second";
  EXPECT_EQ(Statuses(), "CENTER. SOUTH! ");
  // Of four rounds one was granted, so the command has run once.
  EXPECT_THAT(coins, ElementsAre(38));
}

TEST_F(DistrictMiningTest, AsksWhatHasBecomeOfAClaimWhoseAnswerGotLost) {
  Tell({{"CENTER", "REWARD_ISSUED"}, {"SOUTH", "REWARD_ISSUED"}});
  Update();
  Servers->On("mining/claim", [](HttpLine& line) { line.Fail("cut"); });
  // The server has counted CENTER's claim though its answer was cut off, and the full update after
  // the failure finds that out. SOUTH is still issued there, so its claim counts as not granted.
  Tell({{"CENTER", "REWARD_CLAIMED"}, {"SOUTH", "REWARD_ISSUED"}});
  EXPECT_EQ(Await(Game, Mining->Claim("CENTER", "star")).value().Resources, 38);
  EXPECT_FALSE(Await(Game, Mining->Claim("SOUTH", "star")));
  EXPECT_EQ(Statuses(), "CENTER. SOUTH! ");
  Game.TakeErrors();
}

TEST_F(DistrictMiningTest, AClaimOfWhichNobodyCanTellBlocksNoOther) {
  Tell({{"CENTER", "REWARD_ISSUED"}, {"SOUTH", "REWARD_ISSUED"}});
  Update();
  Servers->On("CENTER/mining/claim", [](HttpLine& line) { line.Fail("cut"); });
  Servers->Answer("SOUTH/mining/claim", R"({"status": "REWARD_CLAIMED", "regionName": "SOUTH"})");
  Servers->Answer("v2/mining", "", 503);
  auto lost = Mining->Claim("CENTER", "star");
  // Neither the claim nor the question about it is answered. That question is given up after 5
  // seconds, so 10 are enough.
  Game.Run(10);
  ASSERT_TRUE(lost.IsDone());
  EXPECT_FALSE(lost.Result());
  // Gets through only if the lost claim has reset the claiming flag.
  EXPECT_TRUE(Await(Game, Mining->Claim("SOUTH", "star")));
}

// Its star would be back, and give nothing.
TEST_F(DistrictMiningTest, IsntTakenInByAnAnswerFromBeforeTheClaim) {
  Tell({{"CENTER", "REWARD_ISSUED"}});
  Update();
  Servers->Stall("v2/mining");
  Update();
  // The request from before the claim, held back to be answered after it.
  auto late = Servers->Requests.back();
  Servers->Answer("mining/claim", R"({"status": "REWARD_CLAIMED", "regionName": "CENTER"})");
  Mining->Claim("CENTER", "star");
  Game.Run(0.1f);
  Tell({{"CENTER", "REWARD_CLAIMED"}, {"SOUTH", "REWARD_ISSUED"}});
  // Arrives once the claim is granted, so it is thrown away and the update asks again. It lists no
  // regions, so SOUTH below can only come from the second answer.
  late->Answer({.Status = 200, .Body = ToText({{"currentTime", 1}, {"regionsMining", Json::array()}})});
  Game.Run(0.1f);
  EXPECT_EQ(Statuses(), "CENTER. SOUTH! ");
}

TEST_F(DistrictMiningTest, IsAskedForWhenSomethingMayHaveChanged) {
  auto loaded = New<Command<bool>>();
  auto user = New<Property<std::string>>();
  auto buildings = New<Command<>>();
  auto news = New<Command<std::string>>();
  // With the feature off, only `loaded` with true and the notification of issued rewards still
  // lead to a request.
  for (bool isOn : {true, false}) {
    Tell({{"CENTER", "REWARD_ISSUED"}});
    // Says 5 where the full answer says 3, so the count below tells which of the two came last.
    Servers->Answer("user-regions-stats", ToText({{"userRegionsStats", {StatsOf("CENTER", 5, 0.6f)}}}));
    user->Set("");
    auto districts = AddTo(Game, New<DistrictsEntity>({.TovnikLoaded = loaded,
                                                       .UserId = user,
                                                       .FeatureEnabled = isOn,
                                                       .BuildingsChanged = buildings,
                                                       .Notifications = *news,
                                                       .RewardClaimed = Claimed}));
    // Returns how many full and light requests an act has caused: "1+0" is one full request and no
    // light one.
    auto asks = [&](auto act) {
      int all = Servers->Count("v2/mining"), stats = Servers->Count("user-regions-stats");
      act();
      Game.Run(0.1f);
      return fmt::format("{}+{}", Servers->Count("v2/mining") - all, Servers->Count("user-regions-stats") - stats);
    };
    EXPECT_EQ(asks([&] { buildings->Execute(); }), isOn ? "1+0" : "0+0") << "Nothing is known yet";
    EXPECT_EQ(asks([&] { loaded->Execute(false); }), "0+0");
    EXPECT_EQ(asks([&] { loaded->Execute(true); }), "1+0");
    EXPECT_EQ(asks([&] { user->Set("7"); }), isOn ? "1+0" : "0+0");
    EXPECT_EQ(asks([&] { news->Execute(R"({"operation": "regional-mining-issued"})"); }), "1+0");
    EXPECT_EQ(asks([&] { news->Execute(R"({"operation": "level-up"})"); }), "0+0");
    EXPECT_EQ(asks([&] { news->Execute("{}"); }), "0+0");
    // By now each known region has a reward, so the light request is enough.
    EXPECT_EQ(asks([&] { buildings->Execute(); }), isOn ? "0+1" : "0+0");
    auto& center = *districts->Mining()->Find("CENTER");
    EXPECT_EQ(center.TovnikProgress.Current, isOn ? 5 : 3);
    // The light answer has no reward, so this one must have been carried over.
    EXPECT_TRUE(center.HasRewardToClaim());
    auto refresh = [] { The<MessageBroker>().Publish(ProductsRefreshedResponseMessage()); };
    EXPECT_EQ(asks(refresh), "0+0") << "The town opens";
    EXPECT_EQ(asks(refresh), isOn ? "1+0" : "0+0") << "A partner's house may have come";
    // Jumps past the end of the rewards, so that the next check finds the remaining time below
    // zero.
    The<Calendar>().Jump(4h);
    Tell({{"CENTER", "REWARD_ISSUED"}});
    EXPECT_EQ(asks([&] { Game.Run(61); }), isOn ? "1+0" : "0+0") << "There are new ones";
    The<Calendar>().Jump(4h);
    Servers->Answer("v2/mining", "", 503);
    // If each minute started another update, about ten would be asking side by side by now, which
    // the limit below is meant to catch.
    Game.Run(600);
    int asked = Servers->Count("v2/mining");
    Game.Run(60);
    EXPECT_LE(Servers->Count("v2/mining") - asked, 10) << "One question goes on, and no other with each minute";
    // The commands are shared by both rounds, so the first entity must be gone before the second
    // round uses them.
    districts->Dispose();
  }
}

}  // namespace legacy
