/*
 * Asks for landings and finishes through the fixture's servers. Landings are checked for what is
 * read from them and for which failure a bad one gives. The last test changes the session in the
 * middle of a request, and counts what the servers were asked.
 */
#include "game/legacy/seasons/EventRequests.h"

#include "game/legacy/seasons/test/SeasonalAnswers.h"
#include "game/minigames/stack/rules/StackEventGameLevelConfig.h"

namespace legacy {

using namespace minigames;
using frame::EventTargetStatus;

namespace {

struct SeasonalRequestsTest : SeasonalFixture {
  struct Owner final : BaseDisposable {};
  // The requests are tied to this owner, which lasts as long as the game, so none of them is
  // cancelled by its end.
  Ref<Owner> Asking = AddTo(Game, New<Owner>());

  EventLandingInfo GetLanding(const Json& answer, int status = 200) {
    AnswerLanding("s", answer, status);
    return Await(Game, EventRequests::GetLanding(Asking, "s"));
  }
};

}  // namespace

TEST_F(SeasonalRequestsTest, ALandingHasTargetsWithLevelsOfItsGame) {
  auto answer = Landing("cabbo", 2, {Target(1, "REWARD_COLLECTED"), Target(2, "inprogress")});
  // The nested counter wins over "currentProgress", so 7 is expected below; its target of 9 isn't
  // used.
  answer["currentLevelProgress"] = {{"progress", {{"counter", {{"current", 7}, {"target", 9}}}}}};
  auto landing = GetLanding(answer);
  EXPECT_EQ(landing.CurrentLevel, 2);
  EXPECT_EQ(landing.CurrentProgress, 7);
  EXPECT_EQ(landing.EventReward.Resources, 999);
  ASSERT_EQ(landing.Levels.size(), 2);
  auto& target = *landing.Levels[1];
  EXPECT_EQ(landing.Levels[0]->Status(), EventTargetStatus::RewardCollected);
  EXPECT_EQ(target.Status(), EventTargetStatus::InProgress);
  EXPECT_EQ(target.RewardData().Resources, 200);
  // The opening is an hour ahead by the player's clock. The two seconds allow for the time that
  // the request takes.
  EXPECT_NEAR(std::chrono::duration<double>(target.OpeningDateTime() - The<Calendar>().UtcNow()).count(), 3600, 2);
  EXPECT_EQ(target.Levels().at(2)->GetConfig<frame::PointsEventGameLevelConfig>()->PointsAwarded, 10);

  // The same levels under another landing id must now be read as those of a stack game.
  answer["landingId"] = "cakes";
  answer["currentTimestamp"] = -1;
  // Without a counter the progress falls back to "currentProgress".
  answer["currentLevelProgress"] = {{"progress", Json::object()}};
  landing = GetLanding(answer);
  EXPECT_EQ(landing.CurrentProgress, 0);
  EXPECT_EQ(landing.Levels[0]->OpeningDateTime(), DateTime());
  auto tower = landing.Levels[0]->Levels().at(0)->GetConfig<stack::StackEventGameLevelConfig>();
  EXPECT_EQ(tower->Level.Speed.Initial, 2.5f);
  EXPECT_EQ(tower->Level.ExtraBlocks.at(stack::BlockType::Bonus).FirstSpawnMin, 3);
}

TEST_F(SeasonalRequestsTest, WhatIsNoLandingIsAFailure) {
  auto whole = Landing("cabbo", 1, {Target(1, "IN_PROGRESS")});
  // The body is a good landing, so only the status can be the reason for the failure.
  EXPECT_THROW(GetLanding(whole, 204), TransportFailure);
  EXPECT_THROW(GetLanding(whole, 404), TransportFailure);
  // Here the levels are missing, and below a status is unknown; both come with status 200 and fail
  // in the parsing.
  EXPECT_THROW(GetLanding({{"landingId", "cabbo"}}), BadData);
  EXPECT_THROW(GetLanding(Landing("cabbo", 1, {Target(1, "LOST")})), BadData);
}

TEST_F(SeasonalRequestsTest, ATargetIsNotFinishedForTheNextPlayer) {
  // Once the request hangs, and once it gets a 503, which would be asked again.
  for (bool isAnswered : {false, true}) {
    isAnswered ? Servers->Answer("/finish", "", 503) : Servers->Stall("/finish");
    int before = Servers->Count("/finish");
    auto late = EventRequests::FinishTarget(Asking, "s", 1);
    // Lets the first request go out under the old session before that ends.
    Game.Run(0.5f);
    Session->Dispose();
    Session = AddTo(Game, New<api::ApiSession>(network::ClientConfig{.Host = "https://api.test", .UserToken = "U"}));
    Game.Run(60);
    // A minute leaves time for another try, but the count may grow only by the first request, as a
    // second would go out with the new player's token.
    EXPECT_EQ(Servers->Count("/finish"), before + 1);
  }
}

}  // namespace legacy
