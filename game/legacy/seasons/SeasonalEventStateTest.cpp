/*
 * Checks the state of one season against scripted backend answers. A test sets a landing, loads a
 * state from it, then scores, finishes or updates and looks at progress, statuses and the current
 * target. Unless a test answers otherwise, the season has three targets of which only the first is
 * open, and a target takes 50 points.
 */
#include "game/legacy/seasons/SeasonalEventState.h"

#include "game/legacy/seasons/ReachedTargets.h"
#include "game/legacy/seasons/test/SeasonalAnswers.h"
#include "game/minigames/frame/events/MiniGamesActions.h"
#include "game/minigames/frame/mediator/TutorialFlow.h"

namespace legacy {

using minigames::frame::EventTargetStatus;

namespace {

struct SeasonalEventStateTest : SeasonalFixture {
  SeasonalEventStateTest() { AnswerLanding("s", Landing("cabbo", 1, Targets("IN_PROGRESS"))); }

  static std::vector<Json> Targets(std::string first) {
    return {Target(1, std::move(first)), Target(2, "UNAVAILABLE"), Target(3, "UNAVAILABLE")};
  }

  // Makes a new state on each call, yet with the same player property and the same stored
  // preferences, so a second call acts like a later start of the game.
  Ref<SeasonalEventState> Load() {
    auto state =
        AddTo(Game, New<SeasonalEventState>({.EventId = "s", .IsEventAvailable = IsAvailable, .UserId = UserId}));
    Await(Game, state->LoadEventAsync());
    return state;
  }

