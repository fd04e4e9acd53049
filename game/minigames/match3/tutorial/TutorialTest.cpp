/*
 * Plays the tutorial on a real board through simulated touches and checks what the player gets to
 * see. Open builds a board from the settings in Host, so a test changes these first; Follow then
 * obeys whatever bubble or guide is showing and returns what it met, and IsFree checks that the
 * board has been handed back. Time passes only through frames that the tests run themselves, which
 * lets them act before, during and after a bubble.
 */
#include <gmock/gmock.h>

#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "engine/files/Preferences.h"
#include "engine/net/ContentServer.h"
#include "engine/test/FakeTransport.h"
#include "game/core/localization/Localization.h"
#include "game/minigames/match3/debug/RandomSeedOverrideOptions.h"
#include "game/minigames/match3/root/BoardHost.h"
#include "game/minigames/match3/screens/WaitingSign.h"
#include "game/minigames/match3/test/TestScreens.h"
#include "game/minigames/match3/tutorial/GuideView.h"
#include "game/minigames/match3/tutorial/SimpleBubble.h"

namespace match3 {

namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using Words = std::vector<std::string>;

class Match3Tutorial : public testing::Test {
 protected:
  Match3Tutorial() {
    Localization::Init();
    Host.TutorialConfig = ReadFile(GameFolder() / "content/static/match3_tutorial_steps_tovnik2.json");
  }

  void Open(int level) {
    // The old board goes first and gets a frame to disappear in, so that two boards never share
    // the screen or the settings.
    if (Root) Root->Owner().Destroy();
    Game.Frame();
    Host.LevelNumber = level;
    Root = OpenBoard(Game);
  }

  void Wait(float seconds) {
    // Time goes in frames of 0.05 seconds, so that tweens and polled waits advance as in play; one
    // second takes about 20 of them.
    for (; seconds > 0; seconds -= 0.05f) Game.Frame(0.05f);
  }

  Vec2 OnScreen(Vec2 cell) const { return Root->Scene->Camera->WorldToScreen(Vec3(cell, 0)); }

  void Swipe(Vec2 from, Vec2 to) {
    Game.Press(OnScreen(from));
    Game.Move(OnScreen(to));
    Game.Release();
  }

  // Does what it is told, knowing nothing but what it sees. Answers with the headers that it has read, and the bonuses
  // that it has tapped.
  Words Follow() {
    Words seen;
    // The limit of 20 rounds makes a lesson that gets stuck fail on its list of words instead of
    // hanging the test.
    for (int i = 0; i < 20 && Channels().IsTutorMode->Value(); ++i) {
      Wait(0.5f);
      if (auto bubble = Shown<SimpleBubble>()) {
        // The bubble gets another second before its button is pressed.
        Wait(1);
        seen.push_back(bubble->Header->GetText());
        TapOn(Game, bubble->ConfirmButton);
      } else if (auto guide = Shown<GuideView>()) {
        Vec2 cell = guide->GetTransform().Position();
        // A guide with a way to go asks for a swipe of one cell along its own right side. Turned
        // by 90 degrees at (3, 1), it leads to (3, 2). Swipes leave no word in the answer, which
        // is why level 6 gives only its header.
        if (guide->Way > 0) {
          Swipe(cell, cell + Vec2(guide->GetTransform().Rotation() * Vec3(1, 0, 0)));
          continue;
        }
        auto& board = *Root->RunningLevel()->Parts().Board;
        // The type is read before the taps, since they set the bonus off and it is gone from the
        // grid afterwards.
        seen.emplace_back(board.TypeIdOf(board.Grid.ChipAt(IntVec2(cell))));
        for (int press = 0; press < guide->Presses; ++press) Game.Tap(OnScreen(cell));
      }
    }
    return seen;
  }

  LevelChannels& Channels() const { return *Root->Channels(); }
  // The last guide has faded by then.
  bool IsFree() {
    // This lets time run on, so whatever is still pending may happen during the check.
    Wait(0.25f);
    return !Channels().IsTutorMode->Value() && Channels().InputWhiteList->Count() == 0 && !Shown<GuideView>();
  }

