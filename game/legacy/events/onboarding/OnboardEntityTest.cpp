/*
 * Runs the onboarding against prepared backend answers and looks at the events it tracks. Answer
 * prepares the backend, Open creates the entity and gives it a moment to load, and BeginAt does
 * both. Outages are made by preparing a 503, which has to be in place before the request is to
 * fail.
 */
#include "game/legacy/events/onboarding/OnboardEntity.h"

#include "game/api/player/UserProgress.h"
#include "game/api/test/ApiFixture.h"

namespace legacy {

namespace {

struct OnboardEntityTest : api::ApiFixture {
  // With the bare town before the player. A welcome would precede the first of all steps.
  void BeginAt(const std::string& step) {
    Answer(step);
    Open();
  }
  void Answer(const std::string& step) {
    // The step under test comes second, so it isn't the first of all and brings no welcome. Events
    // start at the current step, so the one tracked last is its lesson.
    Servers->Answer("onboarding/steps", ToText({{"steps", {"mini_games", step}}, {"currentStep", step}}));
    // An answer without a current step means that the onboarding is finished.
    Servers->Answer(step + "/advancement", "{}");
  }
  void Open() {
    Steps = AddTo(Game, New<OnboardEntity>({
                            .TrackEvent = [this](const Ref<IGameEvent>& event, int) { Event = event; },
                            .IsMainScreenIdle = IsIdle,
                            .UserProgress = Progress,
                            .TerminalsTapAllowed = AreTerminalsOpen,
                            .StepChanged = AddTo(Game, New<Command<>>()),
                        }));
    Game.Run(0.1f);
  }

  Ref<Property<bool>> IsIdle = New<Property<bool>>(true), AreTerminalsOpen = New<Property<bool>>(false);
  Ref<api::UserProgress> Progress = AddTo(Game, New<api::UserProgress>());
  Ref<OnboardEntity> Steps;
  Ref<IGameEvent> Event;
};

}  // namespace

TEST_F(OnboardEntityTest, TheStepAboutGlintraPassesWithoutALesson) {
  BeginAt("glintra_subscription");
  EXPECT_EQ(Event->State()->Value(), EventState::Ready);
  Event->Run();
  // The event waits for one frame before it finishes.
  Game.Run(0.1f);
  EXPECT_EQ(Event->State()->Value(), EventState::Completed);
  EXPECT_TRUE(Steps->IsFirstSessionOnboardComplete());
}

TEST_F(OnboardEntityTest, WhatAnOutageHasRefusedComesAfterIt) {
  Servers->Answer("onboarding/steps", "", 503);
  Open();
  // Longer than the 15 seconds after which the entity stops waiting for its steps.
  Game.Run(20);
  EXPECT_FALSE(Event);
  EXPECT_TRUE(AreTerminalsOpen->Value()) << "There may be no lesson on them for long";
  Answer("glintra_subscription");
  // Set after Answer, which has just made the advancement succeed.
  Servers->Answer("/advancement", "", 503);
  // Leaves time for the request to be sent again.
  Game.Run(15);
  ASSERT_TRUE(Event);
  Event->Run();
  Game.Run(5);
  EXPECT_FALSE(Steps->IsFirstSessionOnboardComplete());
  Servers->Answer("/advancement", "{}");
  Game.Run(15);
  EXPECT_TRUE(Steps->IsFirstSessionOnboardComplete());
}

TEST_F(OnboardEntityTest, TerminalsStayOpenWhenThereTurnOutToBeNoSteps) {
  Servers->Answer("onboarding/steps", "", 503);
  Open();
  Game.Run(20);
  Servers->Answer("onboarding/steps", "{}");
  // The empty answer names no current step, and parsing that logs an error.
  Game.ExpectError("is not implemented");
  Game.Run(15);
  EXPECT_TRUE(AreTerminalsOpen->Value());
}

TEST_F(OnboardEntityTest, OfANewLevelOneLearnsWhenNextInTheTown) {
  BeginAt("user_first_level_up");
  Progress->Level->Set(1);
  EXPECT_EQ(Event->State()->Value(), EventState::Idle);
  // Leaves the town and comes back, as the event reconsiders only when the place or the step
  // changes, not the level.
  for (bool isIdle : {false, true}) IsIdle->Set(isIdle);
  EXPECT_EQ(Event->State()->Value(), EventState::Ready);
}

}  // namespace legacy
