/*
 * Checks both directions between the game and its backend: what the client makes of statuses and
 * bodies, and what `UserSyncEntity` sends and when. The tests set answers on the fake `Servers`,
 * move time on with `Game.Run` and then compare the requests. The fixture gathers side effects:
 * errors of the client in `Errors`, calls for a restart in `Restarts`, and events in `Analytics`.
 */
#include "game/analytics/test/RecordedAnalytics.h"
#include "game/api/test/ApiFixture.h"
#include "game/minigames/merge/analytics/MergeAnalyticsSender.h"
#include "game/minigames/merge/network/Changesets.h"
#include "game/minigames/merge/network/NetworkClientEntity.h"
#include "game/minigames/merge/network/UserSyncEntity.h"

namespace minigames::merge {

namespace {

using testing::ElementsAre;
using enum network::ClientErrorType;

}  // namespace

struct MergeNetwork : api::ApiFixture {
  MergeNetwork() {
    AddTo(Game, Client->OnError().Subscribe([this](auto& error) { Errors.push_back(error); }));
  }

  // The sync shares `HasFocus` and `IsTrial` with the fixture, so a test steers it through them
  // while it runs. `Restarts` counts how often it asks for a new start.
  Ref<UserSyncEntity> StartSync() {
    return New<UserSyncEntity>({.ApplicationFocus = HasFocus,
                                .Analytics = New<MergeAnalyticsSender>(Analytics),
                                .Version = New<Property<std::string>>("v7"),
                                .OrdersEmulationEnabled = IsTrial,
                                .ShowRestart = [this] { ++Restarts; }});
  }
  // The bodies of the changesets so far, without the mark that they begin with.
  std::vector<std::string> Told() const {
    std::vector<std::string> bodies;
    // `substr` throws for a body of fewer than three bytes, so this fits only tests in which each
    // request carries a changeset.
    for (auto& line : Servers->Requests) bodies.push_back(line->Request().Body.substr(3));
    return bodies;
  }

