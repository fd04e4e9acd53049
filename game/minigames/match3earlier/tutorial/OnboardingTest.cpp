/*
 * Plays levels in a simulated game and checks what their beginnings show and let the player touch.
 * Open writes the level into the save and puts up a new board. Follow then obeys whatever page or
 * guide it finds, and the tests compare the headers it has read with those they expect. Root is
 * empty until the first Open, so that has to come before anything that reads the channels or the
 * camera. Some tests run set spans of time and look in between, so a change of an animation's
 * length can fail them.
 */
#include "game/minigames/match3earlier/tutorial/Onboarding.h"

#include <gmock/gmock.h>

#include "engine/assets/Assets.h"
#include "engine/scene/Instantiate.h"
#include "engine/test/TestGame.h"
#include "game/core/localization/Localization.h"
#include "game/minigames/frame/mediator/MiniGameTovnikMediator.h"
#include "game/minigames/match3/data/SaveSystem.h"
#include "game/minigames/match3/debug/RandomSeedOverrideOptions.h"
#include "game/minigames/match3/test/TestScreens.h"
#include "game/minigames/match3earlier/GlobalCtx.h"
#include "game/minigames/match3earlier/root/EntryPoint.h"
#include "game/ui/zorvik/common/UIButton.h"
#include "game/ui/zorvik/screens/dialogue/InfoDialogueScreenUI.h"
#include "game/ui/zorvik/screens/dialogue/NextButton.h"

namespace minigames::match3earlier {

namespace {

using match3::GuideView;
using match3::Shown;
using match3::TapOn;
using testing::ElementsAre;
using testing::IsEmpty;
using ui::zorvik::InfoDialogueScreenUI;
using Words = std::vector<std::string>;

class EarlierMatch3Onboarding : public testing::Test {
 protected:
  EarlierMatch3Onboarding() {
    core::Localization::Init();
    The<frame::MiniGameTovnikMediator>().SetupMiniGameContexts({}, true);
  }

  // The save is written before the board is loaded, with levels counted from 0 there: Open(1)
  // stores 0. The old board is destroyed first and gets a frame to go, so that two never run side
  // by side.
  void Open(int level) {
    if (Root) Root->Owner().Destroy();
    Game.Frame();
    The<match3::SaveSystem>().Progress().LevelData.Number = level - 1;
    Root = Instantiate(The<Assets>().Load<EntryPoint>("match3-earlier/Board"));
    Game.Frame();
  }

  // Belongs to the level that runs now. Ask again after each Open instead of keeping the
  // reference.
  LevelChannels& Channels() const { return *Root->RunningLevel()->Parts().Channels; }
  bool IsFree() const {
    return Channels().IsOnboardingPassed->Value() && !Channels().TouchableCells && !Shown<GuideView>();
  }
  // Cells are taken as world coordinates at depth 0, so cell (3, 2) is the world point (3, 2, 0).
  Vec2 OnScreen(Vec2 cell) const { return Root->Camera->WorldToScreen(Vec3(cell, 0)); }
  void Swipe(Vec2 from, Vec2 to) {
    Game.Press(OnScreen(from));
    Game.Move(OnScreen(to));
    Game.Release();
  }

  // Does what it is told, knowing nothing but what it sees, until it has been told nothing for a while. Answers with
  // the headers that it has read.
  Words Follow() {
    Words seen;
    // Eight rounds of half a second without a page end the loop. A page sets the count back to 0
    // and the loop's own step makes it 1, so seven quiet rounds, 3.5 seconds, must follow the last
    // page. A guide doesn't set it back, so one that can't be satisfied ends the loop instead of
    // hanging the test.
    for (int idle = 0; idle < 8; ++idle) {
      Game.Run(0.5f);
      if (auto dialogue = Shown<InfoDialogueScreenUI>()) {
        EXPECT_EQ(Channels().PiecesInFlight->Value(), 0) << "the page hides what the last touch has won";
        Game.Run(1);
        seen.push_back(dialogue->CurrentPage()->Header->GetText());
        TapOn(Game, dialogue->NextButton()->Button());
        idle = 0;
      } else if (auto guide = Shown<GuideView>()) {
        Vec2 cell = guide->GetTransform().Position();
        // It may go with the last touch.
        int taps = guide->Way > 0 ? 0 : guide->Presses;
        // The guide points along its own x axis. Turned by 90 degrees about z, (1, 0, 0) becomes
        // (0, 1, 0), and the swipe ends one cell above where it began.
        if (guide->Way > 0) Swipe(cell, cell + Vec2(guide->GetTransform().Rotation() * Vec3(1, 0, 0)));
        for (; taps > 0; --taps) Game.Tap(OnScreen(cell));
      }
    }
    return seen;
  }

