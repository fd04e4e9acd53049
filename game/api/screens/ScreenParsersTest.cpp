/*
 * Tests the main screen and profile parsers, and RewardParserUtils, against a fake backend with
 * canned answers. The fixture collects the ids of each MiningRefreshMessage, so a test can see
 * which buildings were told and how often. Load forces a request, runs the game for a moment and
 * clears that list, so what is in it later comes from the test's own steps.
 */
#include "engine/streams/MessageBroker.h"
#include "game/api/parsers/ApiData.h"
#include "game/api/player/ActionPointsParser.h"
#include "game/api/player/ResourcesParser.h"
#include "game/api/player/UserParser.h"
#include "game/api/rewards/RewardParserUtils.h"
#include "game/api/screens/MainScreenParser.h"
#include "game/api/screens/MiningRefreshMessage.h"
#include "game/api/screens/UserMenuParser.h"
#include "game/api/test/ApiFixture.h"
#include "game/config/game/GameConfig.h"

namespace api {

namespace {

using testing::ElementsAre;

// GLINTRA has neither status nor assetKey, which are required, and still does no harm, since its
// category is sorted out first. Both rewards lie in building 3.
constexpr auto Screen = R"({"actionPoints": {"currentAmount": 5}, "resources": {"resourcesAmount": 30},
    "notificationBadges": {"levelUpAvailable": true, "hasPartnerAvailableToUnlock": true,
        "partnersWithAvailableRewards": [{"buildingId": 3, "partnerId": 8}, {"buildingId": 3, "partnerId": 9}]},
    "userInfo": {"availableRegions": ["SOUTH"], "closedRegionsInfo": {"regionsWithLevels": {"WEST": 4}}},
    "partnerEvents": [{"category": "GLINTRA"}, {"category": "CABBO", "status": "LEVEL_UP", "assetKey": "taxi"}]})";

// The first level has two rewards to be claimed, the second none.
constexpr auto Menu = R"({"hasGlintra": false, "publicName": "Ann", "email": null, "services": null, "levelUpInfos":
    {"currentLevel": 2, "levelUpInfos": [{"level": 2}, {"level": 1,
        "commonReward": {"status": "AVAILABLE", "reward": {"actionPoints": {"points": 1}, "experience": 0, "resources": 0}},
        "bonusGlintraReward": {"status": "AVAILABLE", "reward": {"actionPoints": {"points": 1}, "experience": 0, "resources": 0}}}]}})";

struct ScreenParsersTest : ApiFixture {
  ScreenParsersTest() {
    // A message for all buildings is noted as 0.
    AddTo(Game, The<MessageBroker>().Receive<MiningRefreshMessage>().Subscribe(
                    [this](const MiningRefreshMessage& m) { Refreshed.push_back(m.MetaId.value_or(0)); }));
    Servers->Answer("v1/main-screen", Screen);
    Servers->Answer("v1/user/menu", Menu);
  }

  void Load() {
    Parser->RequestData(true);
    Game.Run(0.1f);
    Refreshed.clear();
  }

  // Members are built before the constructor's body but after ApiFixture, so the session is there
  // when the parser is fetched.
  Ref<MainScreenParser> Parser = The<ApiData>().Get<MainScreenParser>();
  std::vector<int64_t> Refreshed;
};

}  // namespace

TEST_F(ScreenParsersTest, TheMainScreenTellsOfAllAroundThePlayer) {
  Load();
  auto& screen = *Parser->GetLoadedData();
  EXPECT_EQ(screen.ActionPoints, 5);
  EXPECT_EQ(screen.UnclaimedLevelsRewards, 1);
  EXPECT_EQ(screen.RegionsWithLevels.at("WEST"), 4);
  ASSERT_EQ(screen.ServiceEvents.size(), 1);
  EXPECT_EQ(screen.ServiceEvents[0].EventType, ServiceEventType::Level_up);
  EXPECT_EQ(Parser->FindRewardingPartner(3), 8);
  // 8 is a partner, not a building.
  EXPECT_EQ(Parser->FindRewardingPartner(8), std::nullopt);
  EXPECT_TRUE(Parser->IsRewardAvailable(9));
  EXPECT_THAT(The<ApiData>().Get<UserParser>()->GetLoadedData()->AvailableRegions, ElementsAre("SOUTH"));

  Parser->UpdatePartnerLevelUp();
  Game.Run(0.1f);
  // One message for each of the two entries, then the general one of the data change, noted as 0.
  EXPECT_THAT(Refreshed, ElementsAre(3, 3, 0));
}

TEST_F(ScreenParsersTest, NewsThatWereShownStayAwayUntilTheBackendHasHeardOfIt) {
  // While this fails, TellShown keeps trying and CABBO stays among the shown partners.
  Servers->Answer("events/shown", "", 503);
  Load();
  Parser->TellShown({"CABBO"});
  Load();
  EXPECT_TRUE(Parser->GetLoadedData()->ServiceEvents.empty());
  Servers->Answer("events/shown", "{}");
  // Long enough for the next try, which succeeds and lets the name go.
  Game.Run(15);
  Load();
  EXPECT_EQ(Parser->GetLoadedData()->ServiceEvents.size(), 1) << "They have risen once more";
}

