/*
 * The tests set up the merge stage, change the game through rules, channels and clicks, and read
 * what the widgets then show. BoardWithInterface joins a test board to the stage's views by means
 * of the logic objects, so most tests run the same path as the game: a part changes, a logic
 * object hears of it, a view is updated. Animated values need game time before they can be read,
 * which is why many checks follow a call to Run. The digit roll is tested apart, on a blank
 * component without a stage.
 */
#include "engine/assets/Assets.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/Image.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Instantiate.h"
#include "engine/text/Text.h"
#include "game/minigames/merge/config/SceneConfig.h"
#include "game/minigames/merge/display/CameraView.h"
#include "game/minigames/merge/display/GridDisplayView.h"
#include "game/minigames/merge/test/TestBoard.h"
#include "game/minigames/merge/ui/counters/CountersLogic.h"
#include "game/minigames/merge/ui/counters/CurrencyUiView.h"
#include "game/minigames/merge/ui/counters/EnergyUiView.h"
#include "game/minigames/merge/ui/counters/TextCounterAnimation.h"
#include "game/minigames/merge/ui/counters/TimerUiView.h"
#include "game/minigames/merge/ui/inventory/InventoryDisplayLogic.h"
#include "game/minigames/merge/ui/inventory/InventoryUiView.h"
#include "game/minigames/merge/ui/items/FilledTimerUiView.h"
#include "game/minigames/merge/ui/items/InfoItemUiIcon.h"
#include "game/minigames/merge/ui/items/ItemDetailsUiLogic.h"
#include "game/minigames/merge/ui/items/ItemDetailsUiView.h"
#include "game/minigames/merge/ui/items/ItemInfoDisplayLogic.h"
#include "game/minigames/merge/ui/items/ItemInfoUiView.h"
#include "game/ui/quor/text/DynamicTextView.h"

namespace minigames::merge {

namespace {

using namespace std::chrono_literals;
using testing::ElementsAre;

// A board with all that lies around it.
struct BoardWithInterface : TestBoard {
  // Stage is a member with its own initializer, so it is instantiated after TestBoard has been
  // built and before this body runs. The logic objects can therefore take both the views and the
  // rules here. The frame at the end lets the new objects update once before a test reads them.
  explicit BoardWithInterface(const std::vector<std::string>& rows, const Options& options = {})
      : TestBoard(rows, options) {
    AddTo(Game, New<CountersLogic>({Stage->EnergyUiView, Stage->CurrencyUiView, Stage->BoardIsFullUiView, Parts()}));
    AddTo(Game, New<InventoryDisplayLogic>({Stage->InventoryUiView, Rules}));
    AddTo(Game, New<ItemInfoDisplayLogic>({Stage->ItemInfoUiView, Rules}));
    Details = AddTo(Game, New<ItemDetailsUiLogic>({Stage->ItemDetailsUiView, Rules}));
    Game.Frame();
  }

  // Of the panel.
  std::string Hint() const { return Stage->ItemInfoUiView->HintLabel->GetText(); }
  void Select(IntVec2 cell) { Parts().Selection->SelectItem(At(cell)); }