  TestGame Game;
  BoardHost& Host = The<BoardHost>();
  Ref<EntryPoint> Root;
};

TEST_F(Match3Tutorial, EachGuidedLevelCanBeFollowedWhateverFallsFromAbove) {
  const std::vector<Words> lessons{{"Match three", "Your goal"},
                                   {"Make a rocket", "Lift-off!", "VertRocket"},
                                   {"Make a bomb", "Boom!", "Bomb"},
                                   {"Make a plane", "Take off!", "Airplane"},
                                   {"Make a cube", "All of a kind", "Cube"},
                                   {"Better together"}};
  auto seeds = AddTo(Game, New<RandomSeedOverrideOptions>());
  for (int round = 0; round < 12; ++round) {
    // Twelve rounds play levels 1 to 6 twice, each time with another seed: level 2 gets seeds 2
    // and 8.
    int level = round % 6 + 1;
    SCOPED_TRACE(fmt::format("level {}, seed {}", level, round + 1));
    // The seed has to be in place before the board is opened with it.
    seeds->Override(round + 1);
    Open(level);
    EXPECT_EQ(Follow(), lessons[level - 1]);
    EXPECT_TRUE(IsFree());
    EXPECT_FALSE(Channels().IsGameEnd->Value());
  }
}

TEST_F(Match3Tutorial, WhatIsNewIsExplainedWhereItFirstComes) {
  const std::map<int, std::string> lessons{{7, "Tiles"},    {11, "Tape"},        {13, "Fuel cans"}, {16, "Stones"},
                                           {21, "Carpet"},  {24, "Under water"}, {26, "Webs"},      {28, "Nuts"},
                                           {31, "Portals"}, {36, "Slime"}};
  for (auto& [level, header] : lessons) {
    Open(level);
    // The match is exact, so a second bubble or a tapped bonus on these levels fails the test too.
    EXPECT_THAT(Follow(), ElementsAre(header));
    EXPECT_TRUE(IsFree());
  }
}

TEST_F(Match3Tutorial, NoOtherMoveGetsThroughAndTheShortestBonusIsNoticed) {
  Open(6);
  int swaps = 0;
  AddTo(Game, Channels().ChipsSwapped->Subscribe([&](IntVec2, IntVec2, bool) { ++swaps; }));
  // This one would set the rocket off, also in the frames in which the bubble comes and goes.
  auto stray = [this] { Swipe({3, 2}, {3, 3}); };
  // Enough swipes to cover the time before the bubble, its arrival and its stay; meanwhile only
  // NoCell is on the white list.
  for (int i = 0; i < 22; ++i) stray();
  TapOn(Game, Shown<SimpleBubble>()->ConfirmButton);
  for (int i = 0; i < 12; ++i) stray();
  Wait(0.5f);
  EXPECT_EQ(swaps, 0);
  // The bubble's NoCell is gone, and GuideMove has let in its cell and the one to the right of it.
  EXPECT_THAT(Channels().InputWhiteList->Items(), ElementsAre(IntVec2(3, 3), IntVec2(4, 3)));

  // A bonus that has come and gone between two looks.
  Channels().ActivatedBonuses->Set(1);
  // No frame runs between the two calls, so only the flag that TutorialSteps raises in its
  // subscription can end the step.
  Channels().ActivatedBonuses->Set(0);
  Game.Frame();
  EXPECT_TRUE(IsFree());
}

TEST_F(Match3Tutorial, ASecondSwipeThatGoesOnBehindTheBubbleTakesNoBonusFromTheLesson) {
  Open(2);
  Wait(1);
  TapOn(Game, Shown<SimpleBubble>()->ConfirmButton);
  Wait(1);
  Swipe({3, 1}, {3, 0});
  // The finger goes down while the board is still open and moves only when the bubble is up. A
  // swap at that moment could carry off the rocket that the next guide wants tapped.
  Game.Press(OnScreen({3, 0}));
  Wait(1.5f);
  ASSERT_TRUE(Shown<SimpleBubble>());
  Game.Move(OnScreen({4, 0}));
  Game.Release();
  EXPECT_THAT(Follow(), ElementsAre("Lift-off!", "VertRocket"));
  EXPECT_TRUE(IsFree());
}

TEST_F(Match3Tutorial, IntroducesEachBoosterOnceThePlayerHasOne) {
  using enum Match3BoosterType;
  // The hook has a count of 0 and must not be introduced yet.
  Host.Boosters = BoosterCounts{{Brush, 2}, {Eraser, 1}, {Hook, 0}};
  Open(6);
  Wait(1);
  // Left unread, it comes again.
  Open(6);
  // The eraser comes before the brush, though the brush is listed first above. Opening the level
  // without confirming the bubble hasn't used up the introduction.
  EXPECT_THAT(Follow(), ElementsAre("Eraser", "Brush", "Better together"));
  // The two that were confirmed stay known on the next board, so only the hook is new.
  Host.Boosters->at(Hook) = 1;
  Open(6);
  EXPECT_THAT(Follow(), ElementsAre("Hook", "Better together"));
}

TEST_F(Match3Tutorial, MakesTheBestOfAFaultyFile) {
  // The first entry has no bubble and adds no header. The second names no direction, the third
  // asks for a move that makes no match, and the fourth has nowhere to tap; each of these still
  // shows its first bubble.
  Host.TutorialConfig = R"({"rawsteps": [
    {"RequiredLevel": 1, "MoveCoord": {"x": 2, "y": 3}},
    {"RequiredLevel": 1, "MoveCoord": {"x": 2, "y": 3}, "FirstBubbleData": {"Header": "No way", "DelaySec": 2}},
    {"RequiredLevel": 1, "MoveCoord": {"x": 0, "y": 3}, "MoveDirection": {"x": 1}, "TapCoord": {"x": 1, "y": 3},
     "FirstBubbleData": {"Header": "No match"}, "SecondBubbleData": {"Header": "Never"}},
    {"RequiredLevel": 1, "MoveCoord": {"x": 2, "y": 3}, "MoveDirection": {"y": -1}, "TapCoord": null,
     "FirstBubbleData": {"Header": "No tap", "RootIdx": 99}, "SecondBubbleData": {"Header": "Never"}}]})";
  Open(1);
  // The first bubble has a delay of 2 seconds, so it can't be there after 1.5.
  Wait(1.5f);
  EXPECT_FALSE(Shown<SimpleBubble>());
  // The undone swap makes GuideMove answer false, so the header "Never" of the third entry isn't
  // reached, nor is that of the fourth.
  EXPECT_THAT(Follow(), ElementsAre("No way", "No match", "No tap"));
  EXPECT_THAT(Game.TakeErrors(), ElementsAre(testing::HasSubstr("Something went wrong with parsing")));

  // The last is asked of a content server that isn't there.
  for (auto text : std::vector<std::optional<std::string>>{"{", "{}", std::nullopt}) {
    Host.TutorialConfig = text;
    Open(1);
    Wait(0.2f);
    EXPECT_TRUE(IsFree());
    // Broken text, text without steps and a failed request each report one error and leave the
    // board playable.
    EXPECT_EQ(Game.TakeErrors().size(), 1u);
  }
}

