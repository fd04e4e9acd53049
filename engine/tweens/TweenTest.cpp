/*
 * Plays tweens in a test game and checks them by what they leave behind: the number they drive, or
 * words in a diary that their callbacks write. The helpers make linear tweens of one second, so
 * half a second from 0 towards 10 must show 5. Milestones are compared as one string, which checks
 * their order as well as whether they came. Later tests steer the transform of an object in a
 * scene, alone and through sequences. Time passes only where a test runs the game, so what is
 * checked without a run must have happened at once.
 */
#include "engine/tweens/Tween.h"

#include "engine/base/Failure.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/World.h"
#include "engine/tasks/Task.h"
#include "engine/test/TestGame.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"

namespace engine {

namespace {

// Shared ground for the tests: one value to drive and one diary to write in.
struct TweenTest : testing::Test {
  // Takes a value to an end, a second for all the way.
  Ref<Tween> To(float end, float& value) {
    // The getter lets the tween find its own start, so a test can change the value before it
    // begins.
    return Tween::To(
               Game, [&value] { return value; }, [&value](float now) { value = now; }, end, 1)
        ->SetEase(Ease::Linear);
  }
  Ref<Tween> To(float end) { return To(end, Value); }

  // Writes a word into the diary.
  std::function<void()> Note(std::string word) {
    // The space after each word is why the expected strings end in one.
    return [this, word = std::move(word)] { Diary += word + " "; };
  }

  // Has the milestones of a tween written down.
  Ref<Tween> Watch(const Ref<Tween>& tween) {
    return tween->OnStart(Game, Note("start"))
        ->OnPlay(Game, Note("play"))
        ->OnPause(Game, Note("pause"))
        ->OnComplete(Game, Note("complete"))
        ->OnRewind(Game, Note("rewind"))
        ->OnKill(Game, Note("kill"));
  }

  // Reading empties the diary, so a check sees just what came since the last one.
  std::string Happened() { return std::exchange(Diary, ""); }

