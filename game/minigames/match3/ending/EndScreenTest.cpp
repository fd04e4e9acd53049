/*
 * Plays the end of a level through EndScreenEntity with the templates from the assets, and checks
 * what appears when, what the buttons report, and that leaving early stays quiet. EndLevel builds
 * a new entity from the values a test has set and fires the command; Leave clears everything away.
 * Callbacks such as GameEnded and Exit add lines to Told, so that their order can be compared. The
 * times follow the entity's pause of 2 seconds and its patience of 3.
 */
#include <gmock/gmock.h>

#include "engine/canvas/Canvas.h"
#include "engine/draw/Screen.h"
#include "engine/tasks/CompletionSource.h"
#include "game/api/minigames/WinReports.h"
#include "game/minigames/match3/ending/EndBubbles.h"
#include "game/minigames/match3/ending/EndScreenEntity.h"
#include "game/minigames/match3/ending/LoseScreen.h"
#include "game/minigames/match3/ending/WinScreen.h"
#include "game/minigames/match3/screens/UIFeature.h"
#include "game/minigames/match3/test/TestScreens.h"

namespace match3 {

namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;

class Match3EndScreens : public testing::Test {
 protected:
  void EndLevel(bool isWin) {
    // The screens of an earlier call must go first, or a test could find those instead of the new
    // ones.
    Leave();
    Told.clear();
    auto show = New<Command<bool>>();
    Entity = New<EndScreenEntity>(
        {.ShowEndScreen = show,
         .EndScreenConfig = The<Assets>().Load<EndScreenConfig>("config/match3/EndScreenConfig"),
         .LevelNumber = 7,
         .StartActionPoints = 10,
         .CoinsReward = 300,
         .UserCoins = UserCoins,
         .UserActionPoints = New<Property<int>>(),
         .GetCurrentActionPointsTask = [this] { return Task<int>::Done(Energy); },
         .GetCurrentCoinsTask = [this] { return Task<int>::Done(Coins); },
         .GameEnded = [this](int level, bool won) { Told.push_back(fmt::format("on from {} {}", level, won)); },
         .Exit = [this] { Told.push_back("exit"); },
         .SendScreenAnalytics =
             [this](ScreenType type, ScreenAction action) {
               Told.push_back(fmt::format("{} {}", NameOf(type), NameOf(action)));
             },
         .SaveCompletedLevel = [this](int) { return Saved; },
         .HandleLevelFailed =
             [this] {
               Told.push_back("failed");
               return Task<>::Done();
             },
         .IncreaseLevel = [this] { Told.push_back("increase"); },
         .IsRandom = [this] { return IsRandom; }});
    // Fired only now that the entity has subscribed.
    show->Execute(isWin);
  }

  void Leave() {
    // Entity is emptied as it is disposed, so calling Leave again, as TearDown does, disposes
    // nothing twice.
    if (Entity) std::exchange(Entity, nullptr)->Dispose();
    // The entity leaves its screens to the scene, so they are destroyed here through their parent,
    // the canvas. The waiting sign lies on it and goes too.
    for (auto& screen : The<World>().FindAll<BaseScreen>()) screen->GetTransform().Parent()->Owner().Destroy();
    Game.Frame();
  }

  bool ShowsWaiting() const { return The<World>().Find<Canvas>()->GetTransform().Find("Waiting")->Owner().IsActive(); }

  void TearDown() override { Leave(); }

