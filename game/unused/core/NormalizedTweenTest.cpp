/*
 * Plays a tween of two seconds in game time and checks its value and its callbacks. The callbacks
 * write words into `Diary`.
 */
#include "game/unused/core/NormalizedTween.h"

#include "engine/test/TestGame.h"

namespace core {

namespace {

struct NormalizedTweenTest : testing::Test {
  std::function<void()> Note(std::string word) {
    return [this, word = std::move(word)] { Diary += word + " "; };
  }
  // Empties the diary as well, so each check sees only what came after the one before.
  std::string Happened() { return std::exchange(Diary, ""); }
  float Now() { return Shown->NormalizedTime()->Value(); }

  TestGame Game;
  Ref<NormalizedTween> Shown = New<NormalizedTween>(2.0f);
  std::string Diary;
};

}  // namespace

TEST_F(NormalizedTweenTest, TurnsAroundWhereItIs) {
  Shown->Play(Note("shown"));
  // 1.5 of 2 seconds make 0.75. One second back leaves 0.25, which takes the last half second.
  Game.Run(1.5f);
  EXPECT_NEAR(Now(), 0.75, 0.001);

  Shown->PlayReverse(Note("hidden"));
  Game.Run(1);
  EXPECT_NEAR(Now(), 0.25, 0.001);
  Game.Run(0.5f);
  EXPECT_EQ(Now(), 0);
  EXPECT_EQ(Happened(), "hidden ");

  Shown->Play(Note("shown"));
  Game.Run(2);
  EXPECT_EQ(Now(), 1);
  EXPECT_EQ(Happened(), "shown ");
}

TEST_F(NormalizedTweenTest, NearAnEndItIsThereAtOnce) {
  // 0.996 * 2 = 1.992 seconds, less than 0.01 from the end. Likewise 0.004 is only 0.008 seconds
  // from the start.
  Shown->SetValue(0.996f, false);
  Shown->Play(Note("shown"));
  EXPECT_EQ(Now(), 1);
  EXPECT_EQ(Happened(), "shown ");

  Shown->SetValue(0.004f, false);
  Shown->PlayReverse(Note("hidden"));
  EXPECT_EQ(Now(), 0);
  EXPECT_EQ(Happened(), "hidden ");
}

TEST_F(NormalizedTweenTest, SettingTheValueStopsItAndDropsWhoWaits) {
  Shown->Play(Note("shown"));
  Game.Run(1);
  Shown->SetValue(0.5f, false);
  // Subscribed after the value was set, so only the calls below can be told.
  AddTo(Game, Shown->NormalizedTime()->Changes().Subscribe(Note("told")));

  Shown->SetValue(0.5f, false);
  EXPECT_EQ(Happened(), "");
  Shown->SetValue(0.5f, true);
  EXPECT_EQ(Happened(), "told ");

  // Long enough for the tween to have ended, had it still been running.
  Game.Run(2);
  EXPECT_EQ(Now(), 0.5f);
  EXPECT_EQ(Happened(), "");
}

}  // namespace core
