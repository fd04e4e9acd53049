/*
 * Tests buying and selling by the order of what is told to the outside. The fixture's commands and
 * callbacks each write a word into `Told`, and a test compares the words since its last look.
 * Camera flights and sales stay open until the test completes them, so it can check what happens
 * in between.
 */
#include "game/town/population/trade/RoamerTradeEntity.h"

#include <gmock/gmock.h>

#include "engine/test/TestGame.h"

namespace town::population {

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

struct RoamerTrade : testing::Test {
  Ref<Command<>> Telling(std::string name) {
    auto command = New<Command<>>();
    AddTo(Game, command->Subscribe([=, this] { Told.push_back(name); }));
    return command;
  }

  TradeServices Services() {
    auto lock = New<Command<bool>>();
    auto reward = New<Command<map::PurchaseRewardEvent>>();
    AddTo(Game, lock->Subscribe([this](bool isLocked) { Told.push_back(isLocked ? "lock" : "unlock"); }));
    AddTo(Game, reward->Subscribe([this] { Told.push_back("reward"); }));
    return {
        .Purchasing = {Purchase, [](auto) { return Task<bool>::Done(true); }, IsAwaitConfirm},
        .SellMapItem = Sell,
        .RequestPurchase =
            [this](int64_t) {
              // Set while the backend answers, so the buyer is already gone when the approval is
              // handled, and the late way is taken.
              IsGone = LeavesMeanwhile;
              return Task<Ref<data::MapItem>>::Done(Item);
            },
        .RequestSell = [this](int64_t) { return Sales.emplace_back().GetTask(); },
        .SetInputLocked = lock,
        .HideUi = [this] { Told.push_back("hide"); },
        .OpenHud = Telling("hud"),
        .ClaimPurchaseReward = reward,
        .MapItemPurchased = Telling("purchased"),
        .MapItemSold = Telling("sold"),
    };
  }

  void Buy() {
    Purchase->Execute(
        {New<data::VehicleMeta>(), 1, [this] { Told.push_back("confirmed"); }, [this] { return !IsGone; }});
  }
  std::vector<std::string> News() {
    // A frame runs first, so that work waiting for it is told too. The list is emptied, so each
    // look sees only what is new.
    Game.Frame();
    return std::exchange(Told, {});
  }

  TestGame Game;
  std::vector<std::string> Told;
  std::deque<CompletionSource<>> Flights;
  std::deque<CompletionSource<bool>> Sales;
  Ref<data::MapItem> Item = New<data::VehicleMapItem>();
  bool HasRoom = true, IsOnTheMap = false, LeavesMeanwhile = false, IsGone = false;
  Ref<Command<map::PurchaseConfig>> Purchase = New<Command<map::PurchaseConfig>>();
  Ref<Command<Ref<data::MapItem>>> Sell = New<Command<Ref<data::MapItem>>>();
  Ref<Property<bool>> IsAwaitConfirm = New<Property<bool>>();
  Ref<SceneObject> View = New<SceneObject>("Taxi");
  // Declared last, because `Services` and the callbacks use the members above, which must be
  // constructed by then.
  Ref<RoamerTradeEntity> Trade =
      AddTo(Game, New<RoamerTradeEntity>({
                      .Type = data::MapItemType::VEHICLE,
                      .Services = Services(),
                      .Spawn = [this](auto&) -> Ref<Transform> {
                        if (!HasRoom) throw Failure("No room");
                        IsOnTheMap = true;
                        return &View->GetTransform();
                      },
                      .FocusPurchased = [this](auto) { return Flights.emplace_back().GetTask(); },
                      .Contains = [this](int64_t) { return IsOnTheMap; },
                      .Remove = [this](int64_t) { IsOnTheMap = false; },
                  }));
};

}  // namespace

TEST_F(RoamerTrade, ANewcomerIsShownUnderALockThatComesBackHoweverTheFlightEnds) {
  Buy();
  // The flight is still open, so neither the reward nor the HUD has come.
  EXPECT_THAT(News(), ElementsAre("lock", "hide", "confirmed"));
  Flights.back().Complete();
  EXPECT_THAT(News(), ElementsAre("reward", "hud", "unlock", "purchased"));

  Buy();
  News();
  // A broken flight gives the same news as a good one, and an error in the log.
  Flights.back().Fail(std::make_exception_ptr(Failure("No camera")));
  EXPECT_THAT(News(), ElementsAre("reward", "hud", "unlock", "purchased"));
  Game.ExpectError("No camera");

  Buy();
  News();
  // Disposed of in mid-flight, it gives back the lock but neither rewards nor announces.
  Trade->Dispose();
  Flights.back().Complete();
  EXPECT_THAT(News(), ElementsAre("unlock"));
}

TEST_F(RoamerTrade, ANewcomerDoesNotCallBackWhoHasGoneElsewhere) {
  LeavesMeanwhile = true;
  Buy();
  // No lock, hidden UI or HUD: the item is added without disturbing the player.
  EXPECT_THAT(News(), ElementsAre("reward", "purchased", "confirmed"));
  EXPECT_TRUE(IsOnTheMap);
}

TEST_F(RoamerTrade, WhatFindsNoPlaceLocksNothing) {
  HasRoom = false;
  Buy();
  // The lock is taken only after a place is found, so none has to be given back. There is no
  // reward either.
  EXPECT_THAT(News(), ElementsAre("confirmed"));
  Game.ExpectError("No room");
  Game.ExpectError("Error finalize vehicle purchase");
}

TEST_F(RoamerTrade, AnItemGoesOnlyOnTheBackendsWord) {
  Item->Id = 7;
  // A person is not this entity's type, so it is passed over without an error.
  Sell->Execute(New<data::PersonMapItem>());
  // The vehicle is not on the map yet, so the sale fails before the backend is asked.
  Sell->Execute(Item);
  Game.ExpectError("Can't sell vehicle 7");
  EXPECT_THAT(Sales, IsEmpty());

  IsOnTheMap = true;
  Sell->Execute(Item);
  // The first request is still open, so this one is not sent.
  Sell->Execute(Item);
  // A refusal leaves the item on the map and logs the error.
  Sales.back().Complete(false);
  EXPECT_THAT(News(), IsEmpty());
  Game.ExpectError("Can't sell vehicle 7");
  EXPECT_TRUE(IsOnTheMap);

  Sell->Execute(Item);
  // Of the three calls since the item came onto the map, only the first and the last reached the
  // backend.
  ASSERT_EQ(Sales.size(), 2u);
  Sales.back().Complete(true);
  EXPECT_THAT(News(), ElementsAre("sold"));
  // The item is gone, and the wait for a confirmation has ended with the sale.
  EXPECT_FALSE(IsOnTheMap || IsAwaitConfirm->Value());
}

}  // namespace town::population
