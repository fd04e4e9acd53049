/*
 * Plays the tutorial on small boards with a real stage and checks which step runs, what input it
 * allows and what the backend is told. TaughtBoard sets up the entity and notes the reported steps
 * in `Told`. Changes made through the rules end a step at once, but the next one is chosen a frame
 * later, so the tests call Frame before they ask for Step. The last test needs no board, as it
 * tries TutorialSaveLogic alone.
 */
#include "game/minigames/merge/tutorial/TutorialEntity.h"

#include "engine/assets/Assets.h"
#include "engine/base/Enum.h"
#include "engine/canvas/Button.h"
#include "engine/files/Preferences.h"
#include "engine/scene/Instantiate.h"
#include "game/minigames/merge/actions/RemoveItemGameActionLogic.h"
#include "game/minigames/merge/test/TestBoard.h"
#include "game/minigames/merge/tutorial/TutorialBubbleView.h"
#include "game/minigames/merge/tutorial/TutorialHandUiView.h"
#include "game/minigames/merge/ui/items/ItemInfoDisplayLogic.h"

namespace minigames::merge {

namespace {

using testing::ElementsAre;

// With the items that the tutorial knows by name.
FullNetworkMeta ContentOfLessons() {
  auto content = TestContent();
  for (auto& item : content.Items) {
    if (item.Id == "ParkGen2") item.GeneratorConfig.reset();
  }
  // Gives nothing but Tree1, so that the number of taps needed for a pair is certain. As it has a
  // cooldown, step 15, which wants a generator without one, passes it over.
  content.Items.push_back({.Id = "ParkGen3",
                           .Size = Coord(1, 1),
                           .GeneratorConfig = GeneratorNetworkMeta{
                               .Usages = 9, .GeneratedItem = {{"Tree1", 1}}, .Cooldown = std::chrono::hours(1)}});
  // Must come before the Energy chain is added, as back() would then be that one.
  content.Sequences.back().Items.push_back("ParkGen3");
  content.Sequences.push_back({"Energy", {"Energy"}});
  return content;
}

// The callback given to the entity holds `this`, so a board must stay where it was made. `Stage`
// has its value before the constructor's body uses it, as member initialisers run first.
struct TaughtBoard : TestBoard {
  TaughtBoard(const std::vector<std::string>& rows, std::set<std::string> passed, Options options = {})
      : TestBoard(rows, WithLessons(std::move(options))) {
    auto info = AddTo(Game, New<ItemInfoDisplayLogic>({Stage->ItemInfoUiView, Rules}));
    Tutorial = AddTo(Game, New<TutorialEntity>({Stage, Parts(), info, std::move(passed), [this](std::string step) {
                                                  Told.push_back(step);
                                                  return Task<>::Done();
                                                }}));
    // Lets the look that the entity's constructor has started come to its end, so that a test
    // finds its first step running.
    Game.Frame();
  }

  // Static, as it runs before the base class has been constructed.
  static Options WithLessons(Options options) {
    options.Content = ContentOfLessons();
    return options;
  }

  // 0 while none runs.
  int Step() const { return Tutorial->CurrentState() ? int(Tutorial->CurrentState()->Step()) : 0; }