  TestGame Game;
  float Value = 0;
  std::string Diary;
};

}  // namespace

TEST_F(TweenTest, ReadsItsStartWhenItBeginsAndEndsExactlyThere) {
  auto tween = Watch(To(10)->SetDelay(1));
  // Set while the delay still runs, so the tween must neither touch it nor take it as its start.
  // From 100, the check at 1.5 seconds would find 55 instead of 5.
  Value = 100;
  Game.Run(0.5f);
  EXPECT_EQ(Value, 100);

  Value = 0;
  Game.Run(1);
  EXPECT_NEAR(Value, 5, 0.001);
  EXPECT_NEAR(tween->Position(), 0.5, 0.001);

  // The last half second is compared exactly, since the end has to be hit without a rounding
  // error.
  Game.Run(0.5f);
  EXPECT_EQ(Value, 10);
  EXPECT_EQ(Happened(), "start complete kill ");
  EXPECT_FALSE(tween->IsActive());
}

TEST_F(TweenTest, AnEaseShapesTheWayAndACurveAlsoTheEnd) {
  auto run = [&](auto easing) {
    Value = 0;
    auto tween = To(10)->SetEase(easing)->Pause();
    // The condition has the jump made before the value is read.
    float half = tween->Goto(0.5f) ? Value : 0;
    tween->Complete();
    return std::pair(half, Value);
  };
  // Half the time squared is 0.25, which makes 2.5 of 10. The curve stands at 2 by then, so the
  // value overshoots to 20, and its last key of 0 brings it back to the start.
  EXPECT_EQ(run(Ease::InQuad), std::pair(2.5f, 10.0f));
  EXPECT_EQ(run(Ease::Unset), std::pair(5.0f, 10.0f)) << "keeps the one it has";
  EXPECT_EQ(run(Curve({{0, 0}, {0.5f, 2}, {1, 0}})), std::pair(20.0f, 0.0f)) << "a pulse comes back";
}

TEST_F(TweenTest, LoopsStartAnewOrGoBackAndForth) {
  To(10)->SetLoops(2);
  // One loop and a half: the second began at 0 again and is at 5.
  Game.Run(1.5f);
  EXPECT_NEAR(Value, 5, 0.01);
  Game.Run(0.5f);
  EXPECT_EQ(Value, 10);

  Value = 0;
  auto endless = To(10)->SetLoops(Tween::Endless, Tween::Loop::BackAndForth);
  // One second forth to 10 and a quarter of a second back gives 7.5.
  Game.Run(1.25f);
  EXPECT_NEAR(Value, 7.5, 0.01);
  endless->Complete();
  EXPECT_TRUE(endless->IsPlaying()) << "it has no end to go to";
  // A round trip takes two seconds, so 1000 seconds are 500 whole ones and lead back to 7.5. The
  // wider tolerance leaves room for the rounding of many frames.
  Game.Run(1000);
  EXPECT_NEAR(Value, 7.5, 0.1);

  Value = 0;
  // No frame passes before the check, so the endless tween, which still drives the same value,
  // cannot write in between.
  To(10)->SetLoops(4, Tween::Loop::BackAndForth)->Complete();
  EXPECT_EQ(Value, 0) << "forth, back, forth, back";
}

TEST_F(TweenTest, KillingLeavesEverythingWhereItIs) {
  auto tween = Watch(To(10));
  Game.Run(0.5f);
  Cancel(tween);
  // Killing twice must write "kill" once.
  Cancel(tween);
  Cancel(nullptr);
  // A dead tween still takes calls, but neither moves the value nor tells of anything.
  tween->Play()->OnComplete(Game, Note("complete"))->Complete();
  Game.Run(1);

  EXPECT_NEAR(Value, 5, 0.001);
  EXPECT_EQ(Happened(), "start kill ");
}

TEST_F(TweenTest, CompletingJumpsToTheEndAtOnceAndTellsOnlyIfAskedTo) {
  Watch(To(10))->Complete();
  EXPECT_EQ(Value, 10);
  EXPECT_EQ(Happened(), "start complete kill ");

  // The value still arrives, but start and complete are left out. The kill is told all the same.
  Watch(To(20))->Complete(false);
  EXPECT_EQ(Value, 20);
  EXPECT_EQ(Happened(), "kill ");
}

TEST_F(TweenTest, AKeptOnePlaysAgainInBothDirections) {
  auto tween = Watch(To(10))->SetAutoKill(false)->Pause();
  EXPECT_EQ(Happened(), "pause ");
  Game.Run(1);
  EXPECT_EQ(Value, 0);

  // Forward for 0.75 seconds and back for 0.5 leaves it at a quarter, which is 2.5. Another second
  // forward is more than the rest of the way, so it stops at 10. "play" stands before "start"
  // because it is told by the call, and turning round while playing adds no further "play".
  tween->Play();
  Game.Run(0.75f);
  tween->PlayBackwards();
  Game.Run(0.5f);
  EXPECT_NEAR(Value, 2.5, 0.001);
  tween->Play();
  Game.Run(1);
  EXPECT_EQ(Value, 10);
  EXPECT_TRUE(tween->IsComplete());
  EXPECT_FALSE(tween->IsPlaying());
  EXPECT_EQ(Happened(), "play start complete ");

  tween->Play();
  Game.Run(0.1f);
  EXPECT_EQ(Happened(), "") << "it is there already";

  // Arriving at the start by playing backwards counts as a rewind.
  tween->PlayBackwards();
  Game.Run(1);
  EXPECT_EQ(Value, 0);
  EXPECT_EQ(Happened(), "play rewind ");

  // Were the start read again, halfway from 4 to 10 would be 7.
  Value = 4;
  tween->Goto(0.5f);
  EXPECT_EQ(Value, 5) << "the start value stays the one of the first time";
  tween->Restart();
  EXPECT_EQ(Value, 0);
  EXPECT_TRUE(tween->IsPlaying());
  tween->Kill();
  EXPECT_EQ(Happened(), "start rewind play kill ");
}

TEST_F(TweenTest, RewindingSettlesTheStartOfOneThatHasNotBegun) {
  Value = 3;
  // Rewinding reads the start while the value is 3, so the 100 written below must not become the
  // start.
  auto tween = To(10)->Rewind();
  auto jump = Tween::To(Game, [this] { return Value; }, [this](float now) { Value = now; }, 50, 0)->Rewind();
  Value = 100;

  tween->Goto(0);
  EXPECT_EQ(Value, 3);
  jump->Play();
  Game.Frame();
  EXPECT_EQ(Value, 50) << "also when it takes no time";
}

TEST_F(TweenTest, TakesTheTimeThatItIsToldTo) {
  float real = 0;
  // With a scale of 0 game time stands still, and only the tween on real time can move.
  The<Clock>().SetTimeScale(0);
  To(10);
  To(10, real)->SetTime(TimeKind::Real);

  Game.Run(0.5f);

  EXPECT_EQ(Value, 0);
  EXPECT_NEAR(real, 5, 0.001);
}

TEST_F(TweenTest, WithoutADurationItArrivesInTheNextFrame) {
  // Zero, negative and not-a-number durations are all treated alike: nothing happens on creation,
  // and the next frame brings the end and its callback.
  for (float duration : {0.0f, -1.0f, std::nanf("")}) {
    Value = 0;
    Tween::FromTo(Game, 0, 10, duration, [&](float value) { Value = value; })->OnComplete(Game, Note("complete"));
    EXPECT_EQ(Value, 0);
    Game.Frame();
    EXPECT_EQ(Value, 10);
    EXPECT_EQ(Happened(), "complete ");
  }
}

TEST_F(TweenTest, CallbacksMayEndAndReplaceTheirOwnTween) {
  Ref<Tween> current;
  // It is captured by reference so that it can call itself from the update of the tween it makes.
  std::function<void()> again = [&] {
    current->Kill();
    Value = 0;
    // This lets go of the tween whose callback is just running, which has to survive until that
    // callback returns.
    current = To(10)->OnUpdate(Game, [&] {
      if (Value > 5) again();
    });
  };
  current = To(10)->OnComplete(Game, again);

  Game.Run(1);
  auto second = current;
  // The second tween passes 5 after about half a second and replaces itself. The third then has
  // about a quarter of a second, less a frame or so, hence a value a little below 2.5.
  Game.Run(0.75f);

  EXPECT_FALSE(second->IsActive());
  EXPECT_TRUE(current->IsPlaying());
  EXPECT_NEAR(Value, 2.3, 0.2);
}

TEST_F(TweenTest, WhatFailsIsKilledAndStopsNobodyElse) {
  Game.ExpectError("broken on purpose");
  // An error while setting the value ends the tween, whereas the one below, whose start callback
  // throws, still goes on to its end.
  auto broken = Tween::FromTo(Game, 0, 1, 1, [](float) { throw std::runtime_error("broken on purpose"); });
  broken->OnKill(Game, Note("kill"));
  To(10)->OnStart(Game, [] { throw std::runtime_error("broken on purpose"); })->OnComplete(Game, Note("complete"));

  Game.Run(1);

  EXPECT_EQ(Value, 10);
  EXPECT_EQ(Happened(), "kill complete ");
}

TEST_F(TweenTest, LetsGoOfWhatItsFunctionsHoldOnceItIsOver) {
  auto held = std::make_shared<int>();
  std::weak_ptr<int> watched = held;
  Ref<Tween> tween;
  // The callback replaces itself while it runs, so its captures must live until it returns and
  // still be let go of afterwards.
  tween = Tween::FromTo(Game, 0, 1, 1, [held](float) {})->OnComplete(Game, [this, held, &tween] {
    tween->OnComplete(Game, nullptr);
  });
  // From here on only the tween's functions hold the number. The test keeps the tween itself, so
  // the number can expire only if the tween drops its functions.
  held.reset();

  Game.Run(1);

  EXPECT_TRUE(watched.expired());
}

namespace {

// The tween is taken by value, so the coroutine keeps its own reference while it waits.
Task<> Await(Ref<Tween> tween, std::string* diary) {
  co_await tween;
  *diary += "on ";
}

}  // namespace

TEST_F(TweenTest, AwaitingOneEndsWhenItArrivesOrIsKilled) {
  auto arriving = To(10)->OnKill(Game, Note("kill"));
  Await(arriving, &Diary);
  Game.Run(0.9f);
  EXPECT_EQ(Happened(), "");
  // The kill callback runs before the waiting coroutine goes on.
  Game.Run(0.1f);
  EXPECT_EQ(Happened(), "kill on ");
  // Awaiting one that is already over goes on at once, without a frame.
  Await(arriving, &Diary);
  EXPECT_EQ(Happened(), "on ");

  auto killed = To(10);
  Await(killed, &Diary);
  killed->Kill();
  EXPECT_EQ(Happened(), "on ");

  // A kept tween is not killed on arrival, so here arriving alone must end the wait.
  auto kept = To(20)->SetAutoKill(false);
  Await(kept, &Diary);
  Game.Run(1);
  EXPECT_EQ(Happened(), "on ");

  // Still waiting when the test ends, so the game is also torn down around an unfinished wait.
  Await(New<Sequence>()->AppendInterval(9), &Diary);
}

// Adds an object to the active scene, for tweens that have a target. The base class and the object
// are built before the constructor's body, which needs both.
struct TweenTargetTest : TweenTest {
  TweenTargetTest() { The<World>().ActiveScene().Add(Thing); }

