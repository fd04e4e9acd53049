/*
 * Executes endpoints against the fixture's servers and compares each request as one line of verb,
 * path and body. That covers how placeholders are filled and escaped, which endpoints build their
 * own path, and what the body holds. Endpoints keep their last body between calls, so the order of
 * some expectations matters.
 */
#include "game/api/endpoints/MiniGameRequests.h"
#include "game/api/endpoints/MissionRequests.h"
#include "game/api/endpoints/PlayerRequests.h"
#include "game/api/endpoints/SeasonalRequests.h"
#include "game/api/endpoints/TownRequests.h"
#include "game/api/test/ApiFixture.h"
#include "game/config/game/GameConfig.h"

namespace api {

namespace {

struct ApiEndpointsTest : ApiFixture {
  // What a request looks like to the server.
  template <class T, class... Body>
  std::string Sent(Body... body) {
    // With no argument, `Execute` sends the endpoint with the body it already has.
    The<Api>().Get<T>()->Execute(body...);
    auto& request = Servers->LastRequest();
    // The 6 is the length of ".test/", so the path starts after the host's slash. The host itself
    // isn't compared.
    auto path = request.Url.substr(request.Url.find(".test/") + 6);
    return fmt::format("{} {}{}{}", VerbOf(request.Method), path, request.Body.empty() ? "" : " ", request.Body);
  }
};

}  // namespace

TEST_F(ApiEndpointsTest, OfMinigamesSendTheLevelAsANumberAndThenAsAText) {
  EXPECT_EQ(
      Sent<ApiStartMiniGame>(RequestStartMiniGame{"match3", 5}),
      R"(POST v1/mini-game/start?miniGameBusinessId=match3&gameLevel=5 {"miniGameBusinessId":"match3","gameLevel":5})");
  // The level is 5 in the address but the text "5" in the body.
  EXPECT_EQ(Sent<ApiSendMiniGameFail>(RequestEndMiniGame{"match3", 5}),
            R"(POST v1/mini-game/fail?miniGameBusinessId=match3&level=5 {"miniGameBusinessId":"match3","level":"5"})");
  // Only the address has the type in capitals; the body keeps it as given.
  EXPECT_EQ(Sent<ApiMatch3UseItem>(RequestMatch3Item{"Brush"}),
            R"(POST v2/mini-game/match3/items/BRUSH/use {"itemType":"Brush"})");
  EXPECT_EQ(Sent<ApiOlympicGamesList>(), "GET WebGames/gamesList.json");
  // `Sent` drops the host, so the content server is checked here.
  EXPECT_TRUE(Servers->LastRequest().Url.starts_with("https://content.test/"));
}

TEST_F(ApiEndpointsTest, PutWhatTheyAreToldIntoTheirAddresses) {
  EXPECT_EQ(Sent<ApiLevelUpReward>(RequestLevelUpReward{4}), "POST v1/level-up/4/reward");
  // A negative level takes the number out of the path altogether.
  EXPECT_EQ(Sent<ApiLevelUpReward>(RequestLevelUpReward{-1}), "POST v1/level-up/reward");
  EXPECT_EQ(Sent<ApiUserMapRegions>(RequestRegions{{"EAST", "WEST"}}), "PUT v1/user/map/regions?new=EAST,WEST");
  EXPECT_EQ(Sent<ApiUserMapRegions>(RequestRegions{}), "PUT v1/user/map/regions?new=");
  EXPECT_EQ(Sent<ApiGetSeasonalLevelState>(RequestApiGetSeasonalLevelState{"river", 2}),
            "GET v2/seasonal-events/river/levels/2");
  EXPECT_EQ(Sent<ApiAcceptMission>(RequestMission{"m1"}),
            R"(PUT v1/mission/accept?userMissionId=m1 {"userMissionId":"m1"})");
  // Nothing is passed, so "m1" from the expectation before is sent again.
  EXPECT_EQ(Sent<ApiAcceptMission>(), R"(PUT v1/mission/accept?userMissionId=m1 {"userMissionId":"m1"})");
  // The slash, "?" and "&" are escaped, so the id stays one segment of the path and can't start a
  // query.
  EXPECT_EQ(Sent<ApiGetPinata>(RequestApiGetPinata{"../user?x=1&y"}), "GET v1/pinatas/..%2Fuser%3Fx%3D1%26y");
}

TEST_F(ApiEndpointsTest, SendLists) {
  EXPECT_EQ(Sent<ApiMetas>(RequestMetas{{7, 9}}), R"(POST v1/metas {"ids":[7,9]})");
  // An empty list is still sent, as [].
  EXPECT_EQ(Sent<ApiMetas>(RequestMetas{}), R"(POST v1/metas {"ids":[]})");
  EXPECT_EQ(Sent<ApiMiningClaimBatch>(RequestMiningClaimBatch{{7}}), R"(POST v1/mining/claim-batch {"miningIds":[7]})");
}

TEST_F(ApiEndpointsTest, TheStartNamesTheInvitationAndSendsItsTextAsItIs) {
  // This has to come before the invitation is set, as the path depends on the configuration at the
  // time of the call.
  EXPECT_EQ(Sent<ApiStart>(), "POST v1/start?locale=ru-RU");
  config::GameConfig::Instance()->InviteCodeReceived = "a&b";
  // An unescaped "&" would end the parameter. The space in the body shows that the text isn't
  // parsed and written anew.
  EXPECT_EQ(Sent<ApiStart>(RequestStart{"{\"a\": 1}"}), "POST v1/start?inviteCode=a%26b&locale=ru-RU {\"a\": 1}");
}

TEST_F(ApiEndpointsTest, ADestroyedVehicleIsNamedByItsOwnResponse) {
  Servers->Answer("", "");
  auto destroy = The<Api>().Get<ApiDestroyVehicle>();
  // The second call replaces the endpoint's body before the first answer is looked at. The first
  // must still get id 1.
  auto first = destroy->Execute({1}), second = destroy->Execute({2});
  EXPECT_EQ(Await(Game, second)->CardInstanceId, 2);
  // Read without waiting, so the first has to be finished once the second is.
  EXPECT_EQ(first.Result()->CardInstanceId, 1);
}

}  // namespace api