TEST_F(Match3Tutorial, NoBoosterCanSpoilALessonThatIsStillOnItsWay) {
  auto servers = New<FakeTransport>();
  // Without a fixed text the board asks the content server, and the fake transport lets the test
  // choose when the answer comes.
  auto steps = std::exchange(Host.TutorialConfig, std::nullopt);
  Host.Boosters = BoosterCounts{{Match3BoosterType::Eraser, 1}};
  Host.SpendBooster = [](Match3BoosterType) {};
  Open(1);
  Wait(2);
  // The player tries to use the eraser on the board while the steps are still under way.
  TapOn(Game, Root->Scene->BoosterPanelUiView->AddOrGetButton(BoosterType::Cell));
  Game.Tap(OnScreen({1, 2}));
  Wait(2);
  // If the eraser had worked, the board would no longer suit the steps that arrive now, and Follow
  // would miss some of its headers.
  servers->Requests.back()->Answer({.Status = 200, .Body = *steps});
  Wait(0.2f);
  EXPECT_THAT(Follow(), ElementsAre("Eraser", "Match three", "Your goal"));
  EXPECT_TRUE(IsFree());
}

TEST_F(Match3Tutorial, KeepsTheBoardUntouchedWhileItLoadsAndLeavesNothingBehind) {
  auto config = std::exchange(Host.TutorialConfig, std::nullopt);
  The<ContentServer>().SetAddress("http://127.0.0.1:1");
  // The request stays open until it is released further down, so the board is seen in the state of
  // waiting.
  Game.HoldOutsideWork();
  Open(1);
  EXPECT_THAT(Channels().InputWhiteList->Items(), ElementsAre(IntVec2(-1, -1)));
  // The sign doesn't come at once, so that a quick answer shows no flicker of it; after 1.2
  // seconds it has to be there.
  EXPECT_FALSE(Root->Scene->Waiting->Owner().IsActiveInScene());
  Wait(1.2f);
  EXPECT_TRUE(Root->Scene->Waiting->Owner().IsActiveInScene());

  Host.TutorialConfig = config;
  // This board has its text at hand while the request of the one before is still held, and the
  // sign must not carry over.
  Open(2);
  Wait(1.2f);
  EXPECT_FALSE(Root->Scene->Waiting->Owner().IsActiveInScene());
  // The old request fails only now, after its board is gone, and must not disturb the lesson on
  // the new one.
  Game.ReleaseOutsideWork();
  Game.ExpectError("(no cache)");
  Wait(1);
  TapOn(Game, Shown<SimpleBubble>()->ConfirmButton);
  Wait(1);
  ASSERT_TRUE(Shown<GuideView>());
  // The board goes while a guide is waiting for its move, which is when TutorialSteps has to
  // destroy the guide itself.
  std::exchange(Root, nullptr)->Owner().Destroy();
  Wait(1);
  EXPECT_FALSE(Shown<GuideView>());
  EXPECT_THAT(Game.Survivors(), IsEmpty());
}

}  // namespace

}  // namespace match3