  Ref<Property<bool>> IsAvailable = New<Property<bool>>(true);
  Ref<Property<std::string>> UserId = New<Property<std::string>>("ann");
};

int ProgressOf(const SeasonalEventState& state) { return CurrentTarget(state)->ProgressCurrent(); }

}  // namespace

TEST_F(SeasonalEventStateTest, ScoresStayWithinTheTargetAndAreKeptForTheirPlayer) {
  auto state = Load();
  // From 0 the sums are 30, then -10 raised to 0, then 20, then 120 cut to 50. The last -10 is
  // ignored because the target is reached.
  for (auto [score, progress] : {std::pair{30, 30}, {-40, 0}, {20, 20}, {100, 50}, {-10, 50}}) {
    state->AddScore(score);
    EXPECT_EQ(ProgressOf(*state), progress) << "after " << score;
  }
  // Level 7 is beyond the end and is lowered to the last level.
  state->UpdateGameLevel(7);
  EXPECT_EQ(CurrentLevel(*state)->BusinessId, "c");

  // The new state reads the stored 50; for another player nothing is stored, so theirs begins at
  // 0.
  EXPECT_EQ(ProgressOf(*Load()), 50);
  UserId->Set("ben");
  EXPECT_EQ(ProgressOf(*Load()), 0);

  // The backend is further by now, and then begins anew.
  UserId->Set("ann");
  // The record still names target 1 while the landing names 2, so it is replaced. When the backend
  // goes back to 1, the record names 2, and the 50 points of before don't return.
  AnswerLanding("s", Landing("cabbo", 2, {Target(1, "REWARD_COLLECTED"), Target(2, "IN_PROGRESS")}));
  EXPECT_EQ(ProgressOf(*Load()), 0);
  AnswerLanding("s", Landing("cabbo", 1, Targets("IN_PROGRESS")));
  EXPECT_EQ(ProgressOf(*Load()), 0);
}

TEST_F(SeasonalEventStateTest, AFinishedTargetLeadsToTheNextThatIsOpen) {
  auto state = Load();
  EXPECT_FALSE(state->TrySetNextTarget());
  // The argument is spliced in behind the current status; an empty one leaves the next status out
  // of the answer.
  auto finish = [&](const char* next) {
    Servers->Answer("/finish", fmt::format(R"({{"statuses": {{"currentLevelStatus": "REWARD_COLLECTED"{}}}}})", next));
    Await(Game, state->FinishTarget(state->CurrentTargetId()));
    return state->CurrentTargetId();
  };
  EXPECT_EQ(finish(R"(, "nextLevelStatus": "IN_PROGRESS")"), 2);
  EXPECT_TRUE(Servers->LastRequest().Url.ends_with("s/levels/1/finish"));
  // No score was added, so the 50 comes from the payment alone.
  EXPECT_EQ(state->Targets().at(1)->ProgressCurrent(), 50);
  // Target 2 is paid but 3 isn't open, so the current id stays.
  EXPECT_EQ(finish(R"(, "nextLevelStatus": "UNAVAILABLE")"), 2);

  // The status request opens target 3 without moving to it; that takes TrySetNextTarget.
  Servers->Answer("levels/3", R"({"status": "IN_PROGRESS"})");
  Await(Game, state->UpdateTarget(3));
  EXPECT_TRUE(state->TrySetNextTarget());
  EXPECT_FALSE(state->AllTargetsRewarded());
  EXPECT_EQ(finish(""), 3);
  EXPECT_TRUE(state->AllTargetsRewarded());
}

TEST_F(SeasonalEventStateTest, AnAnswerForATargetThatIsGoneChangesNothing) {
  AnswerLanding("s", Landing("cabbo", 3, {Target(3, "IN_PROGRESS")}));
  auto state = Load();
  for (bool isFinish : {true, false}) {
    // The stalled request stays open while a landing without target 3 replaces the targets, so its
    // answer finds nothing to change.
    Servers->Stall(isFinish ? "/finish" : "levels/3");
    auto late = isFinish ? state->FinishTarget(3) : state->UpdateTarget(3);
    auto request = Servers->Requests.back();
    AnswerLanding("s", Landing("cabbo", 1, {Target(1, "IN_PROGRESS")}));
    Await(Game, state->UpdateEvent());
    request->Answer({.Body = isFinish ? R"({"statuses": {"currentLevelStatus": "REWARD_COLLECTED"}})"
                                      : R"({"status": "REWARD_COLLECTED"})"});
    EXPECT_NO_THROW(Await(Game, late));
    EXPECT_EQ(CurrentTarget(*state)->Status(), EventTargetStatus::InProgress);
    // Brings target 3 back for the second round, which asks for the status instead of finishing.
    AnswerLanding("s", Landing("cabbo", 3, {Target(3, "IN_PROGRESS")}));
    Await(Game, state->UpdateEvent());
  }
}

TEST_F(SeasonalEventStateTest, AReachedTargetIsFinishedOnceThoughSeveralSeeToIt) {
  auto state = Load();
  // 50 points are the whole target, so it is reached and due to be finished.
  state->AddScore(50);
  Servers->Stall("/finish");
  auto actions = New<minigames::frame::MiniGamesActions>();
  // The second call comes while the first request is unanswered, and must not send another.
  for (int i = 0; i < 2; ++i) FinishReachedTargets(state, actions);
  Game.Run(0.1f);
  EXPECT_EQ(Servers->Count("/finish"), 1);
}

TEST_F(SeasonalEventStateTest, AFailedUpdateLeavesTheTargets) {
  auto state = Load();
  AnswerLanding("s", Json::object(), 404);
  EXPECT_THROW(Await(Game, state->UpdateEvent()), TransportFailure);
  // Here the request succeeds and its content is refused, as target 1 comes twice.
  AnswerLanding("s", Landing("cabbo", 1, {Target(1, "IN_PROGRESS"), Target(1, "IN_PROGRESS")}));
  EXPECT_THROW(Await(Game, state->UpdateEvent()), BadData);
  EXPECT_EQ(state->Targets().size(), 3);
}

TEST_F(SeasonalEventStateTest, NothingChangesWhileTheSeasonIsClosedOrATutorialIsPlayed) {
  auto state = Load();
  // Taken after loading, so that a single request more would show that a call got past the check.
  int requests = Servers->Count();
  auto tryAll = [&] {
    state->AddScore(10);
    Await(Game, state->UpdateEvent());
    Await(Game, state->FinishTarget(1));
    EXPECT_EQ(ProgressOf(*state), 0);
    EXPECT_EQ(Servers->Count(), requests);
  };
  IsAvailable->Set(false);
  tryAll();
  // Opened again first, so that in the second round only the tutorial holds the changes back.
  IsAvailable->Set(true);
  The<minigames::frame::TutorialFlow>().PlayingTutorial = true;
  tryAll();
}

}  // namespace legacy
