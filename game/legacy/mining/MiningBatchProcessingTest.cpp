/*
 * Drives the claims against a fake backend that answers when told to, and compares the coins shown
 * and the request bodies sent. The player starts with 100 coins and each claim's id is its worth,
 * so sums tell which claims count. One test follows bursts, order and cooldown, the other a
 * refused batch and an unreadable answer.
 */
#include "game/legacy/mining/MiningBatchProcessing.h"

#include "game/api/player/Coins.h"
#include "game/api/player/UserProgress.h"
#include "game/api/test/ApiFixture.h"

namespace legacy {

namespace {

using testing::ElementsAre;

struct MiningClaims : api::ApiFixture {
  MiningClaims() { Coins->Count->Set(100); }

  // Each gives as many coins as its id says.
  void Claim(int id) { Claims->Claim({.Id = id, .MetaId = id + 1000, .Reward = {.Resources = id}}); }
  int Shown() const { return Coins->Count->Value(); }
  std::vector<std::string> Sent() const {
    std::vector<std::string> bodies;
    for (auto& line : Servers->Requests) bodies.push_back(line->Request().Body);
    return bodies;
  }
  // Goes to the latest request, and gives level 3 with 7 experience whatever the coins.
  void Answer(int coins, int status = 200) {
    Servers->Requests.back()->Answer({.Status = status,
                                      .Body = fmt::format(R"({{"glaringUserState": {{
      "resources": {{"resourcesAmount": {}}},
      "currentLevel": {{"currentLevel": 3, "progress": {{"counter": {{"current": 7, "target": 50}}}}}}}}}})",
                                                          coins)});
    Game.Run(0.05f);
  }

  Ref<api::Coins> Coins = AddTo(Game, New<api::Coins>());
  Ref<api::UserProgress> Progress = AddTo(Game, New<api::UserProgress>());
  std::vector<int64_t> Failed;
  Ref<MiningBatchProcessing> Claims = AddTo(
      Game,
      New<MiningBatchProcessing>(
          {.UserProgress = Progress, .Coins = Coins, .ClaimsFailed = [this](const std::vector<MiningData>& claims) {
             for (auto& mining : claims) Failed.push_back(mining.Id);
           }}));
};

}  // namespace

TEST_F(MiningClaims, CountAtOnceTravelTogetherAndStayOnTopOfTheAnswer) {
  Claim(10);
  Game.Run(0.5f);
  Claim(11);
  EXPECT_EQ(Shown(), 121);
  EXPECT_THROW(Claim(10), ArgumentError);
  // That is 1.2 seconds after the first claim but 0.7 after the second, which started the wait of
  // 0.75 anew.
  Game.Run(0.7f);
  EXPECT_THAT(Sent(), testing::IsEmpty()) << "another one may come";
  Game.Run(0.1f);
  ASSERT_THAT(Sent(), ElementsAre(R"({"miningIds":[10,11]})"));

  Claim(20);
  Claims->EnqueueBatch();
  Claim(1);
  Game.Run(0.6f);
  EXPECT_EQ(Sent().size(), 1u) << "one after the other";
  Answer(500);
  // The 500 of the answer, with the queued 20 and the open 1 on top.
  EXPECT_EQ(Shown(), 521);
  EXPECT_EQ(Progress->Level->Value(), 3);
  EXPECT_EQ(Progress->CurrentExp->Value(), 7);
  EXPECT_THAT(Sent(), ElementsAre(testing::_, R"({"miningIds":[20]})"));

  Claims->EnqueueBatch();
  Answer(520);
  EXPECT_EQ(Sent().size(), 2u) << "not so soon after the last one";
  Game.Run(0.5f);
  EXPECT_EQ(Sent().size(), 3u);
  EXPECT_EQ(Shown(), 521);
}

TEST_F(MiningClaims, AFailureTakesBackItsOwnAndNoOthers) {
  Claim(10);
  Claims->EnqueueBatch();
  Game.Run(0.1f);
  Claim(20);
  Answer(0, 500);
  // Of the 130 shown, the refused 10 goes and the 20 claimed meanwhile stays.
  EXPECT_EQ(Shown(), 120);
  EXPECT_THAT(Failed, ElementsAre(10));
  EXPECT_FALSE(Claims->IsClaiming(10));

  // Long enough for the idle timer to close the batch of 20 and for the cooldown to pass.
  Game.Run(1);
  Servers->Requests.back()->Answer({.Body = "<html>"});
  Game.Run(0.1f);
  EXPECT_EQ(Shown(), 100);
  EXPECT_THAT(Failed, ElementsAre(10, 20));
  Game.TakeErrors();
}

}  // namespace legacy
