/*
 * Runs the track with small events that record their names, so that the order of turns can be read
 * as text. The fixture adds events that are already wanted, and `Next` lets some frames pass and
 * returns the names noted since the last call. Later tests act on the events from outside: they
 * fail, give up, are disposed of or removed, and the track must still reach the next one.
 */
#include "game/legacy/events/GameEventsTrack.h"

#include "engine/test/TestGame.h"
#include "game/core/graph/State.h"
#include "game/legacy/events/GameEvent.h"
#include "game/ui/zorvik/screens/test/TestMenus.h"

namespace legacy {

namespace {

// Notes its name when it has its turn, and then does what it is told.
struct NotedEvent final : GameEvent {
  NotedEvent(std::string name, std::vector<std::string>& runs, std::function<void(NotedEvent&)> act = {})
      : Name(std::move(name)), Runs(runs), Act(std::move(act)) {}

  void OnRun() override {
    Runs.push_back(Name);
    if (Act) Act(*this);
  }

  using GameEvent::Complete;
  using GameEvent::SetWanted;
  using GameEvent::ShowState;
  // Sets the state directly, so a test can put an event into one that it wouldn't reach by itself,
  // such as `Running` without a turn.
  void Report(EventState state) { _state->Set(state); }

  std::string Name;
  std::vector<std::string>& Runs;
  std::function<void(NotedEvent&)> Act;
};

struct GameEventsTrackTest : testing::Test {
  Ref<NotedEvent> Add(std::string name, int priority, std::function<void(NotedEvent&)> act = {}) {
    auto event = AddTo(Game, New<NotedEvent>(std::move(name), Runs, std::move(act)));
    // Wanted before it is added, so the track finds it ready by its look at the current state and
    // not by a change.
    event->SetWanted(true);
    Track->AddEvent(event, priority);
    return event;
  }
  // Since the last time.
  std::string Next() {
    // Longer than the single frame for which a pass is delayed.
    Game.Run(0.1f);
    return fmt::format("{}", fmt::join(std::exchange(Runs, {}), " "));
  }

  TestGame Game;
  std::vector<std::string> Runs;
  Ref<GameEventsTrack> Track = AddTo(Game, New<GameEventsTrack>());
};

}  // namespace

TEST_F(GameEventsTrackTest, EachHasItsTurnByPriorityAndThenByAge) {
  // Initialised from left to right: `third` is added before the others and still comes last, while
  // `first` precedes `second` only by age, as both have priority 1.
  auto third = Add("third", 3), first = Add("first", 1), second = Add("second", 1);
  EXPECT_EQ(Next(), "");
  Track->Run();
  EXPECT_EQ(Next(), "first");
  auto late = Add("late", 0);
  EXPECT_EQ(Next(), "") << "one at a time";
  // It completes without ever having had its turn, so it leaves the list and its name is never
  // noted.
  second->Complete();
  EXPECT_EQ(Next(), "") << "the first still runs";
  first->Complete();
  EXPECT_EQ(Next(), "late");
  EXPECT_TRUE(first->IsDisposed());
  late->Complete();
  EXPECT_EQ(Next(), "third");
}

TEST_F(GameEventsTrackTest, WhateverAnEventDoesTheNextOneComes) {
  struct Case {
    const char* Says;
    std::function<void(NotedEvent&)> Acts, ActsLater;
  };
  const Case cases[] = {
      {"it fails", [](NotedEvent&) { throw InvalidOperation("no popup"); }, {}},
      {"it completes at once", [](NotedEvent& event) { event.Complete(); }, {}},
      {"it gives up", {}, [](NotedEvent& event) { event.Report(EventState::Idle); }},
      {"its owner ends it", {}, [](NotedEvent& event) { event.Dispose(); }},
      {"it is taken out", {}, [this](NotedEvent& event) { Track->RemoveEvent(&event); }},
  };
  Track->Run();
  for (auto& [says, acts, actsLater] : cases) {
    auto event = Add("odd", 1, acts);
    auto next = Add("next", 2);
    // An event that fails or completes at once may let `next` run within the same call, which
    // gives "odd next".
    EXPECT_TRUE(Next().starts_with("odd")) << says;
    if (actsLater) actsLater(*event);
    // An event that was disposed of is noticed when a pass finds it spent, so one is asked for in
    // each case.
    Track->RunNext();
    Next();
    EXPECT_EQ(next->State()->Value(), EventState::Running) << says;
    next->Complete();
  }
  Game.ExpectError("no popup");
}

TEST_F(GameEventsTrackTest, OneThatWasCutOffLastTimeHoldsUpNobody) {
  auto stored = AddTo(Game, New<NotedEvent>("stored", Runs));
  stored->Report(EventState::Running);
  Track->Run();
  // The track is already active here, so taking the stored `Running` at its word would make this
  // the running event and block `next`.
  Track->AddEvent(stored, 1);
  Add("next", 2);
  EXPECT_EQ(Next(), "next");
}

TEST_F(GameEventsTrackTest, AnEventInAMenuEndsWhenThePlayerIsBackOrCannotGoThere) {
  ui::zorvik::TestMenus menus(Game, "main_screen_idle - news - partner - main_screen_idle, news - main_screen_idle");
  menus.AddState<core::graph::State>("news");
  auto isAtPartner = [](const std::string&, const std::string& to) { return to == "partner"; };
  auto shown = [&](NotedEvent& event) { return event.State()->Value(); };
  for (std::string way : {"main_screen_idle", "partner"}) {
    auto event = Add("news", 1);
    // Run by hand, as the track was never started in this test.
    event->Run();
    event->ShowState("news", isAtPartner);
    EXPECT_EQ(menus.State(), "news");
    EXPECT_EQ(shown(*event), EventState::Running);
    menus.GoTo(way);
    EXPECT_EQ(shown(*event), EventState::Completed) << way;
  }
  menus.GoTo("main_screen_idle");
  auto lost = Add("lost", 1);
  lost->Run();
  // No such state was added to the menus, so the event completes at once instead of waiting for a
  // return.
  lost->ShowState("nowhere");
  EXPECT_EQ(shown(*lost), EventState::Completed);
}

}  // namespace legacy