  Ref<NetworkClientEntity> Client =
      New<NetworkClientEntity>(network::ClientConfig{.Host = "https://api.test/merge", .UserToken = "secret"});
  Ref<analytics::RecordedAnalytics> Analytics = New<analytics::RecordedAnalytics>();
  Ref<Property<bool>> HasFocus = New<Property<bool>>(true), IsTrial = New<Property<bool>>();
  std::vector<network::ClientErrorData> Errors;
  int Restarts = 0;
};

TEST_F(MergeNetwork, TellsWhatAStatusMeans) {
  // A 400 depends on its body: with the code it means `OutOfSync`, without one `ServerError`. The
  // rows for 401 and 500 cover the two statuses that the game's client decides for itself.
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
  // Seven failed calls, seven errors. If a second layer reported the same failure too, the count
  // would show it.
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
  // "PT2M" is an ISO 8601 duration of two minutes.
  EXPECT_EQ(state->Energy.RestorePointDuration, std::chrono::minutes(2));
  EXPECT_TRUE(state->Board.Cells[0].IsLocked);
  EXPECT_EQ(state->Board.Items[0].Item.MetaId, "Tree1");
  EXPECT_EQ(state->UserOrders.ActiveOrders[0].OrderItemStates[0].OrderItemStatus, OrderItemNetworkStatus::SUBMITTED);

  Servers->Answer("v1/game/tutorial/steps", R"({"stepIds": ["a", "", "a", null]})");
  // The repeated "a" is merged, and the entries without a name are gone.
  EXPECT_THAT(Await(Game, TutorialPassedStepsGetRequest(Client).GetAsync()), ElementsAre("a"));
  Servers->Answer("v1/boards/tilemap", R"({"closedCellsSprites": {"3:4": 2, "1:2:9": 1, "x:1": 5, "7": 1}})");
  // Has to be announced before the request runs. "x:1" has no number before its colon and "7" has
  // no colon at all, so each logs an error and is left out.
  Game.ExpectError("\"x:1\"");
  Game.ExpectError("\"7\"");
  // The map sorts by cell, so (1, 2) comes first although the answer names it second. The 9 in
  // "1:2:9" is ignored.
  EXPECT_THAT(Await(Game, BoardTilemapGetRequest(Client).GetAsync()),
              ElementsAre(testing::Pair(std::pair(1, 2), 1), testing::Pair(std::pair(3, 4), 2)));
}

TEST_F(MergeNetwork, SendsWhatWasDoneEveryTenSeconds) {
  Servers->Answer("v3/game/changeset", R"({"reload": true})");
  auto sync = StartSync();
  // Passes the first round at 10 seconds. With 8 more the clock is at 19, just short of the second
  // round, and the last 2 take it past 20.
  Game.Run(11);
  EXPECT_THAT(Told(), ElementsAre()) << "Nothing was done";

  sync->CompleteOrder(5);
  sync->InventoryPop({.Coord = {1, 2}}, 9);
  // From here on nothing is recorded: order 6 is absent from the changeset expected below, while
  // the two operations from before still go out, together in one request.
  IsTrial->Set(true);
  sync->CompleteOrder(6);
  Game.Run(8);
  EXPECT_THAT(Told(), ElementsAre());
  Game.Run(2);
  EXPECT_THAT(Told(),
              ElementsAre(R"({"changes":[{"operation":"COMPLETE_ORDER","orderClientId":5},)"
                          R"({"operation":"POP_INVENTORY","to":{"position":{"x":1,"y":2},"itemId":null,"metaId":null},)"
                          R"("newItemClientId":9}],"version":"v7"})"));
  // The answer said "reload": true, and this leads to exactly one call of `ShowRestart`.
  EXPECT_EQ(Restarts, 1);
  EXPECT_THAT(Analytics->Names(), ElementsAre("Merge.Network.Sync"));
}

TEST_F(MergeNetwork, SendsAtOnceWhenTheGameIsPutAwayAndNothingMoreAfterARefusal) {
  auto sync = StartSync();
  sync->CompleteOrder(1);
  // Losing the focus sends order 1 without waiting for the round. Order 2 is then forced while
  // that request is still unanswered.
  HasFocus->Set(false);
  sync->CompleteOrder(2);
  sync->ForceSync();
  Game.Run(0.5f);
  EXPECT_EQ(Servers->Requests.size(), 1) << "The second waits for the first";

  // Expected twice, although only one request is ever sent.
  Game.ExpectError("User State Sync failed");
  Game.ExpectError("User State Sync failed");
  Servers->Requests[0]->Answer({.Status = 400, .Body = R"({"code": "mini-game-level-out-of-sync"})"});
  Game.Run(0.5f);
  // Neither a new operation, nor a full round of more than ten seconds, nor the end of the sync
  // brings another request after the refusal.
  sync->CompleteOrder(3);
  Game.Run(11);
  sync->Dispose();
  // Waits until the changesets are through, so the count below can't miss a request that was still
  // to come.
  EXPECT_TRUE(Await(Game, The<Changesets>().WhenTold()));
  EXPECT_EQ(Servers->Requests.size(), 1);
}

TEST_F(MergeNetwork, WhatThePlayerDidLastArrivesAfterTheGame) {
  int arrivals = 0;
  // Listens on the module and not on the sync, because the arrival comes after the sync has been
  // disposed.
  AddTo(Game, The<Changesets>().Arrived().Subscribe([&] { ++arrivals; }));
  Servers->Answer("v3/game/changeset", R"({"reload": false})");
  auto sync = StartSync();
  sync->CompleteOrder(1);
  sync->Dispose();
  // Half a second is far too short for a round, so it is `Dispose` that makes the changeset go
  // out.
  Game.Run(0.5f);
  EXPECT_THAT(Told(), ElementsAre(R"({"changes":[{"operation":"COMPLETE_ORDER","orderClientId":1}],"version":"v7"})"));
  EXPECT_EQ(arrivals, 1);
}

}  // namespace minigames::merge
