/*
 * Runs the real stage and configuration against a test board and looks at what the player would
 * see. Each test writes a board as rows of text, lets the rules or the pointer do something, runs
 * some frames and then checks positions, marks and views. The last row of the text is y = 0;
 * square brackets stand for hidden items and round ones for inactive ones. Time in the rules
 * passes with Wait, animations with Frame and Run.
 */
#include "engine/assets/Assets.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Instantiate.h"
#include "game/minigames/merge/config/SceneConfig.h"
#include "game/minigames/merge/display/GridCollectDisplayLogic.h"
#include "game/minigames/merge/display/GridPointerLogic.h"
#include "game/minigames/merge/display/ItemTimerView.h"
#include "game/minigames/merge/test/TestBoard.h"

namespace minigames::merge {

namespace {

using namespace std::chrono_literals;

// A board that can be seen.
struct ShownBoard : TestBoard {
  // The members below are made in the order they are written, after the board itself: Items needs
  // View and Config, and Pointer needs all three.
  explicit ShownBoard(const std::vector<std::string>& rows) : TestBoard(rows) {}

  // There must be an item with a view in this cell, or this dereferences nothing.
  GridItemView& ViewAt(IntVec2 cell) const { return *Items->Find(At(cell)->Id()); }
  // How far an item is from a place on the board.
  float DistanceOf(IntVec2 cell, Vec2 place) const {
    return glm::distance(ViewAt(cell).GetTransform().Position(), View->PlaceToWorldPos(place));
  }

