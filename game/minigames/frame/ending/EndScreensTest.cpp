/*
 * Runs the win and fail screens from their real assets in a test game. The tests change energy,
 * coins and time through the same services that the screens listen to, then read the widgets.
 * Since showing a screen reports the end of a level to Analytics, a level is started before each
 * Show: the first in the fixture, later ones in the tests.
 */
#include "engine/assets/Assets.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/scene/Instantiate.h"
#include "engine/test/TestGame.h"
#include "game/minigames/frame/ending/FailScreen.h"
#include "game/minigames/frame/ending/WinScreen.h"
#include "game/minigames/frame/levels/MiniGameInitializer.h"
#include "game/minigames/frame/levels/Scores.h"
#include "game/minigames/frame/mediator/MiniGameTovnikMediator.h"
#include "game/minigames/frame/reports/Analytics.h"
#include "game/minigames/frame/visit/LevelEnding.h"

namespace minigames::frame {

namespace {

// The screens as they are designed, after a level that costs 1 energy.
struct EndScreensTest : testing::Test {
  EndScreensTest() {
    // The 100 coins are the base of the totals below.
    The<MiniGameInitializer>().InitializeGame({.ResourcesCount = 100});
    The<Analytics>().StartLevel("stack", 1);
  }

  template <class T>
  Ref<T> Open(std::string_view name) {
    return Instantiate(The<Assets>().Load<T>(fmt::format("minigames/ending/{}", name)));
  }
  void SetEnergy(int amount) { The<MiniGameTovnikMediator>().ActionPoints->Set(amount); }

  // Also checks at each call that the warning is the opposite of the button. That doesn't hold
  // once a quest is completed: the button is then awake even without energy, so such a test has to
  // ask the button itself.
  static bool CanGoOn(const EndScreen& screen) {
    bool isInteractable = screen.Continue->Button->Interactable();
    EXPECT_EQ(screen.WarningMessage->IsActive(), !isInteractable);
    return isInteractable;
  }

  TestGame Game;
};

}  // namespace

TEST_F(EndScreensTest, TheWayOnWakesWhenEnergyIsBackAndSleepsWhenItIsGone) {
  auto screen = Open<FailScreen>("FailScreen");
  screen->Show();
  EXPECT_FALSE(CanGoOn(*screen));
  // The screen isn't shown again: the change alone has to wake the button.
  SetEnergy(1);
  EXPECT_TRUE(CanGoOn(*screen));
  SetEnergy(0);
  EXPECT_FALSE(CanGoOn(*screen));

  // Energy is still 0 here, so what opens the way is the infinite energy, which lasts 3 seconds
  // from now.
  The<MiniGameInitializer>().SetEnergyTimes(true, The<Clock>().RealTime() + 3, 0);
  EXPECT_TRUE(CanGoOn(*screen));
  EXPECT_EQ(screen->Energy->TimeLeft->GetText(), "00:03");
  // Just past those 3 seconds. Nothing else has changed, so the end of the time has to put the
  // button to sleep.
  Game.Run(3.1f);
  EXPECT_FALSE(CanGoOn(*screen));
}

TEST_F(EndScreensTest, AWinShowsWhatItHasPaidOrThatItIsNotSaved) {
  auto screen = Open<WinScreen>("WinScreen");
  // The first is what this level pays, the second what has been won since the game was entered.
  // The total below is 100 + 12 = 112.
  The<MiniGameTovnikMediator>().CommonResForLvl->Set(12);
  MiniGameScoreData::SessionResources.Set(12);
  auto reward = The<MiniGameTovnikMediator>().GetEndGameReward(
      *The<Assets>().Load<BoosterSprites>("config/minigames/BoosterSprites"));
  screen->Show(reward);
  EXPECT_EQ(screen->RewardAmount->GetText(), "12");
  EXPECT_EQ(screen->Coins->GetText(), "112");
  // The reward is the coins themselves, so they aren't named a second time.
  EXPECT_FALSE(screen->CoinsToo->IsActive());
  EXPECT_FALSE(CanGoOn(*screen));

  The<Analytics>().StartLevel("stack", 2);
  // The level pays nothing now, yet the total stays 112, as it comes from the session's coins.
  The<MiniGameTovnikMediator>().CommonResForLvl->Set(0);
  // No reward, the quest completed, the win not saved.
  screen->Show({}, true, false);
  EXPECT_FALSE(screen->Reward->IsActive());
  EXPECT_TRUE(screen->NotSaved->IsActive());
  EXPECT_EQ(screen->Coins->GetText(), "112");
  EXPECT_TRUE(screen->Continue->Button->Interactable()) << "Who has done what they came for needs no energy";
}

TEST_F(EndScreensTest, ABoosterHidesNoCoins) {
  auto screen = Open<WinScreen>("WinScreen");
  The<MiniGameTovnikMediator>().CommonResForLvl->Set(12);
  // The amount 1 counts the booster; the 12 coins of the level have to appear in their own place.
  screen->Show(EndGameReward{.Amount = 1, .RewardType = EndGameReward::Kind::Booster});
  EXPECT_EQ(screen->RewardAmount->GetText(), "1");
  EXPECT_TRUE(screen->CoinsToo->IsActiveInScene());
  EXPECT_EQ(screen->CoinsWon->GetText(), "12");
}

TEST_F(EndScreensTest, TheCardPopsUpAndThenTheRewardOnIt) {
  auto screen = Open<WinScreen>("WinScreen");
  auto scaleOf = [&](const char* part) { return screen->Elements->GetTransform().Find(part)->LocalScale().x; };
  // Paths of names inside the asset, so renaming one of these objects there breaks the test.
  constexpr auto Card = "Room/Card", Emblem = "Room/Card/Emblem", Reward = "Room/Card/Reward";
  screen->Show(EndGameReward{.Amount = 12});
  Game.Run(0.1f);
  // After 0.1 seconds the card is still fading in and growing, while the emblem and the reward on
  // it haven't begun. At 1.5 seconds in all, each has its full size.
  EXPECT_LT(screen->Elements->GetComponent<CanvasGroup>()->Alpha, 0.9f);
  EXPECT_LT(scaleOf(Card), 1);
  for (auto part : {Emblem, Reward}) EXPECT_EQ(scaleOf(part), 0);
  Game.Run(1.4f);
  for (auto part : {Card, Emblem, Reward}) EXPECT_FLOAT_EQ(scaleOf(part), 1);
}

TEST_F(EndScreensTest, ATouchThatWasStillForTheGameLeavesNothing) {
  // Has to lie on the Exit button as the asset places it.
  Vec2 exit(187, 244);
  auto endings = Instantiate(The<Assets>().Load<LevelEndingView>("minigames/ending/Endings"));
  int left = 0;
  AddTo(Game, endings->FailScreen->ExitClicked().Subscribe([&] { ++left; }));
  for (int level = 1; level <= 2; ++level) {
    endings->FailScreen->Show();
    // Early enough to fall within the 0.65 seconds that a TouchShield stays at the least, so this
    // tap must not count.
    Game.Run(0.3f);
    Game.Tap(exit);
    EXPECT_EQ(left, level - 1);
    Game.Run(0.5f);
    Game.Tap(exit);
    EXPECT_EQ(left, level);
    // Hidden so that the next Show activates the elements afresh. The second round thus checks
    // that the protection comes back each time and not just at first.
    endings->FailScreen->Elements->SetActive(false);
    The<Analytics>().StartLevel("stack", 2);
  }
}

}  // namespace minigames::frame