TEST_F(ScreenParsersTest, TheMainScreenFollowsWhatOthersLearn) {
  Load();
  The<ApiData>().Get<ResourcesParser>()->SetData({.ResourcesAmount = 30}, false);
  EXPECT_THAT(Refreshed, ElementsAre());
  The<ApiData>().Get<ResourcesParser>()->SetData({.ResourcesAmount = 20}, false);
  The<ApiData>().Get<ActionPointsParser>()->SetData({.CurrentAmount = 4}, false);
  EXPECT_EQ(Parser->GetLoadedData()->Resources, 20);
  EXPECT_EQ(Parser->GetLoadedData()->ActionPoints, 4);
  EXPECT_THAT(Refreshed, ElementsAre(0, 0));

  int updates = 0;
  Parser->UpdateData([&] { ++updates; });
  Game.Run(0.1f);
  // The profile is fresh now, so the callback runs at once and no frame is needed before the
  // check.
  Parser->UpdateData([&] { ++updates; });
  EXPECT_EQ(updates, 2);
  EXPECT_EQ(Servers->Count("user/menu"), 1);
  // One level with two rewards makes 2.
  EXPECT_EQ(Parser->GetLoadedData()->UnclaimedLevelsRewards, 2);
}

TEST_F(ScreenParsersTest, WhoWaitsForTheMainScreenIsToldWhenAllTriesHaveFailed) {
  Servers->Stall("v1/main-screen");
  int answers = 0;
  Parser->RequestData(false, [&](const std::optional<MainScreenData>& screen) { answers += screen->Resources == 0; });
  // Five tries of 15 seconds end at 75: nothing at 70, an answer by 80.
  Game.Run(70);
  EXPECT_EQ(answers, 0);
  Game.Run(10);
  EXPECT_EQ(answers, 1);

  Servers->Answer("v1/main-screen", Screen);
  // Nobody asks again here; the parser does so by itself after the failure.
  Game.Run(15);
  EXPECT_EQ(Parser->GetLoadedData()->Resources, 30) << "It is asked for until it comes";
}

TEST_F(ScreenParsersTest, AFailureTakesNothingAway) {
  auto menu = The<ApiData>().Get<UserMenuParser>();
  // The first round loads both records, the second gets 404 for them, and the first round's data
  // must still be there.
  for (int status : {200, 404}) {
    if (status != 200) Servers->Answer("", "", status);
    Load();
    menu->RequestData(true);
    Game.Run(0.1f);
  }
  The<ApiData>().Get<ActionPointsParser>()->SetData({.CurrentAmount = 4}, false);
  EXPECT_TRUE(Parser->IsRewardAvailable(9));
  EXPECT_EQ(menu->GetLoadedData()->PublicName, "Ann");
}

TEST_F(ScreenParsersTest, WhoeverAsksBeforeAnybodyIsSignedInHasAnotherTry) {
  auto session = config::GameConfig::Instance();
  auto ask = [] {
    The<ApiData>().Get<MainScreenParser>()->RequestData(true);
    The<ApiData>().Get<UserMenuParser>()->RequestData(true);
  };
  config::GameConfig::SetInstance(nullptr);
  ask();
  Game.Run(0.1f);
  // The requests made without a configuration report errors, which are expected.
  Game.TakeErrors();
  config::GameConfig::SetInstance(session);
  // The failed round must not leave the parsers believing that a request is still under way.
  ask();
  Game.Run(0.1f);
  EXPECT_EQ(Parser->GetLoadedData()->ActionPoints, 5);
  EXPECT_EQ(The<ApiData>().Get<UserMenuParser>()->GetLoadedData()->PublicName, "Ann");
}

TEST_F(ScreenParsersTest, AGrantedRewardIsAddedAndAllElseThatItChangesIsFetched) {
  auto& parsers = The<ApiData>();
  auto energy = parsers.Get<ActionPointsParser>();
  energy->SetData({.CurrentAmount = 2}, false);
  RewardParserUtils::SetDirtyByReward(std::nullopt);
  // Neither loot pieces nor tickets make any parser ask, so nothing is sent.
  RewardParserUtils::SetDirtyByReward(RewardData{.ExternalLootPieces = {{"ChestPark1"}}, .Tickets = 1});
  EXPECT_EQ(Servers->Count(), 0);
  EXPECT_FALSE(energy->IsRequestNeed());

  RewardParserUtils::SetDirtyByReward(RewardData{.ActionPoints = 3, .GlintraPoints = 1, .Resources = 4});
  // 2 + 3, counted without asking the backend, though the parser is then marked as in need of a
  // request.
  EXPECT_EQ(energy->GetLoadedData()->CurrentAmount, 5);
  EXPECT_TRUE(energy->IsRequestNeed());
  // These two are fetched at once instead of being added up.
  EXPECT_EQ(Servers->Count("user/resources"), 1);
  EXPECT_EQ(Servers->Count("user/glintra-info"), 1);
}

}  // namespace api