  Ref<GridDisplayView> View = Instantiate(The<Assets>().Load<SceneConfig>("minigames/merge/Stage"))->GridDisplayView;
  Ref<RootConfigPack> Config = The<Assets>().Load<RootConfigPack>("config/minigames/merge/RootConfigPack");
  Ref<GridDisplayLogic> Items = AddTo(Game, New<GridDisplayLogic>({View, Config, Parts()}));
  Ref<GridPointerLogic> Pointer = AddTo(Game, New<GridPointerLogic>({View, Items, Config, Parts()}));
};

}  // namespace

// Tree1 at (1, 0) is merged onto the inactive one at (0, 0). That one becomes free, and Log1 above
// it goes from hidden to inactive, one step and not two.
TEST(GridDisplay, AMergeOntoALockedItemUnwrapsItsNeighbour) {
  ShownBoard board({"[Log1]  .", "(Tree1) Tree1"});
  EXPECT_TRUE(board.ViewAt({0, 1}).HiddenIndicator->IsActive());
  EXPECT_FALSE(board.ViewAt({0, 1}).Toy->Owner().IsActive());
  EXPECT_TRUE(board.ViewAt({0, 0}).InactiveIndicator->IsActive());

  // Held on to, to see that it becomes empty once the view of the merged item is destroyed.
  auto merged = board.Items->Find(board.At({1, 0})->Id());
  board.Rules->Combine->Execute(board.At({1, 0}), board.At({0, 0}));
  board.Game.Frame();
  EXPECT_FALSE(merged);
  EXPECT_FALSE(board.ViewAt({0, 1}).HiddenIndicator->IsActive());
  EXPECT_TRUE(board.ViewAt({0, 1}).InactiveIndicator->IsActive());
  EXPECT_FALSE(board.ViewAt({0, 0}).InactiveIndicator->IsActive());
}

TEST(GridDisplay, AnItemSticksToTheFingerAndGoesBackWhenItIsLetGo) {
  ShownBoard board({"Tree1 . ."});
  board.Parts().Selection->SelectItem(board.At({0, 0}));
  Vec3 frame = board.View->SelectionFrame->Position();
  auto& drag = *board.Parts().Channels->DragData;
  auto dragTo = [&](Vec2 finger) { drag.Set(GridItemDragData{*board.At({0, 0})->GridItem(), finger}); };
  dragTo({1.2f, 0.5f});
  // Gives the item time to catch up with the finger. After that it has to follow without delay,
  // which the next lines check with no frame in between.
  board.Game.Run(0.2f);
  dragTo({2.7f, 0.6f});
  EXPECT_LT(board.DistanceOf({0, 0}, {2.7f, 0.6f}), 0.01f) << "It doesn't lag behind";
  // The selection frame stays on the cell the item came from.
  EXPECT_EQ(board.View->SelectionFrame->Position(), frame);

  // How far to the right it comes on its way back.
  auto letGo = [&] {
    drag.Set({});
    float farthest = 0;
    for (int i = 0; i < 30; ++i) {
      board.Game.Frame();
      // Measured in cells along x, so the middle of the home cell is 0.5 and anything above it has
      // overshot.
      farthest = std::max(farthest, board.View->Cells->ToLocal(board.ViewAt({0, 0}).GetTransform().Position()).x);
    }
    EXPECT_LT(board.DistanceOf({0, 0}, {0.5f, 0.5f}), 0.01f);
    return farthest;
  };
  // Coming from the right, the item passes all the greater values anyway, so just its arrival is
  // checked here.
  letGo();
  dragTo({0.1f, 0.5f});
  board.Game.Run(0.2f);
  // From the left but still on the board it glides home and must not pass the middle by more than
  // 0.01.
  EXPECT_LT(letGo(), 0.51f);
  // At x = -0.4 the finger is left of the first column, so the way home ends with an overshoot
  // past 0.5.
  dragTo({-0.4f, 0.5f});
  board.Game.Run(0.2f);
  EXPECT_GT(letGo(), 0.52f) << "From beside the board it comes with a recoil";
}

// Cell 0 has no entry and gets the first tile, cell 1 gets the tile its entry names, and cell 2
// asks for 99 and gets the last one.
TEST(GridDisplay, AClosedCellHasTheTileThatTheBackendNames) {
  ShownBoard board({"[Tree1] [Tree1] [Tree1] Tree1"});
  // A second display on the same board, as the one in ShownBoard was made without a dictionary.
  // Its own views are looked up below.
  auto items = AddTo(board.Game, New<GridDisplayLogic>({.View = board.View,
                                                        .ConfigPack = board.Config,
                                                        .Game = board.Parts(),
                                                        .TilemapDictionary = {{{1, 0}, 1}, {{2, 0}, 99}}}));
  auto& tiles = board.View->HiddenModels;
  int x = 0;
  for (auto& tile : {tiles.front(), tiles[1], tiles.back()}) {
    auto view = items->Find(board.At({x++, 0})->Id());
    EXPECT_EQ(view->HiddenIndicator->GetComponent<ModelRenderer>()->GetModel(), tile);
  }
}

// The item at (0, 0) stands in front of the one at (0, 1). Any toy there must stay behind the
// marks of the other, whatever model it has.
TEST(GridDisplay, NoToyStandsBeforeTheMarksOfAnother) {
  ShownBoard board({"Tree1", "Tree1"});
  Vec3 toCamera = Camera::Main()->GetTransform().Rotation() * Vec3(0, 0, -1);
  board.Game.Frame();
  auto& marks = *board.ViewAt({0, 1}).Indication;
  for (Ref<SceneObject> mark : {marks.OrderIndicator, marks.SequenceLastIndicator, marks.GeneratorIndicator}) {
    // The distance along the line to the camera: a greater value is nearer to it and hides what
    // has a smaller one.
    float place = glm::dot(mark->GetTransform().Position(), toCamera);
    for (auto& [id, model] : board.Config->ItemModels) {
      // The upper corner at the greatest z of the model's bounds, taken as the point that could
      // get in the way.
      Vec3 top(0, model->Bounds().Max.y, model->Bounds().Max.z);
      EXPECT_GT(place, glm::dot(board.ViewAt({0, 0}).GetTransform().ToWorld(top), toCamera)) << id << mark->Name();
    }
  }
}

// With ":1" a single use is enough to start the recharge. The dial and the generator's mark take
// turns: one goes when the other comes.
TEST(GridDisplay, AGeneratorHasADialForAsLongAsItRecharges) {
  ShownBoard board({"ParkGen2:1 . (ParkGen2) [ParkGen2]"});
  auto& marks = *board.ViewAt({0, 0}).Indication;
  EXPECT_TRUE(marks.GeneratorIndicator->IsActive());
  EXPECT_TRUE(board.ViewAt({2, 0}).Indication->GeneratorIndicator->IsActive()) << "One sees what is in the open box";
  EXPECT_FALSE(board.ViewAt({3, 0}).Indication->GeneratorIndicator->IsActive());
  board.Rules->UseGenerator->Execute(board.At({0, 0}));
  EXPECT_TRUE(marks.Timer->Owner().IsActive());
  EXPECT_FALSE(marks.GeneratorIndicator->IsActive());
  // No frame has run since, so the new item is still at the generator, one cell from its own
  // place.
  EXPECT_GT(board.DistanceOf({1, 0}, {1.5f, 0.5f}), 0.9f) << "What it has made comes from there";

  board.Wait(1h);
  // Lets the display notice the end of the wait and the new item finish its flight.
  board.Game.Run(0.5f);
  EXPECT_FALSE(marks.Timer->Owner().IsActive());
  EXPECT_LT(board.DistanceOf({1, 0}, {1.5f, 0.5f}), 0.01f);
}

TEST(GridDisplay, EnergyFliesToItsCounterBitByBit) {
  // Both sides of each threshold, as the count jumps there: from 5 to 7 at six, and from 7 to 10
  // at thirty-one.
  for (auto [amount, bits] : {std::pair(1, 1), {5, 5}, {6, 7}, {30, 7}, {31, 10}, {100, 10}}) {
    EXPECT_EQ(GridCollectDisplayLogic::ItemsCountToSpawnCount(amount), bits) << amount;
  }
  ShownBoard board({"Energy"});
  auto& channels = board.Parts().Channels;
  AddTo(board.Game, New<GridCollectDisplayLogic>({.View = board.View,
                                                  .Channels = channels,
                                                  .Templates = board.Config->EnergyCollectTemplates,
                                                  .EnergyCollectTarget = board.View->InventoryMouth}));
  int collected = 0;
  AddTo(board.Game, channels->EnergyCollected->Subscribe([&] { ++collected; }));
  board.Rules->ConsumeEnergy->Execute(board.At({0, 0}));
  // The first bit lands after 0.8 seconds and the seventh after 0.8 + 6 * 0.06 = 1.16. So none has
  // arrived at 0.5, and all have at 1.5.
  board.Game.Run(0.5f);
  EXPECT_EQ(collected, 0);
  board.Game.Run(1);
  EXPECT_EQ(collected, 7);
}

TEST(GridDisplay, WhatIsSoldIsGoneOnceItIsOutOfSight) {
  ShownBoard board({"Tree3"});
  auto view = board.Items->Find(board.At({0, 0})->Id());
  board.Rules->Sell->Execute(board.At({0, 0}));
  // The item has left the rules by now, but its view is still playing its way out and must not be
  // gone yet.
  board.Game.Frame();
  EXPECT_TRUE(view);
  board.Game.Run(0.5f);
  EXPECT_FALSE(view);
}

// Still are the generator at 1 that has to recharge, the inactive one at 2, the plain Tree1 at 5
// and the chest at 6, which is closed.
TEST(GridDisplay, OnlyWhatCanBeUsedMovesByItself) {
  ShownBoard board({"ParkGen2 ParkGen2:0 (ParkGen2) Basket Speed Tree1 Chest"});
  std::vector<std::string> moving;
  for (auto* state : {"Generator", "TemporaryGenerator", "TimeBooster"}) {
    for (int x = 0; x < 7; ++x) {
      auto& idle = *board.ViewAt({x, 0}).Idle;
      if (idle.IsEnabled() && idle.IsIn(state)) moving.push_back(fmt::format("{} {}", x, state));
    }
  }
  EXPECT_THAT(moving, testing::ElementsAre("0 Generator", "3 TemporaryGenerator", "4 TimeBooster"));
  // Once its opening time is over the chest can be used like a generator, so it begins to move.
  board.Rules->Activate->TryActivate(*board.At({6, 0}));
  board.Wait(8h);
  EXPECT_TRUE(board.ViewAt({6, 0}).Idle->IsEnabled()) << "The chest is open";

  board.Parts().Selection->SelectItem(board.At({4, 0}));
  // Kept for the drag below, which wants the grid's entry and not the item.
  auto held = *board.At({4, 0})->GridItem();
  board.Parts().Channels->DragData->Set(GridItemDragData{held, {4.5f, 0.5f}});
  EXPECT_FALSE(board.ViewAt({4, 0}).Idle->IsEnabled()) << "In the player's hand it keeps still";
  board.Parts().Channels->DragData->Set({});
  EXPECT_TRUE(board.ViewAt({4, 0}).Idle->IsEnabled());
}

}  // namespace minigames::merge