  // Declared first, so the game exists before the members below and outlasts them.
  TestGame Game;
  int Coins = 12'345, Energy = 10;
  bool IsRandom = false;
  Task<bool> Saved = Task<bool>::Done(true);
  // Shared by all entities of a test, unlike the energy, which is new for each.
  Ref<Property<int>> UserCoins = New<Property<int>>();
  std::vector<std::string> Told;
  Ref<EndScreenEntity> Entity;
};

TEST_F(Match3EndScreens, AWinWaitsForTheBackendAndCountsItsCoinsUp) {
  CompletionSource<bool> answer;
  Saved = answer.GetTask();
  EndLevel(true);
  // Half a second short of the patience; the next run makes it 3.5 seconds and brings the sign.
  Game.Run(2.5f);
  EXPECT_FALSE(ShowsWaiting());
  Game.Run(1);
  EXPECT_TRUE(ShowsWaiting());
  answer.Complete(true);
  // The pause starts only after the answer, so 1.9 of its 2 seconds are over and nothing is shown
  // yet.
  Game.Run(1.9f);
  EXPECT_FALSE(Shown<BaseScreen>());

  Game.Run(0.2f);
  auto screen = Shown<WinScreen>();
  EXPECT_FALSE(ShowsWaiting());
  auto& coins = *screen->Resources->CoinsDynamicText;
  // The counter begins without the reward: 12,345 - 300 = 12,045 reads "12k". It then counts up to
  // the full amount, "12,3k".
  EXPECT_EQ(coins.GetText(), "12k");
  EXPECT_EQ(screen->CurrentRewardText->GetText(), "300");
  // The level is raised as soon as the screen is shown; the report of the screen itself comes
  // later.
  EXPECT_THAT(Told, ElementsAre("increase"));
  float plate = screen->Resources->Background->Size().x;

  Game.Run(3);
  EXPECT_EQ(coins.GetText(), "12,3k");
  // The longer text must have widened the plate.
  EXPECT_GT(screen->Resources->Background->Size().x, plate);
  TapOn(Game, screen->PlayButton);
  TapOn(Game, screen->QuitButton);
  EXPECT_THAT(Told, ElementsAre("increase", "WinScreen ScreenShow", "WinScreen PlayLevelButtonClick", "on from 7 true",
                                "WinScreen QuitToTovnikButtonClick", "exit"));
}

TEST_F(Match3EndScreens, TheCardComesIntoSightAlsoWhenTheScreenIsTurnedOnItsWay) {
  The<Screen>().SetSize({1280, 720});
  EndLevel(true);
  // The card has been on its way for about 0.2 seconds when the screen turns from wide to tall.
  Game.Run(2.2f);
  ASSERT_TRUE(Shown<WinScreen>());
  The<Screen>().SetSize({375, 812});
  Game.Run(2);
  // The tap gets through only if the card has come to rest within the new size.
  TapOn(Game, Shown<WinScreen>()->PlayButton);
  EXPECT_THAT(Told, Contains("on from 7 true"));
}

TEST_F(Match3EndScreens, AWinThatWasNotSavedShowsNoReward) {
  // The backend has answered, but hasn't taken the win.
  Saved = Task<bool>::Done(false);
  Coins = 500;
  EndLevel(true);
  Game.Run(2.1f);
  auto screen = Shown<WinScreen>();
  // Nothing is subtracted without a reward, and 500 is too few to be shortened.
  EXPECT_EQ(screen->Resources->CoinsDynamicText->GetText(), "500");
  EXPECT_FALSE(screen->CurrentRewardText->Owner().IsActiveInScene());
  EXPECT_FALSE(screen->CoinsRewardRoot->IsActive());
  EXPECT_FALSE(screen->RandomLevelRootsToDisable.at(0)->IsActive());
  EXPECT_TRUE(screen->NotSavedRoot->IsActiveInScene());
  EXPECT_THAT(Told, IsEmpty());

  // Before the card has come to rest.
  Coins = 800;
  // This wakes CountLateCoins, which waits another second and asks for the coins again. It gets
  // 800, the value set just above.
  The<api::WinReports>().Latest->Set(api::WinReports::Outcome::Saved);
  Game.Run(5);
  EXPECT_EQ(screen->Resources->CoinsDynamicText->GetText(), "800");
}

TEST_F(Match3EndScreens, WithoutEnergyThereIsNoPlayingOn) {
  // One short of the 10 that a level costs.
  Energy = 9;
  Coins = 100;
  for (bool isRandom : {false, true}) {
    IsRandom = isRandom;
    EndLevel(true);
    Game.Run(2.6f);
    auto screen = Shown<WinScreen>();
    // The reward of 300 is more than the 100 coins, so the counter begins at 0 instead of -200.
    EXPECT_EQ(screen->Resources->CoinsDynamicText->GetText(), "0");
    // A random level swaps the warning for its own objects, but the button stays disabled in both
    // cases.
    EXPECT_EQ(screen->NoEnergyWarningRoot->IsActive(), !isRandom);
    EXPECT_EQ(screen->RandomLevelRootsToEnable.at(0)->IsActive(), isRandom);
    EXPECT_TRUE(screen->PlayButton->DisableObjects.at(0)->IsActiveInScene());
    TapOn(Game, screen->PlayButton);
    // The tap added nothing: neither a click nor a next level.
    EXPECT_THAT(Told, ElementsAre("increase"));
  }
}

TEST_F(Match3EndScreens, TheFirstLossIsTalkedOverUntilThePlayerHasListened) {
  // Seeing the bubble isn't enough. Without a press on its button, the second loss brings it
  // again.
  for (int i = 0; i < 2; ++i) {
    EndLevel(false);
    Game.Run(3);
    ASSERT_TRUE(Shown<FirstLooseDialogueBubble>());
  }
  auto confirm = Shown<FirstLooseDialogueBubble>()->ConfirmButton;
  TapOn(Game, confirm);
  // A second press while the bubble is leaving must not open the loss screen twice; Told holds one
  // ScreenShow for it.
  confirm->Click();
  Game.Run(2);
  EXPECT_FALSE(Shown<FirstLooseDialogueBubble>());
  TapOn(Game, Shown<LoseScreen>()->PlayButton);
  EXPECT_THAT(Told,
              ElementsAre("failed", "LoseScreen ScreenShow", "LoseScreen PlayLevelButtonClick", "on from 7 false"));

  // Now that the player has confirmed, a loss goes straight to the loss screen.
  EndLevel(false);
  Game.Run(2.1f);
  EXPECT_TRUE(Shown<LoseScreen>());
}

TEST_F(Match3EndScreens, LeavingAtAnyMomentEndsItQuietly) {
  // The first moment falls within the pause, the others after the screen was shown. It has to come
  // first: the coins property is shared by the rounds and would otherwise keep the value of an
  // earlier one.
  for (float moment : {1.0f, 2.2f, 3.3f}) {
    EndLevel(true);
    Game.Run(moment);
    Leave();
    // Emptied after leaving, so that only calls that come too late would be found.
    Told.clear();
    Game.Run(3);
    EXPECT_THAT(Told, IsEmpty());
    // Leaving after 1 second stops End before it sets the coins, so they are still 0.
    EXPECT_EQ(UserCoins->Value(), moment < 2 ? 0 : Coins);
  }
}

TEST_F(Match3EndScreens, TheRegistryShowsOneBubbleAtATime) {
  auto& assets = The<Assets>();
  auto canvas = Instantiate(assets.Load<SceneObject>("match3/ending/Canvas"));
  auto screens = AddTo(Game, New<UIFeature>({.ScreensParent = &canvas->GetTransform()}));
  auto last = screens->AddScreen(assets.Load<LastLevelBubble>("match3/ending/LastLevelBubble"), true);
  auto random = screens->AddScreen(assets.Load<RandomLevelBubble>("match3/ending/RandomLevelBubble"), true);
  // A type that is already there gives back its screen, and the empty template isn't needed.
  EXPECT_EQ(screens->AddScreen(Ref<LastLevelBubble>(), false), last);
  last->Init([this] { Told.push_back("exit"); });
  // 10 points against a cost of 10 are just enough for the button to work.
  random->Init({.StartActionPoints = 10,
                .UserCoins = UserCoins,
                .UserActionPoints = New<Property<int>>(10),
                .GameEnded = [this](int, bool) { Told.push_back("on"); }});

  for (auto type : {last->Type, random->Type}) {
    screens->ShowScreenOnlyOne(type);
    Game.Run(1);
    TapOn(Game, type == last->Type ? last->ConfirmButton : random->NextLevelButton->Button);
  }
  EXPECT_THAT(Told, ElementsAre("exit", "on"));
  // Showing the second bubble has put the first away.
  EXPECT_FALSE(last->Owner().IsActive());

  screens->RemoveScreen(last->Type);
  // The error has to be announced before the call that logs it. A screen that was removed can't be
  // shown, and nothing takes its place.
  Game.ExpectError("Cant get screen: LastLevelBubble");
  screens->ShowScreenOnlyOne(LastLevelBubble::Type);
  Game.Run(1);
  EXPECT_FALSE(Shown<BaseScreen>());
}

}  // namespace

}  // namespace match3
