/*
 * Runs the result animation frame by frame and checks its texts, speed, length and end. The
 * fixture shows a widget directly on a canvas, without the router, and Play measures it until its
 * callback comes. The last test goes through the router and the restart and quit actions instead.
 */
#include "game/minigames/frame/results/ResultWidget.h"

#include "engine/animation/Animator.h"
#include "engine/canvas/Canvas.h"
#include "engine/draw/Camera.h"
#include "engine/frame/Clock.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "engine/text/Text.h"
#include "game/minigames/frame/events/EventTarget.h"
#include "game/minigames/frame/results/ResultController.h"
#include "game/minigames/frame/results/ResultScreens.h"
#include "game/minigames/frame/widgets/elements/ProgressBar.h"

namespace minigames::frame {

namespace {

// Of three targets, 80 of the 100 points for the second one are there.
ResultData Result(ResultScenario scenario, int score = 30) {
  // With the default score, 80 + 30 = 110 is 10 more than the target of 100. Dialogue stays at
  // LoseAndRetry unless a test sets it.
  ResultData data{.TargetId = 2, .ProgressBeforeScore = 80, .ScoreAmount = score, .Scenario = scenario};
  for (auto [id, progress] : {std::pair(1, 50), std::pair(2, 100), std::pair(3, 200)}) {
    api::RewardData reward;
    // Rewards of 10, 20 and 30 tell by their amount which target they belong to.
    reward.Resources = id * 10;
    data.AllTargets[id] = New<EventTarget>({.Id = id, .RewardData = reward, .ProgressTarget = progress});
  }
  return data;
}

struct MiniGameResults : testing::Test {
  void Show(const ResultData& result) {
    auto canvas = New<SceneObject>("Canvas", New<RectTransform>());
    canvas->AddComponent<Canvas>();
    The<World>().ActiveScene().Add(canvas);
    auto view = Instantiate(The<Assets>().Load<ResultWidgetView>("minigames/Results"), &canvas->GetTransform());
    Widget = AddTo(Game, New<ResultWidget>(view, New<Property<ResultData>>(result), nullptr));
    Widget->Enable();
    Widget->Show([this] { IsShown = true; });
    Controller = The<World>().Find<ResultController>();
    Game.Run(0.3f);
    Controller = The<World>().Find<ResultController>();
  }

  // How fast the timeline goes while a bar is filled, and how long all of it takes.
  std::pair<float, float> Play() {
    // Starts at the normal speed, so a slower fill doesn't show in the result.
    float fastest = 1, time = 0;
    // Gives up after 6 seconds, so that a result without an end fails its test instead of hanging
    // it.
    for (; !IsShown && time < 6; time += 0.01f) {
      Game.Frame(0.01f);
      if (Controller) fastest = std::max(fastest, Controller->Timeline->Speed);
    }
    return {fastest, time};
  }

  TestGame Game;
  Ref<ResultWidget> Widget;
  Ref<ResultController> Controller;
  bool IsShown = false;
};

}  // namespace

TEST_F(MiniGameResults, ATargetTakesNoMoreThanItNeeds) {
  Show(Result(ResultScenario::Win));
  EXPECT_EQ(Controller->LevelScore->AmountText->GetText(), "30");
  auto [speed, time] = Play();
  // Of the score, 20 points fit under the target. That is 0.2 of the whole bar, and 1 / 0.2 = 5.
  EXPECT_FLOAT_EQ(speed, 5);
  // At speed 5, one second of the timeline passes in 0.2 seconds.
  EXPECT_NEAR(time, 1.5f + 0.2f, 0.1f);
  // The bar stops at the target, not at 110, while the level's own score above still reads 30.
  EXPECT_EQ(Controller->CurrentLevelProgressBar->CurrentText->GetText(), "100");
}

TEST_F(MiniGameResults, WhatIsTooMuchCountsForTheNextTarget) {
  auto result = Result(ResultScenario::WinNextAvailable);
  result.Overflow = true;
  Show(result);
  auto& next = *Controller->FinalStatusBar;
  // The 10 points left of 110 go to the third target, which needs 200.
  EXPECT_EQ(next.ProgressBar->CurrentText->GetText() + next.ProgressBar->TargetText->GetText(), "10/200");
  EXPECT_EQ(next.RewardKnob->LevelText->GetText(), "3");
  EXPECT_EQ(next.Reward->Amount->GetText(), "30");
  // 10 of 200 is a share of 0.05, which would ask for a speed of 20; FastestFill holds it at 10.
  EXPECT_FLOAT_EQ(Play().first, 10);
}

TEST_F(MiniGameResults, EachScenarioIsToldToItsEnd) {
  for (auto& scenario : EnumMembers<ResultScenario>()) {
    SCOPED_TRACE(scenario.Name);
    // Play stops as soon as this is set, so each round has to begin without it.
    IsShown = false;
    Show(Result(ResultScenario(scenario.Value)));
    Play();
    EXPECT_TRUE(IsShown);
    // The flag works the other way round here: it is cleared when the hiding has ended.
    Widget->Hide([this] { IsShown = false; });
    Game.Run(0.5f);
    EXPECT_FALSE(IsShown);
    // Show finds the controller by its type, so one left behind could be taken for that of the
    // next round.
    EXPECT_FALSE(The<World>().Find<ResultController>());
  }
}

TEST_F(MiniGameResults, StandStillWithTheGame) {
  Show(Result(ResultScenario::Lose));
  The<Clock>().SetTimeScale(0);
  // Twice the time that is enough below, once the clock goes again.
  Game.Run(3);
  EXPECT_FALSE(IsShown);
  The<Clock>().SetTimeScale(1);
  Game.Run(1.5f);
  EXPECT_TRUE(IsShown);
}

TEST(MiniGameResultScreens, LeadOnToTheNextLevel) {
  TestGame game;
  auto eye = New<SceneObject>("Eye");
  The<World>().ActiveScene().Add(eye);
  auto actions = AddTo(game, New<CommonGameActions>());
  auto screens = AddTo(game, New<GameScreens>({.Camera = eye->AddComponent<Camera>(),
                                               .Actions = actions,
                                               .HelpPages = New<Collection<std::string>>()}));
  int levels = 0, exits = 0;
  auto results =
      AddTo(game, New<ResultScreens>({.Screens = screens, .Actions = actions, .PlayAgain = [&] { ++levels; }}));
  AddTo(game, actions->QuitConfirm->Subscribe([&] { ++exits; }));
  screens->Route({.WidgetsIds = {SharedWidgetId::QuitButton}});

  results->Show(Result(ResultScenario::Lose));
  EXPECT_TRUE(screens->Shows(SharedWidgetId::RedTint));
  game.Run(2.5f);
  EXPECT_TRUE(screens->Shows(SharedWidgetId::LoseAndRetry));
  actions->Restart->Execute();
  // PlayAgain waits for the result to be hidden, so some frames have to pass first.
  game.Run(0.5f);
  EXPECT_EQ(levels, 1);
  screens->Route({.WidgetsIds = {SharedWidgetId::QuitButton}});
  actions->Restart->Execute();
  // No frame has run since Execute: without a result, PlayAgain is called at once.
  EXPECT_EQ(levels, 2) << "also without a result on the screen";

  auto last = Result(ResultScenario::WinLastTarget);
  // The scenario doesn't choose the dialogue, so it is set as well. This one has no widget and
  // leads to QuitConfirm.
  last.Dialogue = ResultDialogue::WinLastTarget;
  results->Show(last);
  game.Run(5);
  EXPECT_EQ(exits, 1);
}

}  // namespace minigames::frame
