#include "engine/test/Await.h"
#include "engine/test/FakeTransport.h"
#include "game/analytics/test/RecordedAnalytics.h"
#include "game/minigames/merge/analytics/MergeAnalyticsSender.h"
#include "game/minigames/merge/network/MergeRequests.h"
#include "game/minigames/merge/network/NetworkClientEntity.h"
#include "game/minigames/merge/network/UserSyncEntity.h"

namespace minigames::merge {

namespace {

using testing::ElementsAre;
using enum network::ClientErrorType;

}  // namespace

struct MergeNetwork : testing::Test {
  MergeNetwork() {
    AddTo(Game, Client->OnError().Subscribe([this](auto& error) { Errors.push_back(error); }));
  }

  Ref<UserSyncEntity> StartSync() {
    return New<UserSyncEntity>({.NetworkClient = Client,
                                .UserId = Saved.UserId,
                                .ApplicationFocus = HasFocus,
                                .Analytics = New<MergeAnalyticsSender>(Analytics),
                                .Version = New<Property<std::string>>("v7"),
                                .OrdersEmulationEnabled = IsTrial,
                                .MarkGame = [this] { return Stands; },
                                .ShowRestart = [this] { ++Restarts; },
                                .OnLost = [this] { ++Losses; }});
  }
  // The bodies of the changesets so far, without the mark that they begin with.
  std::vector<std::string> Changesets() const {
    std::vector<std::string> bodies;
    for (auto& line : Servers->Requests) bodies.push_back(line->Request().Body.substr(3));
    return bodies;
  }

  // The operations that this board lacks.
  static std::vector<Json> Unsent(const UserNetworkState& saved) {
    std::vector<Json> operations;
    for (auto& changeset : FindUnsentChanges(saved).Changesets) {
      operations.insert(operations.end(), changeset.Operations.begin(), changeset.Operations.end());
    }
    return operations;
  }

  TestGame Game;
  Ref<FakeTransport> Servers = New<FakeTransport>();
  Ref<NetworkClientEntity> Client =
      New<NetworkClientEntity>(network::ClientConfig{.Host = "https://api.test/merge", .UserToken = "secret"});
  Ref<analytics::RecordedAnalytics> Analytics = New<analytics::RecordedAnalytics>();
  Ref<Property<bool>> HasFocus = New<Property<bool>>(true), IsTrial = New<Property<bool>>();
  std::vector<network::ClientErrorData> Errors;
  GameMark Stands{.Orders = {5}};
  // As the backend has it, which has not heard of anything yet.
  UserNetworkState Saved{.UserId = 4, .UserOrders = {.ActiveOrders = {{.OrderId = {4}}}}};
  int Restarts = 0, Losses = 0;
};

TEST_F(MergeNetwork, TellsWhatAStatusMeans) {
  const std::tuple<int, std::string_view, network::ClientErrorType> cases[] = {
      {400, R"({"code": "mini-game-level-out-of-sync"})", OutOfSync},
      {400, "", ServerError},
      {401, "", UnknownError},
      {403, "forbidden-location user-not-in-whitelist", LocationError},
      {404, "", NotFound},
      {500, "", ServerError},
      {503, "", UnknownError},
  };
  for (auto& [status, body, type] : cases) {
    Servers->Answer("", std::string(body), status);
    EXPECT_FALSE(Await(Game, GameStartPostRequest(Client).PostAsync()));
    EXPECT_EQ(Errors.back().Error, type) << status;
  }
  EXPECT_EQ(Servers->LastRequest().Url, "https://api.test/merge/v1/game/start");
  EXPECT_EQ(Servers->LastRequest().Headers.Find("Authorization"), "Bearer secret");
  EXPECT_EQ(Errors.size(), std::size(cases));
}

TEST_F(MergeNetwork, ReadsWhatTheGameStartsWith) {
  Servers->Answer("v1/game/state", R"({"userId": 4, "timestamp": 1749632400000, "wallet": {"TOVNIK_COINS": 12},
    "energy": {"lastRestoredAtUtc": "2025-06-11T09:00:00Z", "restorePointDuration": "PT2M",
               "fullness": {"current": 7, "capacity": 100}},
    "board": {"cells": [{"position": {"x": 0, "y": 1}, "lock": true}], "items": [
      {"position": {"x": 0, "y": 1}, "item": {"id": 3, "metaId": "Tree1", "lock": false, "generator": null}}]},
    "userOrders": {"activeOrders": [{"orderId": {"id": 5}, "orderMeta": "first", "status": "IN_PROGRESS",
      "orderItemStates": [{"itemMetaId": "Tree2", "orderItemStatus": "SUBMITTED"}]}]}})");
  auto state = Await(Game, UserStateGetRequest(Client).GetAsync());
  EXPECT_EQ(state->Wallet.Coins, 12);
  EXPECT_EQ(state->Energy.RestorePointDuration, std::chrono::minutes(2));
  EXPECT_TRUE(state->Board.Cells[0].IsLocked);
  EXPECT_EQ(state->Board.Items[0].Item.MetaId, "Tree1");
  EXPECT_EQ(state->UserOrders.ActiveOrders[0].OrderItemStates[0].OrderItemStatus, OrderItemNetworkStatus::SUBMITTED);

