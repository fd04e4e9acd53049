/*
 * Plays the rules without a picture on small boards written as text, and compares the rows, the
 * changes told to the backend, the sounds and the analytics. The first string is the top row,
 * while y counts from the bottom, so At({0, 0}) is the first entry of the last string. Ids run
 * from 1 in reading order; "~" is the rest of a wide item and has none. Round brackets mark a
 * locked item, square ones a covered item, and a number after a colon the uses a generator has
 * left.
 */
#include "game/minigames/merge/items/DropTarget.h"
#include "game/minigames/merge/test/TestBoard.h"

namespace minigames::merge {

namespace {

using namespace std::chrono_literals;
using testing::Contains;
using testing::ElementsAre;

}  // namespace

TEST(GameRules, ABoardIsAsItWasSaved) {
  TestBoard board({"Log2  ~       [Tree1]", ".     (Tree2) ParkGen2:1"});
  EXPECT_THAT(board.Rows(), ElementsAre("Log2 ~ [Tree1]", ". (Tree2) ParkGen2"));
  // Log2, Tree1, Tree2 and ParkGen2 take the ids 1 to 4. The next thing made, item or order, gets
  // 5.
  EXPECT_EQ(board.Parts().Channels->LastStateId->Value(), 4);
  EXPECT_TRUE(board.Rules->EncounteredItems->IsItemEncountered("Tree2"));
  // A covered item doesn't count as seen, a merely locked one does.
  EXPECT_FALSE(board.Rules->EncounteredItems->IsItemEncountered("Tree1"));
  EXPECT_THAT(board.Synced(), ElementsAre());
}

TEST(GameRules, MovingAndSwappingNeedsRoom) {
  TestBoard board({"Tree1 Log2 ~", "Tree2 .    ."});
  auto& move = *board.Rules->Move;
  move.Execute(board.At({0, 1}), {1, 0});
  // Refused, since Tree2 lies on (0, 0). The next move fails too: (2, 0) is free, but the second
  // half of Log2 would lie beside the board.
  move.Execute(board.At({1, 0}), {0, 0});
  move.Execute(board.At({1, 1}), {2, 0});
  board.Rules->Swap->Execute(board.At({1, 0}), board.At({0, 0}));
  // One cell against two: this swap leaves both where they are. Refused actions tell the backend
  // nothing, so only two entries follow, and the swap that worked is told as a MOVE onto an
  // occupied cell.
  board.Rules->Swap->Execute(board.At({1, 0}), board.At({1, 1}));

  EXPECT_THAT(board.Rows(), ElementsAre(". Log2 ~", "Tree1 Tree2 ."));
  EXPECT_THAT(board.Synced(), ElementsAre("MOVE (0, 1)#1-Tree1 (1, 0)#-", "MOVE (1, 0)#1-Tree1 (0, 0)#3-Tree2"));
}

TEST(GameRules, TwoAlikeBecomeTheNextOfTheirChain) {
  TestBoard board({"Tree1 Tree1 Tree2", "Tree3 Tree3 Tree2"});
  auto& combine = *board.Rules->Combine;
  auto& combo = *board.Parts().Combo->ComboStatus;

  auto made = combine.Execute(board.At({0, 1}), board.At({1, 1}));
  // Six items were on the board, so the merged one is number 7. It is a new item, not one of the
  // two with another meta.
  EXPECT_EQ(made->Id(), 7);
  EXPECT_EQ(board.Analytics->Names().back(), "Merge.Item.Combined");
  EXPECT_EQ(combo.Value(), 0);
  combine.Execute(made, board.At({2, 1}));
  EXPECT_EQ(combo.Value(), 1) << "It took what the first one made";

  for (auto& [from, to] : {std::pair(IntVec2(0, 0), IntVec2(1, 0)), {{2, 0}, {2, 1}}, {{2, 0}, {2, 0}}}) {
    EXPECT_FALSE(combine.Execute(board.At(from), board.At(to))) << "The highest, different ones, and one alone";
  }
  EXPECT_THAT(board.Rows(), ElementsAre(". . Tree3", "Tree3 Tree3 Tree2"));
  EXPECT_THAT(board.Synced(),
              ElementsAre("MERGE (0, 1)#1-Tree1 (1, 1)#2-Tree1 7", "MERGE (1, 1)#7-Tree2 (2, 1)#3-Tree2 8"));
  EXPECT_THAT(board.Sounds(), Contains(MergeSound::ItemsMerged).Times(2));
}

TEST(GameRules, OnlyAMergeOntoALockedItemUncoversItsNeighbours) {
  TestBoard board({"[Log1]  [Tree2] .", "Tree1   (Tree1) [Log1]", "Log1    [Log1]  ."});
  // The merge happens on (1, 1). The covered items above, below and to the right of it become
  // locked ones; the one at (0, 2) touches it only at a corner and stays covered.
  board.Rules->Combine->Execute(board.At({0, 1}), board.At({1, 1}));
  EXPECT_THAT(board.Rows(), ElementsAre("[Log1] (Tree2) .", ". Tree2 (Log1)", "Log1 (Log1) ."));
  EXPECT_TRUE(board.Rules->EncounteredItems->IsItemEncountered("Log1"));
}

TEST(GameRules, AMergeOntoAnOpenItemUncoversNothing) {
  TestBoard board({"[Log1] .", "Tree1  Tree1"});
  // The result lies on (0, 0), right below the covered Log1, which stays covered because the item
  // merged onto was open.
  board.Rules->Combine->Execute(board.At({1, 0}), board.At({0, 0}));
  EXPECT_THAT(board.Rows(), ElementsAre("[Log1] .", "Tree2 ."));
}

TEST(GameRules, NothingIsLostWhenALargerItemHasNoRoom) {
  TestBoard board({"Log1 .     .", "Log1 Tree1 ."});
  // The result would lie where the target is and needs (0, 0) and (1, 0), but Tree1 is on the
  // second. Both items have to stay.
  EXPECT_FALSE(board.Rules->Combine->Execute(board.At({0, 1}), board.At({0, 0})));
  EXPECT_THAT(board.Rows(), ElementsAre("Log1 . .", "Log1 Tree1 ."));
  // The other way round the target is (0, 1), and (1, 1) beside it is free.
  board.Rules->Combine->Execute(board.At({0, 0}), board.At({0, 1}));
  EXPECT_THAT(board.Rows(), ElementsAre("Log2 ~ .", ". Tree1 ."));
}

TEST(GameRules, AGeneratorCostsEnergyAndRecharges) {
  TestBoard board({". .", "ParkGen2 ."}, {.Energy = 2});
  auto generator = board.At({0, 0});
  auto use = [&] { board.Rules->UseGenerator->Execute(generator); };
  auto& inactive = *board.Parts().Channels->InactiveItems;

  use();
  use();
  // The third use meets both obstacles, no energy and a recharging generator. The cooldown is what
  // the player hears about.
  use();
  EXPECT_THAT(board.Rows(), ElementsAre("Tree1 .", "ParkGen2 Tree1"));
  EXPECT_THAT(board.Synced(), ElementsAre("SPAWN (0, 0)#1-ParkGen2 (0, 1)#- Tree1 2 2025-06-11T09:00:00Z",
                                          "SPAWN (0, 0)#1-ParkGen2 (1, 0)#- Tree1 3 2025-06-11T09:00:00Z"));
  EXPECT_EQ(board.Sounds().back(), MergeSound::GeneratorOnCooldown);
  EXPECT_EQ(inactive.At(1).Duration, 1h);

  board.Wait(1h);
  EXPECT_EQ(inactive.Count(), 0);
  // The hour brings one point every two minutes, which makes 30 from 0. The use after it costs
  // one.
  EXPECT_EQ(board.Parts().Energy->Current()->Value(), 30);
  use();
  EXPECT_THAT(board.Rows(), ElementsAre("Tree1 Tree1", "ParkGen2 Tree1"));
  use();
  EXPECT_EQ(board.Analytics->Names().end()[-2], "Merge.Board.Full.Showed");
  EXPECT_EQ(board.Parts().Energy->Current()->Value(), 29) << "A use that finds no room costs nothing";
}

TEST(GameRules, WithoutEnergyNothingIsMade) {
  TestBoard board({"ParkGen2 ."}, {.Energy = 0});
  // The sound is the one GameRules plays in the handler it gives to EnergyEntity.
  board.Rules->UseGenerator->Execute(board.At({0, 0}));
  EXPECT_THAT(board.Rows(), ElementsAre("ParkGen2 ."));
  EXPECT_EQ(board.Sounds().back(), MergeSound::NotEnoughEnergy);
}

TEST(GameRules, AGeneratorWithoutCooldownGoesWithItsLastUse) {
  // With no energy at all the basket still works, so this generator costs none.
  TestBoard board({"Basket:1 ."}, {.Energy = 0});
  board.Parts().Selection->SelectItem(board.At({0, 0}), true);
  board.Rules->UseGenerator->Execute(board.Parts().Channels->SelectedItem->Value());
  EXPECT_THAT(board.Rows(), ElementsAre(". Tree2"));
  // The selection must not keep an item that is gone. The backend gets only the SPAWN; that the
  // basket vanished isn't told separately.
  EXPECT_FALSE(board.Parts().Channels->SelectedItem->Value());
  EXPECT_THAT(board.Analytics->Last(), testing::HasSubstr(R"("new_state":"destroyed")"));
  EXPECT_THAT(board.Synced(), ElementsAre("SPAWN (0, 0)#1-Basket (1, 0)#- Tree2 2 2025-06-11T09:00:00Z"));
}

TEST(GameRules, ABoosterShortensWhatRecharges) {
  TestBoard board({"ParkGen2:0 Speed Speed", "ParkGen2   .     ."});
  auto recharging = board.At({0, 1});
  board.Rules->Boost->Execute(board.At({1, 1}), board.At({0, 0}));
  EXPECT_THAT(board.Synced(), ElementsAre()) << "One that can be used needs none";

  board.Wait(10min);
  board.Rules->Boost->Execute(board.At({1, 1}), recharging);
  EXPECT_THAT(board.Synced(), ElementsAre("APPLY_TO (1, 1)#2-Speed (0, 1)#1-ParkGen2"));
  // The duration stays the full hour although the booster has worked. It takes off 15 minutes: 10
  // before it and 35 after it make 45, and one minute less isn't enough.
  EXPECT_EQ(recharging->Cooldown()->Duration, 1h);
  board.Wait(34min);
  EXPECT_FALSE(recharging->Generator()->CanUse());
  board.Wait(1min);
  EXPECT_TRUE(recharging->Generator()->CanUse());
}

TEST(GameRules, ChestsOpenOneAtATime) {
  TestBoard board({"Chest Chest Speed"});
  auto chest = board.At({0, 0}), other = board.At({1, 0});
  auto activate = [&](auto& item) { return board.Rules->Activate->TryActivate(*item); };

  EXPECT_EQ(activate(chest), ActivateItemStatus::Success);
  // Asking again for the chest that is opening isn't a failure and tells the backend nothing; only
  // another chest is turned down.
  EXPECT_EQ(activate(chest), ActivateItemStatus::Process);
  EXPECT_EQ(activate(other), ActivateItemStatus::Fail);
  board.Rules->Boost->Execute(board.At({2, 0}), chest);
  EXPECT_THAT(board.Synced(), ElementsAre("ACTIVATE_ITEM (0, 0)#1-Chest 2025-06-11T09:00:00Z",
                                          "APPLY_TO (2, 0)#3-Speed (0, 0)#1-Chest"));
  // One booster isn't enough to open it, so the chest is still listed as inactive.
  EXPECT_EQ(board.Parts().Channels->InactiveItems->Count(), 1);
  board.Wait(6h);
  EXPECT_EQ(board.Parts().Channels->InactiveItems->Count(), 0);
  // An opened chest no longer blocks the others, so the second one can start now.
  EXPECT_EQ(activate(chest), ActivateItemStatus::Already);
  EXPECT_EQ(activate(other), ActivateItemStatus::Success);
}

TEST(GameRules, EnergyComesBackUpToItsMaximum) {
  TestBoard board({"Energy ."}, {.Energy = 98});
  auto& energy = *board.Parts().Energy;
  // A point takes two minutes, so three bring one, and the minute left over counts towards the
  // next.
  board.Wait(3min);
  EXPECT_EQ(energy.Current()->Value(), 99);
  board.Wait(1min);
  EXPECT_EQ(energy.Current()->Value(), 100);
  EXPECT_EQ(energy.NextPointAt()->Value(), std::nullopt);

  board.Rules->ConsumeEnergy->Execute(board.At({0, 0}));
  EXPECT_THAT(board.Synced(), ElementsAre("CONSUME_ITEM (0, 0)#1-Energy"));
  board.Wait(1h);
  // The item brings 10 on top of 100, and the hour above the maximum adds nothing.
  EXPECT_EQ(energy.Current()->Value(), 110);
  EXPECT_TRUE(energy.TrySpend(11));
  // A refusal takes nothing: the 99 left by the spending before are still there below.
  EXPECT_FALSE(energy.TrySpend(100));
  board.Wait(119s);
  EXPECT_EQ(energy.Current()->Value(), 99) << "The time above the maximum doesn't count";
  board.Wait(1s);
  EXPECT_EQ(energy.Current()->Value(), 100);
}

TEST(GameRules, SellingBringsCoinsAndOnlyWhatHasAPriceCanGo) {
  TestBoard board({"Tree3 (Tree3) Tree2 Tree1"}, {.Coins = 10});
  // Tree3 and Tree2 go, the locked Tree3 and Tree1 stay without a trace in either list. Both sales
  // are told as SELL, but analytics calls the first one Sold and the second one Deleted.
  for (int x = 0; x < 4; ++x) board.Rules->Sell->Execute(board.At({x, 0}));
  EXPECT_THAT(board.Rows(), ElementsAre(". (Tree3) . Tree1"));
  EXPECT_EQ(board.Parts().Currency->Coins()->Value(), 15);
  EXPECT_THAT(board.Synced(), ElementsAre("SELL (0, 0)#1-Tree3", "SELL (2, 0)#3-Tree2"));
  EXPECT_THAT(board.Analytics->Names(), ElementsAre("Merge.Item.Sold", "Merge.Item.Deleted"));
}

TEST(GameRules, TheInventoryGivesItsItemsInTheirOrder) {
  auto content = TestContent();
  content.Items[0].InventoryPriority = 5;
  content.Items[1].InventoryPriority = 1;
  content.Items[2].InventoryPriority = 3;
  // "Lost" never turns up among what is taken, and it doesn't keep the others from coming out.
  TestBoard board({". . . . ."}, {.Content = content, .Inventory = {"Log1", "Lost", "Tree1"}});
  auto& inventory = *board.Parts().Inventory;
  for (auto id : {"Tree2", "Tree3"}) inventory.Put(board.Parts().Metas->FindItem(id));

  std::vector<std::string> taken;
  // Peek takes nothing out, so the loop ends only because Take does. There are five cells for four
  // items, hence room for each.
  while (auto next = inventory.Peek()) {
    taken.push_back(next->Id);
    board.Rules->TakeFromInventory->Take();
  }
  // Taking from an empty inventory changes nothing, which is why (0, 0) is still free afterwards.
  board.Rules->TakeFromInventory->Take();
  EXPECT_THAT(taken, ElementsAre("Tree2", "Tree3", "Log1", "Tree1"));
  // The first item goes to the middle cell, the others to the free cell nearest to it, right
  // before left at equal distance.
  EXPECT_THAT(board.Rows(), ElementsAre(". Log1 Tree2 Tree3 Tree1"));
  EXPECT_EQ(board.Synced()[0], "POP_INVENTORY (2, 0)#- 1");
}

TEST(GameRules, AnOrderTakesAllItsItemsOrNone) {
  TestBoard board({"Tree2 Tree2 (Log1)"});
  auto order = board.Order({"Tree2", "Log1"}, {"Coins", "Chest"});
  // Tree2 could be given, but Log1 is locked. The claim fails before anything leaves the board.
  EXPECT_FALSE(Await(board.Game, board.Rules->ClaimOrder->Execute(order)));
  EXPECT_THAT(board.Rows(), ElementsAre("Tree2 Tree2 (Log1)"));

  board.Parts().Board->Find(3)->SetLockState(LockState::Active);
  EXPECT_TRUE(Await(board.Game, board.Rules->ClaimOrder->Execute(order)));
  EXPECT_THAT(board.Rows(), ElementsAre(". Tree2 ."));
  // An entry names the item, then the order. The order has number 4 because it is counted on from
  // the three items, and of the two Tree2 the one with the lower id is taken.
  EXPECT_THAT(board.Synced(), ElementsAre("SUBMIT_ITEM 1 4", "SUBMIT_ITEM 3 4"));
  EXPECT_EQ(order->State(), OrderProcessState::Ending);
  EXPECT_EQ(board.Parts().Currency->Coins()->Value(), 50);
  EXPECT_EQ(board.Parts().Inventory->Peek()->Id, "Chest");
}

TEST(GameRules, WhatIsOnItsWayIsNobodyElses) {
  TestBoard board({"Tree3 ."});
  CompletionSource<> arrival;
  // Adding an unfinished task keeps the flight from arriving. It has to be subscribed before the
  // claim that sends the item off.
  AddTo(board.Game,
        board.Parts().Channels->ItemLeaves->Subscribe([&](auto& flight) { flight->Add(arrival.GetTask()); }));

  auto order = board.Order({"Tree3"}, {"Coins"}), other = board.Order({"Tree3"}, {"Coins"});
  auto claim = board.Rules->ClaimOrder->Execute(order);
  EXPECT_FALSE(Await(board.Game, board.Rules->ClaimOrder->Execute(other))) << "One claim at a time";
  // The item already belongs to the claim, so no SELL follows. The backend hears of the submission
  // before the arrival, but the coins wait for it.
  board.Rules->Sell->Execute(board.Parts().Board->Find(1));
  EXPECT_THAT(board.Synced(), ElementsAre("SUBMIT_ITEM 1 2"));
  EXPECT_EQ(board.Parts().Currency->Coins()->Value(), 0);

  // Flight::Arrive logs the error and goes on, so the claim still pays out its 50 coins.
  arrival.Fail(std::make_exception_ptr(InvalidOperation("the picture broke")));
  board.Game.ExpectError("the picture broke");
  EXPECT_TRUE(Await(board.Game, claim)) << "What can't be shown counts all the same";
  EXPECT_EQ(board.Parts().Currency->Coins()->Value(), 50);
  EXPECT_FALSE(board.Rules->ClaimOrder->IsProcessingOrderClaim());
}

TEST(GameRules, LeaveNothingBehind) {
  TestBoard board({"Chest ParkGen2:0", "Tree1 Tree1"}, {.Energy = 5});
  // An opening chest, a recharging generator and energy below its maximum are all still waiting
  // for their time when the rules are disposed.
  board.Rules->Activate->TryActivate(*board.At({0, 1}));
  board.Rules->Combine->Execute(board.At({0, 0}), board.At({1, 0}));
  board.Rules->Dispose();
  // The reference has to go as well, or the rules themselves would be among the survivors.
  board.Rules = nullptr;
  EXPECT_THAT(board.Game.Survivors(), ElementsAre());
}

TEST(DropTarget, IsTheLikeItemThatIsCoveredMost) {
  TestBoard board({"Tree1 .", ". Tree1", "Tree1 Tree2"});
  auto dropped = board.At({0, 0});
  auto target = [&](Vec2 place, float least) {
    auto item = TryGetIntersectingItem(*board.Parts().Board, *dropped, place, least);
    // Ids start at 1, so 0 can stand for no target.
    return item ? item->Id() : 0;
  };
  EXPECT_FLOAT_EQ(GetItemsIntersectionAmount({2.5f, 3.5f}, {2, 3}), 1);
  // The place is the middle of the dragged item. Moved by 0.4 to the right, it still covers 0.6 of
  // the cell.
  EXPECT_NEAR(GetItemsIntersectionAmount({2.9f, 3.5f}, {2, 3}), 0.6f, 1e-5f);
  EXPECT_EQ(GetItemsIntersectionAmount({4, 3.5f}, {2, 3}), 0);

  EXPECT_EQ(target({1.5f, 1.5f}, 1), 2);
  EXPECT_EQ(target({1, 1}, 0.3f), 0) << "On the corner of four cells each is covered by a quarter";
  // The item spans 0.25 to 1.25 across and 1.25 to 2.25 upwards. It covers 0.25 * 0.75 = 0.1875 of
  // item 2 and as much of item 1, both above the least, so the order of the search decides.
  EXPECT_EQ(target({0.75f, 1.75f}, 0.15f), 2) << "To the right comes before above";
  EXPECT_EQ(target({0.5f, 0.5f}, 0.5f), 0) << "Never itself";
}

}  // namespace minigames::merge