  Ref<SceneConfig> Stage = Instantiate(The<Assets>().Load<SceneConfig>("minigames/merge/Stage"));
  std::vector<std::string> Told;
  Ref<TutorialEntity> Tutorial;
};

// The names of the steps up to this number, in the form in which passed steps are handed over:
// UpTo(7) leaves step 8 as the next of the chain.
std::set<std::string> UpTo(int last) {
  std::set<std::string> steps;
  for (auto& member : EnumMembers<Steps>()) {
    if (member.Value <= last) steps.emplace(member.Name);
  }
  return steps;
}

}  // namespace

// Goes through steps 1 to 4 in a row. Two ParkGen1 make the ParkGen2 at (2, 0), and this one and
// the locked one make the generator at (3, 0), which step 3 then asks to be tapped.
TEST(MergeTutorial, AllowsOnlyWhatItTeachesAndGivesAllBackAfterwards) {
  TaughtBoard board({"ParkGen1 . ParkGen1 (ParkGen2) Tree1"}, {});
  auto& channels = *board.Parts().Channels;
  ASSERT_EQ(board.Step(), 1);
  EXPECT_TRUE(channels.IsMandatoryStep->Value());
  EXPECT_FALSE(channels.CanClaim->Value());
  EXPECT_THAT(channels.InputDownCells->Items(), ElementsAre(Coord(0, 0)));
  EXPECT_THAT(channels.InputUpCells->Items(), ElementsAre(Coord(2, 0)));

  board.Rules->Combine->Execute(board.At({0, 0}), board.At({2, 0}));
  // No frame has passed yet: the merge changes the item count, which ends the step, reports it and
  // clears the cells in the same call.
  EXPECT_THAT(board.Told, ElementsAre("Step1_SimpleMerge"));
  EXPECT_EQ(channels.InputUpCells->Count(), 0);
  board.Game.Frame();
  ASSERT_EQ(board.Step(), 2);
  EXPECT_THAT(channels.InputDownCells->Items(), ElementsAre(Coord(2, 0)));
  EXPECT_THAT(channels.InputUpCells->Items(), ElementsAre(Coord(3, 0)));

  board.Rules->Combine->Execute(board.At({2, 0}), board.At({3, 0}));
  board.Game.Frame();
  ASSERT_EQ(board.Step(), 3);
  EXPECT_FALSE(channels.SelectedItem->Value());
  // With this Tree1 left on the board, a single tap would already make the pair. Without it the
  // first tap gives one and the second gives two, which ends step 3.
  board.Parts().Removal->Remove(board.At({4, 0}));
  board.Rules->UseGenerator->Execute(board.At({3, 0}));
  board.Game.Frame();
  EXPECT_EQ(board.Step(), 3) << "It takes two to merge";
  board.Rules->UseGenerator->Execute(board.At({3, 0}));
  board.Game.Frame();
  EXPECT_EQ(board.Step(), 4);

  // Skipping counts as passing. Step 5 is due next but finds no Tree2, and the later steps wait
  // for step 5 or 6, so nothing runs.
  board.Stage->TutorialSkipButton->Click();
  board.Game.Frame();
  EXPECT_EQ(board.Step(), 0);
  EXPECT_FALSE(channels.IsMandatoryStep->Value());
  EXPECT_TRUE(channels.CanClaim->Value() && channels.CanTake->Value() && !channels.LockDownInput->Value());
  EXPECT_EQ(channels.InputTapCells->Count(), 0);
}

// Step 8 is optional, so having passed it settles the six mandatory steps unseen, though two
// ParkGen1 would suit step 1. The removal makes the entity look again, and the count stays at 6 as
// those steps are now known.
TEST(MergeTutorial, SparesThoseWhoKnowMoreAndTellsTheBackendOnce) {
  TaughtBoard board({"ParkGen1 ParkGen1"}, {"Step8_SimpleMerge"});
  EXPECT_EQ(board.Step(), 0);
  EXPECT_EQ(board.Told.size(), 6);
  board.Rules->Move->Execute(board.At({0, 0}), {0, 0});
  board.Parts().Removal->Remove(board.At({0, 0}));
  board.Game.Frame();
  EXPECT_EQ(board.Told.size(), 6);
}

TEST(MergeTutorial, ExplainsWhatIsNewAndWaitsUntilThatIsRead) {
  TaughtBoard board({"ParkGen3 . Energy"}, UpTo(9), {.Energy = 1});
  ASSERT_EQ(board.Step(), 13);
  EXPECT_EQ(board.Parts().Channels->SelectedItem->Value(), board.At({2, 0}));
  // Uses up the last energy. That calls for step 11, but the entity starts nothing while step 13
  // runs.
  board.Rules->UseGenerator->Execute(board.At({0, 0}));
  EXPECT_EQ(board.Step(), 13);
  board.Stage->TutorialUpBubbleView->HideButton->Click();
  board.Game.Frame();

  // Step 11 comes after 13 here, as each look begins again from the first step.
  ASSERT_EQ(board.Step(), 11) << "No energy is left";
  auto& close = *board.Stage->TutorialEnergyBubbleView->HideButton;
  close.Click();
  EXPECT_EQ(board.Step(), 11) << "It can't be closed at once";
  // Just over the 2 seconds for which the bubble ignores clicks. The early click isn't remembered,
  // so a second one is needed.
  board.Game.Run(2.1f);
  close.Click();
  board.Game.Frame();
  EXPECT_EQ(board.Step(), 0);
}

// The message about the chest is shown in the bubble view that the explanation has used. A single
// click has to hide it and leave no step running, with step 13 reported once.
TEST(MergeTutorial, AMessageInThePlaceOfAnExplanationDoesNotHoldItUp) {
  TaughtBoard board({"Energy Chest Chest"}, UpTo(9));
  ASSERT_EQ(board.Step(), 13);
  board.Rules->Activate->TryActivate(*board.At({1, 0}));
  board.Rules->Activate->TryActivate(*board.At({2, 0}));
  board.Parts().Selection->SelectItem(board.At({1, 0}));
  auto& bubble = *board.Stage->TutorialUpBubbleView;
  ASSERT_TRUE(bubble.Owner().IsActive());
  bubble.HideButton->Click();
  EXPECT_FALSE(bubble.Owner().IsActive());
  board.Game.Frame();
  EXPECT_EQ(board.Step(), 0);
  EXPECT_THAT(board.Told, ElementsAre("Step13_EnergyItem"));
}

// One Tree1 is too few for step 8 at first. The tap adds the second while the generator is
// selected, and as step 8 is optional, UpdateState doesn't deselect.
TEST(MergeTutorial, AHintLeavesWhatThePlayerIsTappingSelected) {
  TaughtBoard board({"ParkGen3 Tree1 . ."}, UpTo(7));
  auto generator = board.At({0, 0});
  board.Parts().Selection->SelectItem(generator);
  board.Rules->UseGenerator->Execute(generator);
  board.Game.Frame();
  ASSERT_EQ(board.Step(), 8);
  EXPECT_EQ(board.Parts().Channels->SelectedItem->Value(), generator);
}

TEST(MergeTutorial, TheHandGoesWhereTheThingsHaveGone) {
  TaughtBoard board({"Tree1 . . Tree1", ". . . ."}, UpTo(7));
  ASSERT_EQ(board.Step(), 8);
  auto& hand = *board.Stage->TutorialHandUiView;
  auto place = [&] {
    // Holds the hand at the start of the swipe, so that the place measured is that of the dragged
    // item and not a moment of the animation.
    hand.Way = 0;
    hand.OnLateUpdate();
    return hand.Hand->LocalPosition().x;
  };
  float before = place();
  // Rows are given from the top, so the first one is y = 1 and this is the left Tree1. It was
  // chosen for dragging when the step began and stays so after the move.
  board.Rules->Move->Execute(board.At({0, 1}), {2, 0});
  EXPECT_GT(std::abs(place() - before), 50);
}

TEST(MergeTutorial, AnExplanationGoesAlongWithWhatItPointsAt) {
  TaughtBoard board({"Energy . . . . ."}, UpTo(9));
  ASSERT_EQ(board.Step(), 13);
  auto& bubble = *board.Stage->TutorialUpBubbleView;
  auto pointsAt = [&] {
    board.Game.Frame();
    return bubble.Tip->Position().x;
  };
  float before = pointsAt();
  board.Rules->Move->Execute(board.At({0, 0}), {5, 0});
  EXPECT_GT(pointsAt() - before, 50);

  // The step doesn't listen to the item count, so it goes on without its item; just the tip has
  // nothing left to point at.
  board.Parts().Removal->Remove(board.At({5, 0}));
  board.Game.Frame();
  EXPECT_TRUE(bubble.Owner().IsActive()) << "The player may still be reading";
  EXPECT_FALSE(bubble.Tip->Owner().IsActive());
}

// The free ParkGen2 lies at x = 2 and the locked one at x = 0, so the way runs to the left and the
// arrow is turned by 180 degrees. In step 3 both ends are the same generator, which leaves no way
// to show.
TEST(MergeTutorial, AnArrowTellsWhichOfTwoIsToBeTaken) {
  TaughtBoard board({"(ParkGen2) . ParkGen2 ParkGen3"}, UpTo(1));
  ASSERT_EQ(board.Step(), 2);
  auto& hand = *board.Stage->TutorialHandUiView;
  hand.OnLateUpdate();
  EXPECT_TRUE(hand.Arrow->Owner().IsActive());
  EXPECT_NEAR(std::abs(hand.Arrow->LocalAngles().z), 180, 1) << "What is in its box stays there";

  board.Stage->TutorialSkipButton->Click();
  board.Game.Frame();
  ASSERT_EQ(board.Step(), 3);
  hand.OnLateUpdate();
  EXPECT_FALSE(hand.Arrow->Owner().IsActive());
}

TEST(MergeTutorial, AsksForTheInventoryOnlyOnceThereIsRoom) {
  // A board of a single cell: Tree2 fills it, so there is no room for the Tree1 in the inventory
  // until it is removed.
  TaughtBoard board({"Tree2"}, UpTo(9), {.Inventory = {"Tree1"}});
  EXPECT_EQ(board.Step(), 0);
  board.Parts().Removal->Remove(board.At({0, 0}));
  board.Game.Frame();
  EXPECT_EQ(board.Step(), 10);
  EXPECT_FALSE(board.Parts().Channels->CanClaim->Value());
  board.Rules->TakeFromInventory->Take();
  board.Game.Frame();
  EXPECT_EQ(board.Step(), 0);
}

TEST(MergeTutorial, WhatTheDeviceRemembersMovesToTheBackend) {
  TestGame game;
  // Must be set before the save logic is made, as its constructor is what reads the preferences.
  The<Preferences>().Set("Step3_GeneratorTap", 1);
  std::vector<std::string> told;
  auto save = New<TutorialSaveLogic>(std::set<std::string>{"Step1_SimpleMerge"}, [&](std::string step) {
    told.push_back(step);
    return Task<>::Done();
  });
  game.Frame();
  EXPECT_TRUE(save->IsStepPassed("Step3_GeneratorTap"));
  EXPECT_FALSE(save->IsStepPassed("Step2_SimpleMerge"));
  // Step 1 was handed over as passed and isn't sent back; what came from the device is.
  EXPECT_THAT(told, ElementsAre("Step3_GeneratorTap"));
  EXPECT_FALSE(The<Preferences>().Has("Step3_GeneratorTap"));
}

}  // namespace minigames::merge
