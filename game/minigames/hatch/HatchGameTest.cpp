/*
 * Plays the hatch game through its real scene with simulated fingers and frames, and checks what
 * the player would see. The fixture opens a level, finds things by name, and drags them by their
 * places on the screen. Most timings follow those of the game: tests run just past a delay before
 * they look. The tests at the end need no scene: they cover leaving from outside, the level data
 * with a bot's try, and saved progress.
 */
#include "engine/assets/Assets.h"
#include "engine/assets/SceneLoader.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/files/Preferences.h"
#include "engine/frame/Clock.h"
#include "engine/input/Input.h"
#include "engine/physics/Body.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/core/localization/Localization.h"
#include "game/minigames/frame/events/MiniGamesActions.h"
#include "game/minigames/frame/visit/CommonGameActions.h"
#include "game/minigames/frame/visit/LevelEnding.h"
#include "game/minigames/hatch/GameEntity.h"
#include "game/minigames/hatch/bot/Searcher.h"
#include "game/minigames/hatch/items/Interactive.h"
#include "game/minigames/hatch/levels/LevelDescription.h"
#include "game/minigames/hatch/levels/PlayerProgress.h"
#include "game/minigames/hatch/levels/SequenceScenes.h"
#include "game/minigames/hatch/pairing/Luke.h"
#include "game/minigames/hatch/screens/FingerMovement.h"
#include "game/minigames/hatch/screens/GoalsWidget.h"
#include "game/minigames/hatch/screens/TimerWidget.h"

namespace minigames::hatch {

namespace {

// The whole game, played with a finger.
struct HatchGame : testing::Test {
  // The variable chooses the level while the scene loads and is removed afterwards, so that it
  // can't reach the next test. The run lets the help check pass and the things fall. With
  // knowsHelp false the help opens, and no round begins until it is closed.
  void Open(int level, bool knowsHelp = true) {
    setenv("TOWN_LEVEL", std::to_string(level).c_str(), 1);
    Localization::Init();
    if (knowsHelp) The<Preferences>().Set("MovaroLearnWindowsOpenedOnce", 1);
    The<SceneLoader>().Load("Minigames/QMovaro/Scenes/InitialScene");
    Game.Run(1.5f);
    unsetenv("TOWN_LEVEL");
  }

  static std::vector<Ref<Interactive>> Things(std::string_view name = "") {
    auto things = The<World>().FindAll<Interactive>();
    // An empty name keeps all things.
    std::erase_if(things, [name](auto& thing) { return !name.empty() && thing->Name() != name; });
    return things;
  }
  static Vec2 Seen(Vec3 point) { return Camera::Main()->WorldToScreen(point); }
  static Vec2 Hatch() { return Seen(The<World>().Find<Luke>()->GetTransform().Position()); }
  // Puts it where a finger surely touches it.
  void Grab(const Ref<Interactive>& thing) {
    thing->GetTransform().SetPosition({0, 3.5f, 1});
    Game.Press(Seen(thing->GetTransform().Position()));
  }
  void DragTo(Vec2 place, float seconds = 0.4f) {
    Vec2 from = The<Input>().Position();
    // At 60 steps a second, 0.4 s makes about 24 moves. The loop stops short of the end, so the
    // last move after it puts the finger exactly on the place.
    for (float time = 0; time < seconds; time += 1.0f / 60) Game.Move(glm::mix(from, place, time / seconds));
    Game.Move(place);
  }
  void Drop(const Ref<Interactive>& thing) {
    Grab(thing);
    DragTo(Hatch());
    Game.Release();
    Game.Run(0.5f);
  }
  static bool IsOpen(size_t slot) {
    // A slot counts as open when its coloured picture is active.
    return The<World>().Find<GoalsWidgetView>()->Slots.at(slot)->Colored->Owner().IsActive();
  }
  static bool IsShown(const Ref<frame::EndScreen>& screen) { return screen->Elements->IsActiveInScene(); }