  Servers->Answer("v1/game/tutorial/steps", R"({"stepIds": ["a", "", "a", null]})");
  EXPECT_THAT(Await(Game, TutorialPassedStepsGetRequest(Client).GetAsync()), ElementsAre("a"));
  Servers->Answer("v1/boards/tilemap", R"({"closedCellsSprites": {"3:4": 2, "1:2:9": 1, "x:1": 5, "7": 1}})");
  Game.ExpectError("\"x:1\"");
  Game.ExpectError("\"7\"");
  EXPECT_THAT(Await(Game, BoardTilemapGetRequest(Client).GetAsync()),
              ElementsAre(testing::Pair(std::pair(1, 2), 1), testing::Pair(std::pair(3, 4), 2)));
}

TEST_F(MergeNetwork, SendsWhatWasDoneEveryTenSeconds) {
  Servers->Answer("v3/game/changeset", R"({"reload": true})");
  auto sync = StartSync();
  Game.Run(11);
  EXPECT_THAT(Changesets(), ElementsAre()) << "Nothing was done";

  sync->CompleteOrder(5);
  sync->InventoryPop({.Coord = {1, 2}}, 9);
  IsTrial->Set(true);
  sync->CompleteOrder(6);
  Game.Run(8);
  EXPECT_THAT(Changesets(), ElementsAre());
  Game.Run(2);
  EXPECT_THAT(Changesets(),
              ElementsAre(R"({"changes":[{"operation":"COMPLETE_ORDER","orderClientId":5},)"
                          R"({"operation":"POP_INVENTORY","to":{"position":{"x":1,"y":2},"itemId":null,"metaId":null},)"
                          R"("newItemClientId":9}],"version":"v7"})"));
  EXPECT_EQ(Restarts, 1);
  EXPECT_THAT(Analytics->Names(), ElementsAre("Merge.Network.Sync"));
}

TEST_F(MergeNetwork, SendsAtOnceWhenTheGameIsPutAwayAndNothingMoreAfterAFailure) {
  auto sync = StartSync();
  sync->CompleteOrder(1);
  HasFocus->Set(false);
  Game.Run(0.5f);
  sync->CompleteOrder(2);
  auto quit = sync->ForceSync();
  Game.Run(0.5f);
  EXPECT_EQ(Servers->Requests.size(), 2) << "The second doesn't wait for the first";
  Servers->Requests[1]->Answer({.Status = 200, .Body = R"({"reload": false})"});
  Game.Run(0.5f);
  EXPECT_FALSE(quit.IsDone());

  Game.ExpectError("User State Sync failed");
  AddTo(Game, Client->OnError().Subscribe([sync](auto& error) { EXPECT_FALSE(sync->Outlives(error)); }));
  Servers->Requests[0]->Answer({.Status = 500});
  Await(Game, quit);
  sync->CompleteOrder(3);
  Await(Game, sync->ForceSync());
  EXPECT_EQ(Servers->Requests.size(), 2);
  EXPECT_EQ(Errors.size(), 1);
  EXPECT_EQ(Losses, 0);
}