  // Declared before Root, so it is destroyed after it, and the board's reference is let go while
  // the game still exists.
  TestGame Game;
  Ref<EntryPoint> Root;
};

TEST_F(EarlierMatch3Onboarding, EachLessonCanBeFollowedWhateverFallsFromAbove) {
  const std::vector<Words> lessons{
      {"Match three", "Your goal"},  {"Make a rocket", "Lift-off!"},           {"Make a bomb", "Boom!"},
      {"Make a plane", "Take off!"}, {"Make a rainbow ball", "All of a kind"}, {"Better together"}};
  auto seeds = AddTo(Game, New<match3::RandomSeedOverrideOptions>());
  // Each of the six levels is played twice with different seeds: level 1 gets seeds 1 and 7, level
  // 6 gets 6 and 12.
  for (int round = 0; round < 12; ++round) {
    int level = round % 6 + 1;
    SCOPED_TRACE(fmt::format("level {}, seed {}", level, round + 1));
    seeds->Override(round + 1);
    Open(level);
    int moves = Channels().CurrentStep->Value();
    EXPECT_EQ(Follow(), lessons[level - 1]);
    EXPECT_TRUE(IsFree());
    EXPECT_TRUE(Channels().AreCountsShown->Value());
    // CurrentStep counts down, so the difference is the number of moves spent. One more than
    // expected would mean that a swipe of the lesson had to be repeated.
    EXPECT_EQ(moves - Channels().CurrentStep->Value(), level == 1 || level == 6 ? 1 : 2);
  }
}

TEST_F(EarlierMatch3Onboarding, EachObstacleIsExplainedWhereItFirstComes) {
  const std::map<int, std::string> lessons{{7, "Tiles"},    {11, "Tape"},        {13, "Fuel cans"}, {16, "Crates"},
                                           {21, "Carpet"},  {24, "Left on set"}, {26, "Plaster"},   {28, "Nuts"},
                                           {31, "Portals"}, {36, "Slime"}};
  for (auto& [level, header] : lessons) {
    Open(level);
    // Exactly one header may come, so a page left over from another lesson fails this as well.
    EXPECT_THAT(Follow(), ElementsAre(header)) << level;
    EXPECT_TRUE(IsFree());
  }
}

TEST_F(EarlierMatch3Onboarding, TheGoalFliesToThePanelBeforeItsNumberIsShown) {
  Open(1);
  // The goal stands in the middle at 1.5 seconds, has reached the panel by 2.5, and the first page
  // is there by 4. The preview is gone a second after that page is tapped.
  Game.Run(1.5f);
  EXPECT_EQ(Shown<GoalPreview>()->Count->GetText(), "18");
  EXPECT_FALSE(Channels().AreCountsShown->Value());
  Game.Run(1);
  EXPECT_FALSE(Shown<GoalPreview>()->Body->Owner().IsActive());
  EXPECT_EQ(Shown<GoalPreview>()->Shade->Alpha, 1) << "The board can't be touched yet";
  EXPECT_TRUE(Channels().AreCountsShown->Value());
  EXPECT_FALSE(Shown<InfoDialogueScreenUI>());
  Game.Run(1.5f);
  TapOn(Game, Shown<InfoDialogueScreenUI>()->NextButton()->Button());
  Game.Run(1);
  EXPECT_FALSE(Shown<GoalPreview>());
}

TEST_F(EarlierMatch3Onboarding, NothingElseCanBeTouchedMeanwhileNorABoosterBeTakenInHand) {
  // Has to be in the save before the level opens, so that there is a booster to introduce after
  // the lesson.
  The<match3::SaveSystem>().Progress().ListBoosterData[size_t(match3::BoosterType::Cell)].Number = 1;
  Open(6);
  // This would set the rocket off, also in the frames in which the bubble comes and goes.
  auto stray = [this] { Swipe({3, 2}, {3, 3}); };
  for (int i = 0; i < 40; ++i) stray();
  TapOn(Game, Shown<InfoDialogueScreenUI>()->NextButton()->Button());
  for (int i = 0; i < 12; ++i) stray();
  Game.Run(0.5f);
  TapOn(Game, Root->BoosterPanel->AddOrGetButton(match3::BoosterType::Cell));
  EXPECT_FALSE(Channels().CurrentBooster->Value());
  // The stray swipe starts at (3, 2), which is not among these two, and so it must have had no
  // effect.
  EXPECT_THAT(*Channels().TouchableCells, ElementsAre(IntVec2(3, 3), IntVec2(4, 3)));
  // The eraser comes once the lesson is over, and never again.
  EXPECT_THAT(Follow(), ElementsAre("Eraser"));
  Open(8);
  EXPECT_THAT(Follow(), IsEmpty());
}

TEST_F(EarlierMatch3Onboarding, ALevelGoesOnWithoutPagesThatCannotBeShown) {
  // No viewer at all, one that throws, and one that reports its closing twice. In none of these
  // may the lesson get stuck, and Follow still does what the guides show although it reads no
  // header.
  const std::function<void(std::vector<int>, std::function<void()>)> viewers[] = {
      {}, [](auto, auto) { throw InvalidOperation("no viewer"); }, [](auto, auto closed) { closed(), closed(); }};
  for (auto& viewer : viewers) {
    The<GlobalCtx>().ShowOnboarding = viewer;
    Open(2);
    EXPECT_THAT(Follow(), IsEmpty());
    EXPECT_TRUE(IsFree());
  }
  Game.ExpectError("no viewer");
}

TEST_F(EarlierMatch3Onboarding, WithoutALessonTheCameraComesDownToTheBoardAndLeavesItInTheEnd) {
  auto height = [this] { return Root->CameraSlide->LocalPosition().y; };
  Open(8);
  EXPECT_GT(height(), 10);
  // Touches stay restricted while the camera is on its way, and IsFree holds only after it has
  // arrived.
  EXPECT_TRUE(Channels().TouchableCells);
  Game.Run(0.8f);
  EXPECT_EQ(height(), 0);
  EXPECT_TRUE(IsFree());
  Channels().IsWinned->Execute(false);
  Game.Run(0.6f);
  EXPECT_GE(height(), 15);
  // A level with a lesson starts with the camera already down, unlike level 8 above.
  Open(7);
  EXPECT_EQ(height(), 0);
}

}  // namespace
}  // namespace minigames::match3earlier