  TestGame Game;
};

}  // namespace

TEST_F(HatchGame, PairsOfAllGoalsWinTheLevelAndLeadToTheNext) {
  Open(1);
  EXPECT_EQ(Things().size(), 14);
  auto ducks = Things("duck"), cars = Things("car"), frogs = Things("frog");
  // The first thing of a pair is kept in the hatch. A frog on top of a duck is refused, the duck
  // stays, and the second duck then completes the pair.
  Drop(ducks.at(0));
  EXPECT_TRUE(ducks[0]->IsInBasket);
  Drop(frogs.at(0));
  EXPECT_FALSE(frogs[0]->IsInBasket) << "It is no match, and goes back to the heap";
  Game.Run(0.5f);
  EXPECT_GT(frogs[0]->GetTransform().Position().z, -1.7f);
  EXPECT_FALSE(IsOpen(0));
  Drop(ducks.at(1));
  EXPECT_TRUE(IsOpen(0));
  Game.Run(0.6f);
  EXPECT_FALSE(ducks[0] || ducks[1]) << "They are gone";

  // The first one may be taken out again.
  Drop(frogs.at(0));
  Game.Press(Seen(frogs[0]->GetTransform().Position()));
  DragTo(Seen({0, 0, 2}));
  Game.Release();
  EXPECT_FALSE(frogs[0]->IsInBasket);

  // The ducks and the cars are enough to win; the frogs never go in as a pair, so the level
  // doesn't ask for them.
  Drop(cars.at(0));
  Drop(cars.at(1));
  auto won = The<World>().Find<frame::LevelEndingView>()->WinScreen;
  EXPECT_FALSE(IsShown(won)) << "First there is something to celebrate";
  // Longer than the 2.4 s that the game takes to cheer before it finishes.
  Game.Run(3);
  ASSERT_TRUE(IsShown(won));
  EXPECT_EQ(PlayerProgress::Load().ScoreData.All, 60);
  // "Next level".
  Game.Tap({150, 297});
  Game.Run(1);
  EXPECT_FALSE(IsShown(won));
  // A pig and a closed first slot show that the next level has been built, and not the old one
  // kept.
  EXPECT_EQ(Things("pig").size(), 2);
  EXPECT_FALSE(IsOpen(0));
}

TEST_F(HatchGame, TheTimeLosesTheLevelAndStandsStillDuringTheHelp) {
  Open(1, false);
  EXPECT_TRUE(Things().empty()) << "They fall when the player has seen the help";
  // "Let's play".
  Game.Tap({187, 204});
  Game.Run(1);
  EXPECT_EQ(Things().size(), 14);
  auto timer = The<World>().Find<TimerWidgetView>()->TimerText;
  auto before = timer->GetText();
  // "?"
  Game.Tap({36, 776});
  // Frames go on for 3 s, but with a time scale of 0 none of it counts against the level.
  Game.Run(3);
  EXPECT_EQ(The<Clock>().TimeScale(), 0);
  EXPECT_EQ(timer->GetText(), before);
  Game.Tap({187, 204});
  auto seconds = SequenceScenes::Load()->At(1).TimeInSeconds;
  // Something is held while the time runs out, so that the check further down can tell whether the
  // end makes the hand let go.
  Grab(Things().at(0));
  Game.Run(seconds - 2);
  EXPECT_EQ(timer->GetText(), "00:01");
  Game.Run(2.3f);
  EXPECT_EQ(The<World>().Find<GoalsWidgetView>()->Verdict->GetText(), "Time’s up!");
  Game.Run(1.2f);
  EXPECT_TRUE(IsShown(The<World>().Find<frame::LevelEndingView>()->FailScreen));
  EXPECT_FALSE(Things().at(0)->IsHeld()) << "Nothing is left in the air";
  EXPECT_EQ(PlayerProgress::Load().ScoreData.All, 0);
}

TEST_F(HatchGame, WhatIsHeldStaysInTheHandThatWaitsForTheHelpToClose) {
  Open(1);
  auto thing = Things().at(0);
  Grab(thing);
  // Finger 0 holds the thing while finger 1 works the help. In the first pass finger 0 stays down
  // and the thing must still be held afterwards. In the second it lifts while the help is open,
  // and the thing must be let go once the help has closed.
  for (bool waits : {true, false}) {
    // "?", then "Let's play".
    Game.Press({36, 776}, 1);
    Game.Release(1);
    Game.Run(1);
    if (!waits) Game.Release();
    Game.Press({187, 204}, 1);
    Game.Release(1);
    Game.Run(1);
    EXPECT_EQ(thing->IsHeld(), waits);
  }
}

TEST_F(HatchGame, EachGoalHasASlotHoweverManyThereAre) {
  // The data is changed before the scene loads, and this counts only as long as Load hands the
  // game the same data. Eight names to open and no others must give eight slots.
  auto& level = SequenceScenes::Load()->LevelDatas.at(0);
  level.ItemsToOpen = "duck car frog bear ball whale burger pig";
  level.GarbageItems.clear();
  Open(1);
  EXPECT_EQ(The<World>().Find<GoalsWidgetView>()->Slots.size(), 8);
}

TEST_F(HatchGame, AHandShowsNewcomersOnceWhatToDo) {
  Open(1, false);
  // "Let's play".
  Game.Tap({187, 204});
  // The finger comes a second after the round begins, and nothing has been touched that would keep
  // it away.
  Game.Run(2);
  auto hand = The<World>().Find<FingerMovementView>()->Finger;
  EXPECT_TRUE(hand->Owner().IsActive());
  // Nobody plays, so the time runs out and the fail screen offers another try. The level is still
  // the first, yet the hand must stay away, as the hint is used up.
  Game.Run(SequenceScenes::Load()->At(1).TimeInSeconds);
  // "Try again".
  Game.Tap({150, 297});
  Game.Run(0.5f);
  EXPECT_TRUE(Things().at(0)) << "The next try has begun";
  EXPECT_FALSE(hand->Owner().IsActive());
  // Past the second after which the hand would have come.
  Game.Run(2);
  EXPECT_FALSE(hand->Owner().IsActive());
}

TEST_F(HatchGame, NothingGetsOutOfReachHoweverHardItIsThrown) {
  Open(40);
  int side = 0;
  for (Vec2 way : {Vec2(-900, 0), {900, 0}, {0, 900}, {-900, 900}, {900, -900}, {700, 200}}) {
    // The six throws take things 3, 6, 9, 12, 15 and 18, so the level needs at least 19 of them.
    auto thing = Things().at(size_t(++side * 3));
    Grab(thing);
    Vec2 finger = The<Input>().Position();
    // Two moves before the release give the thing a speed to fly on with.
    Game.Move(finger + way * 0.5f);
    Game.Move(finger + way);
    Game.Release();
    Game.Run(1.5f);
  }
  Vec2 screen = Camera::Main()->PixelSize();
  for (auto& thing : Things()) {
    Vec2 place = Seen(thing->GetTransform().Position());
    // A place that clamping leaves as it is lies within the screen.
    EXPECT_EQ(place, glm::clamp(place, Vec2(0), screen)) << thing->Name();
  }
}

TEST_F(HatchGame, AThingStaysUnderTheFingerInEveryWindow) {
  for (IntVec2 size : {IntVec2(375, 812), {320, 568}, {1280, 720}}) {
    The<Screen>().SetSize(size);
    // Only the first size opens the level. The other two change the window in the middle of a
    // game, which has to follow.
    if (Things().empty()) Open(3);
    auto thing = Things("chick").at(0);
    Grab(thing);
    Vec2 middle = Seen({0.8f, 0, 0.5f});
    DragTo(middle);
    Game.Run(0.4f);
    // Held, it may be off by 1% of the height, about 8 pixels of 812. After the fall 12% is
    // allowed, about 97 pixels, as it may roll or lean on others.
    EXPECT_LT(glm::distance(Seen(thing->GetTransform().Position()), middle), 0.01f * float(size.y));
    Game.Release();
    Game.Run(0.6f);
    EXPECT_LT(glm::distance(Seen(thing->GetTransform().Position()), middle), 0.12f * float(size.y))
        << "It falls where the player sees it fall";
  }
}

TEST_F(HatchGame, NothingOfItLastsLongerThanTheVisit) {
  Open(9);
  Grab(Things().at(0));
  DragTo(Hatch());
  // The scene is left at an awkward moment, with a thing in the hand over the hatch. Gravity is
  // shared by the whole engine, so it must have its usual value afterwards.
  The<SceneLoader>().Load("Empty");
  Game.Run(0.5f);
  EXPECT_THAT(Game.Survivors(), testing::IsEmpty());
  EXPECT_EQ(The<Physics>().Gravity.y, -9.81f);
}

TEST(HatchEvents, TheScreensOfASeasonalEventCanHaveTheGameLeft) {
  TestGame game;
  The<Preferences>().Set("MovaroLearnWindowsOpenedOnce", 1);
  // The camera has to be there before the game, whose shell takes the main camera when it is made.
  Instantiate(The<Assets>().Load<SceneObject>("minigames/hatch/Camera"));
  auto actions = New<frame::CommonGameActions>();
  auto play = New<GameEntity>({.Visit = {New<Property<int>>(), New<Command<bool>>(), actions},
                               .LevelTemplate = The<Assets>().Load<LevelDescription>("minigames/hatch/Level")});
  AddTo(game, play);
  int left = 0;
  AddTo(game, actions->QuitConfirm->Subscribe([&left] { ++left; }));
  // The event's request to quit must arrive exactly once at the visit's own quit action.
  play->EventActions()->QuitGame->Execute({});
  EXPECT_EQ(left, 1);
}

// All of the levels are proven by `./bot hatch`, which is quicker.
TEST(HatchLevels, CanBeWonInTimeByWhatIsInSight) {
  TestGame game;
  auto levels = SequenceScenes::Load();
  int count = int(levels->LevelDatas.size());
  EXPECT_GE(count, 40);
  for (int level = 1; level <= count; ++level)
    EXPECT_THAT(levels->At(level).Things().size(), testing::AllOf(testing::Ge(7), testing::Le(20)));
  // Level 2 alone is really played here, in steps of 0.025 s; of the others only the number of
  // things is checked.
  auto outcome = Searcher::Try(2, 1, [&game] { game.Frame(1.0f / 40); });
  EXPECT_TRUE(outcome.IsWon);
  EXPECT_LT(outcome.Seconds, levels->At(2).TimeInSeconds);
}

TEST(HatchProgress, IsKeptAsItWasAndBeginsAnewWhenItIsBroken) {
  TestGame game;
  auto& preferences = The<Preferences>();
  PlayerProgress progress;
  progress.BeginLevel(2, 2);
  // Beginning the same level again is a new try. After level 3 has begun, the previous number must
  // be 2.
  progress.BeginLevel(2, 2);
  progress.BeginLevel(3, 3);
  progress.AddWin(7);
  EXPECT_EQ(progress.ScoreData.PerLevel, 56);
  // The text is compared letter by letter, so a renamed or reordered field fails here before it
  // costs players their progress. The score per level is not part of it.
  EXPECT_EQ(preferences.Text(PlayerProgress::Key),
            R"({"LevelData":{"Number":3,"FakeNumber":3,"PreviousNumber":2},"ScoreData":{"All":56}})");
  EXPECT_EQ(PlayerProgress::Load().ScoreData.All, 56);
  // Text that breaks off must give fresh progress, and not an error.
  preferences.Set(PlayerProgress::Key, "{\"ScoreData\":");
  EXPECT_EQ(PlayerProgress::Load().ScoreData.All, 0);
}

}  // namespace minigames::hatch