TEST_F(MergeNetwork, KeepsWhatHadNoAnswerWhenThePlayerLeftAndForgetsItWhenItComes) {
  auto leave = [this] {
    auto sync = StartSync();
    sync->CompleteOrder(1);
    HasFocus->Set(false);
    EXPECT_EQ(Unsent(Saved).size(), 1) << "The system may end a game that is put away";
    HasFocus->Set(true);
    sync->CompleteOrder(2);
    sync->Dispose();
    EXPECT_EQ(Unsent(Saved).size(), 2);
  };
  leave();
  Game.Run(0.5f);
  Servers->Requests[0]->Answer({.Status = 200, .Body = R"({"reload": false})"});
  Game.Run(0.5f);
  EXPECT_THAT(Unsent(Saved), ElementsAre(testing::Contains(Json(2))));

  // The answer is lost, but the board tells.
  ForgetUnsentChanges();
  auto sync = StartSync();
  sync->CompleteOrder(1);
  sync->ForceSync();
  sync->Dispose();
  auto arrived = Saved;
  arrived.UserOrders.ActiveOrders = {{.OrderId = {5}}};
  EXPECT_THAT(Unsent(arrived), ElementsAre());
  EXPECT_THAT(Unsent(Saved), ElementsAre()) << "It would be sent again when the board has changed";
}

TEST_F(MergeNetwork, AsksWhetherAChangesetHasArrivedBeforeItSendsItAgain) {
  auto standsWith = [](int order) {
    return fmt::format(R"({{"userId": 4, "userOrders": {{"activeOrders": [{{"orderId": {{"id": {}}}}}]}}}})", order);
  };
  auto sync = StartSync();
  AddTo(Game, Client->OnError().Subscribe([sync](auto& error) { EXPECT_TRUE(sync->Outlives(error)); }));
  // The answer was lost, or the changeset itself.
  for (auto [order, sent] : {std::pair(5, 1), std::pair(4, 2)}) {
    Servers->Requests.clear();
    Servers->Refuse("");
    sync->CompleteOrder(4);
    Game.Run(15);
    Servers->Answer("changeset", R"({"reload": false})");
    Servers->Answer("game/state", standsWith(order));
    Game.Run(5);
    EXPECT_EQ(Servers->Count("changeset"), sent);
  }

  // It comes late, and then the second is refused.
  Servers->Refuse("");
  sync->CompleteOrder(4);
  Game.Run(11);
  Servers->Answer("game/state", standsWith(4));
  Servers->On("changeset", [&](HttpLine& line) {
    Servers->Answer("game/state", standsWith(5));
    line.Answer({.Status = 400, .Body = R"({"code": "mini-game-level-out-of-sync"})"});
  });
  Game.Run(10);
  EXPECT_EQ(Losses, 0);

  Servers->Refuse("");
  sync->CompleteOrder(4);
  Game.Run(60);
  EXPECT_EQ(Losses, 1);
  Servers->Requests.clear();
  sync->CompleteOrder(4);
  Game.Run(11);
  EXPECT_EQ(Servers->Requests.size(), 0);
  Game.TakeErrors();
}

TEST_F(MergeNetwork, SendsAgainWhatHasOvertakenItsForerunner) {
  Servers->Answer("game/state", R"({"userId": 4, "userOrders": {"activeOrders": [{"orderId": {"id": 4}}]}})");
  auto sync = StartSync();
  AddTo(Game, Client->OnError().Subscribe([sync](auto& error) { EXPECT_TRUE(sync->Outlives(error)); }));
  for (int order : {1, 2}) {
    sync->CompleteOrder(order);
    sync->ForceSync();
  }
  Game.Run(0.5f);
  ASSERT_EQ(Servers->Requests.size(), 2);
  Servers->Requests[1]->Answer({.Status = 400, .Body = R"({"code": "mini-game-level-out-of-sync"})"});
  Game.Run(0.5f);
  Servers->Requests[0]->Answer({.Status = 200, .Body = R"({"reload": false})"});
  Servers->Answer("changeset", R"({"reload": false})");
  Await(Game, sync->ForceSync());
  EXPECT_EQ(Servers->Count("changeset"), 3);
  EXPECT_EQ(Losses, 0);
  sync->Dispose();
  EXPECT_THAT(Unsent(Saved), ElementsAre());
  Game.TakeErrors();
}

}  // namespace minigames::merge