  Transform& Place() { return Thing->GetTransform(); }

  Ref<SceneObject> Thing = New<SceneObject>("thing");
};

TEST_F(TweenTargetTest, MovesTurnsAndScalesAnObject) {
  MoveTo(&Place(), {1, 2, 3}, 1);
  ScaleTo(&Place(), 2, 1);
  // From 0 to 270 the short way is 90 degrees backwards, so halfway stands at -45, which reads as
  // 315.
  RotateLocalTo(&Place(), {0, 0, 270}, 1)->SetEase(Ease::Linear);

  Game.Run(0.5f);
  EXPECT_NEAR(Place().LocalAngles().z, 315, 0.01) << "the short way";
  Game.Run(0.5f);
  EXPECT_EQ(Place().Position(), Vec3(1, 2, 3));
  EXPECT_EQ(Place().LocalScale(), Vec3(2));
  EXPECT_NEAR(Place().LocalAngles().z, 270, 0.01);

  // A spin takes the difference as it is: from 270 to -360 are 630 degrees backwards, and half of
  // them, 315, lead to -45.
  SpinLocalTo(&Place(), {0, 0, -360}, 1)->SetEase(Ease::Linear);
  Game.Run(0.5f);
  EXPECT_NEAR(Place().LocalAngles().z, 315, 0.01) << "270 to -360 by way of -45";
}

TEST_F(TweenTargetTest, EndsQuietlyWithItsTarget) {
  Watch(ScaleTo(&Place(), 2, 1));
  // Destroyed before the first frame, so no start is told, just the kill.
  Thing->DestroyNow();
  Game.Run(1);
  EXPECT_EQ(Happened(), "kill ");
}

TEST_F(TweenTargetTest, KillingByTargetEndsExactlyItsTweens) {
  auto other = ScaleTo(&New<SceneObject>("other")->GetTransform(), 2, 1);
  auto scale = Watch(ScaleTo(&Place(), 2, 1));
  auto inSequence = MoveTo(&Place(), {1, 1, 1}, 1);
  // Both parts run side by side. When the move is killed, the sequence must carry on with the
  // other one and still complete.
  auto sequence = New<Sequence>()->Append(inSequence)->Join(To(10))->OnComplete(Game, Note("sequence"));
  Game.Run(0.5f);

  KillTweens(nullptr);
  KillTweens(Thing);
  EXPECT_TRUE(scale->IsActive()) << "an object is another target than its transform";
  KillTweens(&Place());
  Vec3 left = Place().Position();
  Game.Run(0.5f);

  EXPECT_EQ(Happened(), "start kill sequence ");
  EXPECT_EQ(Place().Position(), left);
  EXPECT_EQ(Value, 10);

  ScaleTo(&Place(), 3, 1);
  // No frame is run, so the scale has to arrive within this call.
  CompleteTweens(&Place());
  EXPECT_EQ(Place().LocalScale(), Vec3(3));
}

TEST_F(TweenTargetTest, AnEndlessSequenceEndsWithItsLastTween) {
  auto inner = New<Sequence>()->Append(ScaleTo(&Place(), 2, 0.2f))->AppendInterval(0.1f);
  auto outer = New<Sequence>()->Append(inner)->Append(Game, Note("pulse"))->SetLoops(Tween::Endless);
  // One round takes 0.3 seconds, so by 0.5 there was one pulse, and the next would come at 0.6.
  Game.Run(0.5f);
  EXPECT_EQ(Happened(), "pulse ");

  // What remains is an interval and a callback, which alone must not keep an endless sequence
  // alive.
  Thing->DestroyNow();
  Game.Run(1);

  EXPECT_FALSE(outer->IsActive());
}

TEST_F(TweenTargetTest, ShakesAndPunchesEndWhereTheyBegan) {
  Place().SetLocalPosition({1, 2, 3});
  // All three values run on the same object, so an offset left over from one round would spoil the
  // next.
  for (int vibrato : {0, 1, 10}) {
    ShakePosition(&Place(), 0.5f, {.Strength = {1, 1, 0}, .Vibrato = vibrato, .FadesOut = false});
    ShakeRotation(&Place(), 0.5f, {.Strength = {0, 0, 15}, .Vibrato = vibrato});
    PunchScale(&Place(), {0.5f, 0.5f, 0}, 0.5f, vibrato);
    float largest = 0, furthest = 0;
    for (int i = 0; i < 30; ++i) {
      Game.Frame();
      largest = std::max(largest, Place().LocalScale().x);
      furthest = std::max(furthest, glm::distance(Place().LocalPosition(), {1, 2, 3}));
    }
    // The punch adds 0.5 to a scale of 1, and has to reach that peak however often it swings.
    EXPECT_NEAR(largest, 1.5, 0.05);
    EXPECT_GT(furthest, 0);
    EXPECT_EQ(Place().LocalPosition(), Vec3(1, 2, 3));
    EXPECT_EQ(Place().LocalScale(), Vec3(1));
    EXPECT_NEAR(glm::angle(Place().LocalRotation()), 0, 0.001);
  }
}

TEST_F(TweenTargetTest, TravelsAPathThatMayMove) {
  auto path = New<Path>(std::vector<Vec3>{{0, 1, 0}, {1, 1, 0}, {1, 0, 0}});
  MoveAlong(&Place(), path, 1, 0.1f, {1, 0, 0})->SetEase(Ease::Linear);
  Game.Run(0.01f);
  EXPECT_NEAR(Place().LocalAngles().z, 90, 20) << "the nose leads upwards";

  Game.Run(0.49f);
  EXPECT_NEAR(glm::distance(Place().Position(), {0.5f, 1.1f, 0}), 0, 0.1);
  // Moved halfway through, so the end must follow the path to a depth of 5.
  path->Move({0, 0, 5});
  Game.Run(0.5f);

  EXPECT_EQ(Place().Position(), Vec3(1, 0, 5));
  EXPECT_NEAR(Place().LocalAngles().z, 270, 20);
}

}  // namespace engine
