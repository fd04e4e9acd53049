/*
 * Checks sequences by what they do to one number and by the words their callbacks write into a
 * diary. The tweens made by the fixture read and write Value, and Happened hands out the diary and
 * empties it, so each expectation covers only what came since the last one. Time moves only when a
 * test runs the game, which makes the moments between two checks exact enough to compare.
 */
#include "engine/tweens/Sequence.h"

#include "engine/base/Failure.h"
#include "engine/test/TestGame.h"

namespace engine {

namespace {

struct SequenceTest : testing::Test {
  Ref<Tween> To(float end, float duration) {
    // The start is whatever Value holds when the tween begins. Linear easing replaces the default
    // curve, so that half the time means half the way.
    return Tween::To(
               Game, [this] { return Value; }, [this](float now) { Value = now; }, end, duration)
        ->SetEase(Ease::Linear);
  }

  std::function<void()> Note(std::string word) {
    return [this, word = std::move(word)] { Diary += word + " "; };
  }

  std::string Happened() { return std::exchange(Diary, ""); }

  TestGame Game;
  float Value = 0;
  std::string Diary;
};

}  // namespace

TEST_F(SequenceTest, RunsItsPartsAtTheirTimes) {
  // With the second in front, the tweens run from 1 to 2 and from 1 to 1.5, "inserted" falls at
  // 1.25 and "pause" at 3. The delayed tween runs from 3.5 to 4.5, which is also the end.
  New<Sequence>()
      ->Append(To(10, 1)->OnComplete(Game, Note("there")))
      ->Join(To(10, 0.5f)->OnComplete(Game, Note("joined")))
      ->AppendInterval(1)
      ->Append(Game, Note("pause"))
      ->Append(To(0, 1)->SetDelay(0.5f)->OnStart(Game, Note("back")))
      ->Insert(0.25f, Game, Note("inserted"))
      ->PrependInterval(1)
      ->OnComplete(Game, Note("end"));

  Game.Run(1.2f);
  EXPECT_EQ(Happened(), "");
  Game.Run(0.1f);
  EXPECT_EQ(Happened(), "inserted ");
  Game.Run(0.7f);
  EXPECT_EQ(Happened(), "joined there ");
  Game.Run(1);
  EXPECT_EQ(Happened(), "pause ");
  Game.Run(1);
  EXPECT_EQ(Happened(), "back ");
  EXPECT_NEAR(Value, 5, 0.01) << "from where the first had brought it";
  Game.Run(0.5f);
  EXPECT_EQ(Happened(), "end ");
  EXPECT_EQ(Value, 0);
}

TEST_F(SequenceTest, ACallbackAtTheSameTimeComesFirstIfItWasAddedFirst) {
  // Value is 0 at first. If the tween came before the callback, it would read 0 as its start and
  // never show 50.
  New<Sequence>()
      ->Append(Game,
               [this] {
                 Note("set")();
                 Value = 100;
               })
      ->Append(To(0, 1))
      ->SetLoops(2);

  Game.Run(0.5f);
  EXPECT_NEAR(Value, 50, 0.5);
  Game.Run(1);
  EXPECT_NEAR(Value, 50, 0.5);
  EXPECT_EQ(Happened(), "set set ");
}

TEST_F(SequenceTest, ACompletedOneLeavesEverythingAtItsEnd) {
  auto build = [&] {
    Value = 0;
    return New<Sequence>()
        ->Append(To(10, 1)->OnComplete(Game, Note("up")))
        ->Append(Game, Note("callback"))
        ->Append(New<Sequence>()->Append(To(3, 1)))
        ->SetLoops(std::numeric_limits<int>::max())
        ->OnComplete(Game, Note("end"));
  };
  build()->Complete(false);
  EXPECT_EQ(Value, 3);
  EXPECT_EQ(Happened(), "");

  build()->Complete();
  EXPECT_EQ(Value, 3);
  // The jump finishes the first lap and then plays the last, so the words come twice before "end".
  // Only the tail is compared.
  EXPECT_THAT(Happened(), testing::EndsWith("up callback end "));
}

TEST_F(SequenceTest, GoesBackAndForthThroughAllItsParts) {
  auto sequence = New<Sequence>()->Append(To(10, 1))->Append(To(30, 1))->SetLoops(3, Tween::Loop::BackAndForth);
  Game.Run(0.5f);
  // The checks fall at 0.5, 1.5, 2.5 seconds and so on. At 2.5 the second lap is on its way back
  // with its playhead at 1.5, which gives 20 again.
  for (float expected : {5, 20, 20, 5, 5, 20}) {
    EXPECT_NEAR(Value, expected, 0.01);
    Game.Run(1);
  }
  EXPECT_EQ(Value, 30);
  EXPECT_FALSE(sequence->IsActive());
}

TEST_F(SequenceTest, AKeptOneShowsAnyMomentOfItself) {
  Value = 10;
  float alpha = 1;
  auto fade = Tween::To(Game, [&] { return alpha; }, [&](float value) { alpha = value; }, 0, 1);
  // Rewind begins the tweens that start at 0, so they read 10 and 1 here and keep these through
  // the changes below.
  auto sequence = New<Sequence>()->Insert(0, To(20, 1))->Join(fade)->SetAutoKill(false)->Rewind();
  Value = 77;
  alpha = 0.5f;

  sequence->Goto(0.5f);
  EXPECT_EQ(Value, 15) << "its first pose is the one when it was rewound";
  // This curve has reached 1 at half the time, so the playhead stands at the very end.
  sequence->SetEase(Curve({{0, 0}, {0.5f, 1}, {1, 1}}))->Goto(0.5f);
  EXPECT_EQ(Value, 20) << "the ease of the whole may change";
  EXPECT_EQ(alpha, 0);

  sequence->PlayBackwards();
  Game.Run(0.5f);
  EXPECT_EQ(Value, 10);
  EXPECT_EQ(alpha, 1);
}

TEST_F(SequenceTest, EndsAlsoWhenItIsEmptyOrOnlyWaits) {
  New<Sequence>()->OnComplete(Game, Note("empty"));
  // Without any length even endless loops take no time, so this one completes in its first frame.
  New<Sequence>()->SetLoops(Tween::Endless)->OnComplete(Game, Note("endless"));
  New<Sequence>()->AppendInterval(0.5f)->OnComplete(Game, Note("waited"));
  Game.Frame();
  EXPECT_EQ(Happened(), "empty endless ");
  Game.Run(0.5f);
  EXPECT_EQ(Happened(), "waited ");
}

TEST_F(SequenceTest, KillsItsTweensWithItself) {
  auto child = To(10, 1)->OnKill(Game, Note("child"));
  auto sequence = New<Sequence>()->Append(child)->Append(Game, [] {})->OnKill(Game, Note("sequence"));
  Game.Run(0.5f);

  sequence->Kill();
  Game.Run(1);

  // The sequence raises its own OnKill before it lets go of its steps.
  EXPECT_EQ(Happened(), "sequence child ");
  EXPECT_NEAR(Value, 5, 0.01);
}

TEST_F(SequenceTest, RefusesWhatItCannotRun) {
  auto tween = To(10, 1);
  auto sequence = New<Sequence>()->Append(tween);
  EXPECT_THROW(New<Sequence>()->Append(tween), ArgumentError);

  // One frame is enough to begin the sequence, which closes it to additions.
  Game.Frame();
  EXPECT_THROW(sequence->AppendInterval(1), InvalidOperation);
}

}  // namespace engine