  Ref<SceneConfig> Stage = Instantiate(The<Assets>().Load<SceneConfig>("minigames/merge/Stage"));
  Ref<ItemDetailsUiLogic> Details;
};

}  // namespace

// Rows are written from the top while y counts from the bottom, so the generator in the first row
// is at {0, 1} and the energy item at {0, 0}.
TEST(MergeCounters, FollowWhatIsSpentAndWon) {
  BoardWithInterface board({"ParkGen2 . .", "Energy . ."}, {.Energy = 95, .Coins = 10});
  auto& energy = *board.Stage->EnergyUiView;
  EXPECT_EQ(energy.TextCurrent->MainText->GetText(), "95");
  EXPECT_EQ(energy.TextMax->GetText(), "/100");
  // The constructor has already run a frame, so a little of the waiting time is gone. The run of
  // one second below brings it to 1:58.
  EXPECT_EQ(energy.Timer->TimeText->GetText(), "1:59");

  // One use of the generator costs one point: 95 becomes 94.
  board.Rules->UseGenerator->Execute(board.At({0, 1}));
  board.Game.Run(1);
  EXPECT_EQ(energy.TextCurrent->MainText->GetText(), "94");
  EXPECT_EQ(energy.Timer->TimeText->GetText(), "1:58");
  // The energy item gives ten points, and 94 + 10 = 104 is shown although the maximum is 100. What
  // is collected isn't cut off there.
  board.Rules->ConsumeEnergy->Execute(board.At({0, 0}));
  board.Game.Run(1);
  EXPECT_EQ(energy.TextCurrent->MainText->GetText(), "104");
  board.Parts().Currency->ChangeCurrency(5);
  board.Game.Run(1);
  EXPECT_EQ(board.Stage->CurrencyUiView->CounterText->GetText(), "15");
}

// With no vertical offset each lift is 0.000, and with a single character to choose from each
// random digit is 7, so the outcome of the roll is fixed. Two iterations make three texts: two
// with random digits and the last with the real one.
TEST(MergeCounters, RollOnlyTheDigitsThatChange) {
  TestGame game;
  auto text = game.Blank<TextCounterAnimation>();
  text->CharVerticalOffset = 0;
  text->IterationCount = 2;
  text->CharSequence = "7";
  auto unseen = [](std::string digit) { return "<color=#00000000>" + digit + "</color>"; };
  auto lifted = [](std::string digit) { return "<voffset=0.000em>" + digit + "</voffset>"; };

  auto roll = text->PlanRoll("25", "35");
  // From 25 to 35 only the first digit changes. The static text hides the 3 and shows the 5, and
  // the rolling texts do the reverse, so together they make up the whole number.
  EXPECT_EQ(roll.StaticText, unseen("3") + "5");
  EXPECT_THAT(roll.Iterations,
              ElementsAre(lifted("7") + unseen("5"), lifted("7") + unseen("5"), lifted("3") + unseen("5")));
  EXPECT_EQ(text->PlanRoll("10", "9").StaticText, unseen("9")) << "Compared from the right";
  // The 1 is found at the same place and stays. The 0 has no digit before it to be compared with,
  // so it counts as changed.
  EXPECT_EQ(text->PlanRoll("1", "10").StaticText, "1" + unseen("0")) << "Compared from the left";

  // For five texts 0.3 gives 1.5, which rounds to 2. 0.5 gives 2.5, a tie that goes to the even 2.
  // 1.0 gives 5, which is held at the last index, 4.
  for (auto [progress, index] : {std::pair(0.0f, 0), {0.3f, 2}, {0.5f, 2}, {1.0f, 4}}) {
    EXPECT_EQ(TextCounterAnimation::GetIterationIndex(progress, 5), index) << progress;
  }
}

// The screen goes from its usual shape to a wide one and back. Each change is followed by a short
// run, because the layout is arranged in updates and not by SetSize itself.
TEST(MergeWideScreen, GivesTheBoardTheRoomOfWhatMovesToItsSides) {
  BoardWithInterface board({"Tree1"});
  auto& stage = *board.Stage;
  // Takes a place on the board through the world to the screen, so that it can be compared with
  // the corners of the panel.
  auto onScreen = [&](Vec2 place) {
    return Vec2(stage.CameraView->Camera()->WorldToScreen(stage.GridDisplayView->PlaceToWorldPos(place)));
  };
  auto panelStart = [&] { return RectOf(*stage.ItemInfoUiView).WorldCorners()[0].x; };
  board.Game.Run(0.1f);
  float usualStart = panelStart();
  auto panelHeight = [&] {
    auto corners = RectOf(*stage.ItemInfoUiView).WorldCorners();
    return corners[2].y - corners[0].y;
  };
  float usualHeight = panelHeight();

  The<Screen>().SetSize({667, 375});
  board.Game.Run(0.1f);
  // Seven cells lie between the two places, so this is the width of one cell on the screen.
  EXPECT_GT((onScreen({7, 4.5f}) - onScreen({0, 4.5f})).x / 7, 25) << "For a finger";
  EXPECT_GT(onScreen({0, 0}).y, 0);
  EXPECT_GT(panelStart(), onScreen({7, 0}).x);
  EXPECT_GT(panelHeight(), 0.65f * usualHeight) << "What it says is still to be read";

  The<Screen>().SetSize({375, 812});
  board.Game.Run(0.1f);
  // The usual layout has to come back exactly, since it is stored when the wide one is applied and
  // not worked out again.
  EXPECT_EQ(panelStart(), usualStart);
}

TEST(MergeItemInfo, TellsOfTheSelectedItemAndOtherwiseHasAHintAfterTheOther) {
  BoardWithInterface board({"Tree3 ParkGen2:0 Tree1"});
  auto& panel = *board.Stage->ItemInfoUiView;
  EXPECT_EQ(board.Hint(), "Merge matching items");
  // Each deselection goes one hint further. After the first hint, seen at the start, two others
  // follow and the third deselection comes round to the first again.
  for (auto hint :
       {"Tap items with a battery for more", "Drag an item onto one just like it", "Merge matching items"}) {
    board.Select({0, 0});
    board.Parts().Selection->Deselect();
    EXPECT_EQ(board.Hint(), hint);
  }

  board.Select({1, 0});
  EXPECT_EQ(panel.ItemNameLabel->GetText(), "Garden tools");
  EXPECT_EQ(panel.ItemLevelLabel->GetText(), "2");
  EXPECT_TRUE(panel.CooldownTimer->Owner().IsActive());
  // The item stays selected, so the panel has to notice by itself that the cooldown has ended.
  board.Wait(1h);
  EXPECT_FALSE(panel.CooldownTimer->Owner().IsActive());
  EXPECT_FALSE(panel.SellButton->Owner().IsActive()) << "Nobody buys it";

  board.Select({2, 0});
  EXPECT_EQ(panel.ItemDescriptionLabel->GetText(), "Two make “Potted shrub”");
  // The notice of a full board takes the place of the item's details.
  board.Parts().Channels->BoardIsFull->Execute();
  EXPECT_FALSE(panel.ItemView->IsActive());
  // The swap brings Tree1 from the third cell to the second. Selecting it there must fill the
  // panel again, although it is the item that was shown before the notice.
  board.Rules->Swap->Execute(board.At({2, 0}), board.At({1, 0}));
  board.Select({1, 0});
  EXPECT_TRUE(panel.ItemView->IsActive()) << "The same item, elsewhere";
  board.Select({0, 0});
  EXPECT_EQ(panel.ItemDescriptionLabel->GetText(), "As good as it gets");
  EXPECT_EQ(panel.ItemPriceLabel->GetText(), "+5");
  // Selling works on the selected Tree3, whose cell is empty afterwards, and the panel closes with
  // it.
  panel.SellButton->Click();
  EXPECT_THAT(board.Rows(), ElementsAre(". Tree1 ParkGen2"));
  EXPECT_FALSE(panel.ItemView->IsActive());
}

// Tree3 is on this board only in brackets and doesn't count as seen, so its icon in the chain
// keeps the sepia material, while that of Tree1 is selected and in colour.
TEST(MergeItemDetails, LeadFromOneItemToTheNext) {
  BoardWithInterface board({"ParkGen2 Tree1 [Tree3]"});
  auto& view = *board.Stage->ItemDetailsUiView;
  auto tree = board.Parts().Metas->FindItem("Tree1");
  board.Parts().Channels->ShowItemDetails->Execute(tree, AnalyticsItemInfoUiSource::order_item);
  board.Game.Run(1);
  EXPECT_EQ(view.ItemNameLabel->GetText(), "Sprout");
  EXPECT_TRUE(view.GeneratedByObjects->IsActive());
  auto& chain = *view.SequenceIconsParent;
  ASSERT_EQ(chain.ChildCount(), 3);
  auto iconAt = [&](int index) { return chain.Child(index).Owner().GetComponent<InfoItemUiIcon>(); };
  EXPECT_TRUE(iconAt(0)->SelectedRoot->IsActive());
  EXPECT_FALSE(iconAt(0)->ItemImage->GetMaterial() == iconAt(0)->SepiaMaterial);
  EXPECT_TRUE(iconAt(2)->ItemImage->GetMaterial() == iconAt(2)->SepiaMaterial) << "Nobody has seen it yet";

  // The second click comes before any frame has run. It must not lead further than the first.
  view.GeneratedByIcon->InfoButton->Click();
  view.GeneratedByIcon->InfoButton->Click();
  board.Game.Run(1.5f);
  EXPECT_EQ(view.ItemNameLabel->GetText(), "Garden tools");
  EXPECT_TRUE(view.GeneratorObjects->IsActive());
  EXPECT_FALSE(view.GeneratedByObjects->IsActive());
  // The icons of the longer chain stay as children, and the one left over is switched off.
  EXPECT_EQ(chain.Child(2).Owner().IsActive(), false) << "This chain is shorter";
}

TEST(MergeItemDetails, TellWhereAnItemComesFrom) {
  BoardWithInterface board({". Basket"});
  // Puts both kinds of answer into one string: the id of the generator if there is one, otherwise
  // the level at which the chain begins to generate, with 0 for neither.
  auto originOf = [&](const std::string& id) {
    auto origin = board.Details->FindOrigin(*board.Parts().Metas->FindItem(id));
    return origin.Generator ? origin.Generator->Id : std::to_string(origin.BecomesGeneratorAt);
  };
  EXPECT_EQ(originOf("Tree1"), "ParkGen2");
  EXPECT_EQ(originOf("Tree2"), "Basket");
  EXPECT_EQ(originOf("Tree3"), "ParkGen2") << "What gives the first of the chain";
  // ParkGen1 has no generator, but the next of its chain, ParkGen2, is one itself, hence level 2.
  EXPECT_EQ(originOf("ParkGen1"), "2") << "The chain gives things itself from there on";
  EXPECT_EQ(originOf("Energy"), "0");

  // No frame runs between the request and the reading, so the words have to be there at once.
  auto wordsFor = [&](const std::string& id) {
    auto item = board.Parts().Metas->FindItem(id);
    board.Parts().Channels->ShowItemDetails->Execute(item, AnalyticsItemInfoUiSource::order_item);
    return board.Stage->ItemDetailsUiView->GeneratedByDescription->GetText();
  };
  EXPECT_EQ(wordsFor("Tree1"), "Comes from");
  EXPECT_EQ(wordsFor("Tree2"), "Merge two smaller ones, or get it here");
}

// One stored item shows the slot without a badge, and an empty inventory hides the slot as well.
// The badge is for two or more.
TEST(MergeInventory, ShowsARewardOnceItHasFlownThereAndGivesItToTheBoard) {
  BoardWithInterface board({"Tree3 ."}, {.Inventory = {"Tree1"}});
  auto& view = *board.Stage->InventoryUiView;
  EXPECT_TRUE(view.Slot->Owner().IsActive());
  EXPECT_FALSE(view.AmountBadge->IsActive());

  // Stands in for the flight of the reward. The subscriber adds this task to those that the
  // inventory waits for, so the count must stay as it is until the task is completed by hand.
  CompletionSource<> arrival;
  AddTo(board.Game,
        board.Parts().Channels->RewardObtained->Subscribe([&](auto& flight) { flight->Add(arrival.GetTask()); }));
  board.Rules->ClaimOrder->Execute(board.Order({"Tree3"}, {"Chest"}));
  board.Game.Run(1);
  EXPECT_FALSE(view.AmountBadge->IsActive());
  arrival.Complete();
  board.Game.Run(1);
  EXPECT_TRUE(view.AmountBadge->IsActive());
  EXPECT_EQ(view.Amount->GetText(), "2");

  // The claimed Tree3 has left its cell, so both cells are free and each click can put one stored
  // item on the board.
  view.Slot->Click();
  board.Game.Run(1);
  EXPECT_FALSE(view.AmountBadge->IsActive());
  view.Slot->Click();
  board.Game.Run(1);
  EXPECT_FALSE(view.Slot->Owner().IsActive());
  EXPECT_THAT(board.Rows(), ElementsAre("Tree1 Chest"));
}

}  // namespace minigames::merge
