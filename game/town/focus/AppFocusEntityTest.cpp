/*
 * Tests AppFocusEntity against a backend that answers only when told to, so that answers can be
 * late, fail or come in the wrong order. Requests are numbered from 0 in the order they were sent,
 * and Answer completes one by its number. The fixture notes each amount of coins that reaches the
 * town.
 */
#include "game/town/focus/AppFocusEntity.h"

#include "game/api/minigames/WinReports.h"
#include "game/api/player/LateCalls.h"
#include "game/api/test/ApiFixture.h"
#include "game/network/test/CannedHttpClient.h"
#include "game/town/resources/UserResourcesLogic.h"

namespace town {

namespace {

// Answers when the test does.
struct SlowBackend final : Object, network::IHttpClient {
  // Keeps the call open. Its place in Calls is the number that the tests use.
  network::ResponseTask SendAsync(network::HttpCall) override {
    return Calls.emplace_back(Completion::Certain).GetTask();
  }

  std::vector<CompletionSource<std::optional<HttpResponse>>> Calls;
};

struct AppFocus : api::ApiFixture {
  AppFocus() {
    AddTo(Game, Ctx.SetCurrencies->Subscribe([this](const data::Resources& all) {
      Coins.push_back(all.CoinsAmount);
      // Books the coins as well, since the entity reads the main screen by way of these resources.
      Ctx.UserResources->Set(data::RewardType::Coins, all.CoinsAmount);
    }));
    AddTo(Game, Ctx.SetUserLevel->Subscribe(
                    [this](const data::LevelWithProgress& level) { UserLevel = level.CurrentLevel; }));
  }

  void SetFocus(bool isFocused) {
    Focus->Execute(isFocused);
    Game.Run(0.1f);
  }
  void Answer(int call, int coins) {
    // The two levels differ on purpose: 7 must reach the town, and the 1 beside it must not.
    Json body = {{"resources", {{"coinsAmount", coins}}},
                 {"actionPoints", {{"currentAmount", 10 * coins}}},
                 {"currentLevel", {{"currentLevel", 1}}},
                 {"userInfo", {{"currentLevel", {{"currentLevel", 7}}}}},
                 {"notificationBadges", {{"levelUpAvailable", true}}}};
    Backend->Calls.at(call).Complete(HttpResponse{.Status = 200, .Body = ToText(body)});
    Game.Run(0.1f);
  }
  bool IsWaiting() const { return Ctx.IsApplicationUnfocused->Value(); }

  Ref<SlowBackend> Backend = New<SlowBackend>();
  Ref<Command<bool>> Focus = New<Command<bool>>();
  // Needs Backend and Focus above it, and Entity below needs this, so the order of the fields
  // matters. The plaque and UpdateMissions stay empty.
  AppFocusEntity::Ctx Ctx{
      .ApplicationFocusChanged = Focus,
      .HasUserLevelUp = New<Property<bool>>(),
      .SetUserLevel = New<Command<data::LevelWithProgress>>(),
      .SetActionPoints = New<Command<data::ActionPoints>>(),
      .SetCurrencies = New<Command<data::Resources>>(),
      .UpdatePinatas = New<Command<>>(),
      .StopTimerOnFocusChanged = New<Command<>>(),
      .NetworkClient = New<network::JsonClient>(Backend),
      .StopRewardAnimation = New<Command<>>(),
      .IsApplicationUnfocused = New<Property<bool>>(),
      .UserResources = AddTo(Game, New<UserResourcesLogic>(nullptr)),
  };
  Ref<AppFocusEntity> Entity = AddTo(Game, New<AppFocusEntity>(Ctx));
  std::vector<int> Coins;
  int UserLevel = 0;
};

}  // namespace

TEST_F(AppFocus, TheTownWaitsFromLeavingUntilItIsUpToDate) {
  int stops = 0;
  AddTo(Game, Merge({Ctx.StopTimerOnFocusChanged, Ctx.StopRewardAnimation}).Subscribe([&] { ++stops; }));
  SetFocus(false);
  // One from each of the two commands.
  EXPECT_EQ(stops, 2);
  SetFocus(true);
  EXPECT_TRUE(IsWaiting());

  Answer(0, 50);
  EXPECT_FALSE(IsWaiting());
  EXPECT_EQ(Coins, std::vector{50});
  EXPECT_EQ(UserLevel, 7);
  EXPECT_TRUE(Ctx.HasUserLevelUp->Value());
}

TEST_F(AppFocus, AnAnswerToAnEarlierReturnCountsForNothing) {
  // Two returns send calls 0 and 1, and the player is away again at the end. Call 0 was sent at
  // the second change and there have been five, so its answer is dropped.
  for (bool isFocused : {false, true, false, true, false}) SetFocus(isFocused);
  Answer(0, 1);
  EXPECT_TRUE(IsWaiting());

  SetFocus(true);
  // Call 2 belongs to the latest return and ends the waiting. Call 1 comes after it and changes
  // nothing.
  Answer(2, 3);
  Answer(1, 2);
  EXPECT_FALSE(IsWaiting());
  EXPECT_EQ(Coins, std::vector{3});
}

TEST_F(AppFocus, AWinThatArrivesMeanwhileIsInTheAmountsWhicheverAnswerComesFirst) {
  Servers->Answer("mini-game/success", "{}");
  SetFocus(false);
  SetFocus(true);
  // The report sends call 1 while call 0 is still open. Once call 1 has set 3 coins, the 1 coin of
  // call 0 is out of date, so it isn't applied and call 2 is sent in its place.
  The<api::WinReports>().Report({"stack", 1});
  Game.Run(0.1f);
  Answer(1, 3);
  Answer(0, 1);
  EXPECT_TRUE(IsWaiting());
  Answer(2, 3);
  EXPECT_FALSE(IsWaiting());
  EXPECT_EQ(Coins, (std::vector{3, 3}));
}

TEST_F(AppFocus, WhatMayStillChangeIsAskedForAtOnceAndLater) {
  The<api::LateCalls>().MayArrive->Set(true);
  Game.Run(0.1f);
  Answer(0, 1);
  // Just past the 30 seconds after which the second question is sent.
  Game.Run(31);
  Answer(1, 2);
  EXPECT_EQ(Coins, (std::vector{1, 2}));
}

TEST_F(AppFocus, NothingIsAskedForATownThatHasEnded) {
  // An open claim holds the request back. The resources end before the claim does, so letting go
  // of it must not send anything.
  auto claim = Ctx.UserResources->BeginClaim();
  SetFocus(false);
  SetFocus(true);
  Ctx.UserResources.As<UserResourcesLogic>()->Dispose();
  claim = nullptr;
  Game.Run(0.1f);
  EXPECT_THAT(Backend->Calls, testing::IsEmpty());
}

TEST_F(AppFocus, AFailureEndsTheWaitingTooAndIsMadeUpFor) {
  Game.ExpectError("no line");
  SetFocus(false);
  SetFocus(true);
  Backend->Calls.at(0).Fail(std::make_exception_ptr(Failure("no line")));
  Game.Run(0.1f);
  EXPECT_FALSE(IsWaiting());
  EXPECT_THAT(Coins, testing::IsEmpty());
  // Call 1 is the one that Return sends by itself after the failure.
  Answer(1, 5);
  EXPECT_EQ(Coins, std::vector{5});
}

}  // namespace town
