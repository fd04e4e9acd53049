/*
 * Drives the router with widgets that answer at once, late, or not when told to hurry. The tests
 * compare three things: the events in their order, the history as words, and the letters that are
 * enabled. Events are collected until a test takes them, so steps of no interest are followed by a
 * `TakeEvents` that throws theirs away.
 */
#include "game/town/ui/routing/RouteLogic.h"

#include "engine/test/TestGame.h"

namespace town {

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Arrives at once, or when it is told to.
struct ScriptedWidget final : Object, IWidgetDisplay {
  void Enable() override {
    IsEnabled = true;
    TryInvoke(OnEnable);
    // Throws after it was marked as enabled, so a broken widget still counts as on the screen.
    if (IsBroken) throw InvalidOperation("no view");
  }
  void Disable() override { IsEnabled = false; }
  void PlayShow(Callback onComplete) override { Play(onComplete); }
  void PlayHide(Callback onComplete) override { Play(onComplete); }
  // A deaf widget keeps its callbacks, which lets a test deliver them after the routing was
  // overtaken.
  void CompleteCurrentState() override {
    if (!IsDeaf) Arrive();
  }
  Ref<SceneObject> ViewObject() const override { return {}; }

  void Play(Callback onComplete) {
    Waiting.push_back(onComplete);
    if (!IsSlow) Arrive();
  }
  void Arrive() {
    // Takes the callbacks out first, since one of them may make the widget play again and add to
    // the list.
    for (auto& callback : std::exchange(Waiting, {})) callback();
  }

  bool IsSlow = false, IsDeaf = false, IsBroken = false, IsEnabled = false;
  Callback OnEnable;
  std::vector<Callback> Waiting;
};

// Widgets are letters, and a state is a word.
struct RouteLogicTest : testing::Test {
  RouteLogicTest() {
    for (char id : std::string("ABCDEFGHIJ")) Table->Add({id}, New<ScriptedWidget>());
    // Listens to the first router only; a test that puts another in its place gets no events from
    // it.
    AddTo(Game, Router->StateEvent().Subscribe([this](const RouteStateEvent& event) {
      Events.push_back((event.IsStarted() ? "Started " : "Completed ") + Word(event.Widgets));
    }));
    AddTo(Game, Router->WidgetEvent().Subscribe([this](const RouteWidgetEvent& event) {
      if (TellsSteps) Events.push_back(fmt::format("{} {}", NameOf(event.Type), event.Widget));
    }));
  }

  static RouteState State(std::string_view word, WidgetMergeMode mode = WidgetMergeMode::Replace) {
    RouteState state{.Options = {mode}};
    for (char id : word) state.Widgets.push_back({id});
    return state;
  }
  static std::string Word(const WidgetIds& ids) { return std::accumulate(ids.begin(), ids.end(), std::string()); }

  ScriptedWidget& Widget(const std::string& id) { return *Table->At(id).As<ScriptedWidget>(); }
  std::string OnScreen() {
    std::string word;
    // Letters come in the order of the table, whatever the order in the state.
    for (auto& [id, widget] : *Table) word += Widget(id).IsEnabled ? id : "";
    return word;
  }
  // Newest first. The empty word at the end is the state that the history begins with.
  std::vector<std::string> Past() const {
    std::vector<std::string> words;
    for (auto& state : History->ToList()) words.push_back(Word(state.Widgets));
    return words;
  }
  std::vector<std::string> TakeEvents() { return std::exchange(Events, {}); }

  TestGame Game;
  Ref<WidgetTable> Table = New<WidgetTable>();
  Ref<RouteHistory> History = New<RouteHistory>();
  Ref<RouteLogic> Router = AddTo(Game, New<RouteLogic>({Table, History}));
  std::vector<std::string> Events;
  bool TellsSteps = false;
};

}  // namespace

TEST_F(RouteLogicTest, MovesOnlyWhatDiffersAndCompletesWhenAllHasArrived) {
  Router->Route(State("AB"));
  TakeEvents();
  TellsSteps = Widget("C").IsSlow = true;
  Router->Route(State("CBD"));
  // B is in both states and has no event. A and D arrive at once, so only C keeps the routing
  // open.
  EXPECT_THAT(TakeEvents(),
              ElementsAre("Started CBD", "HideComplete A", "Disabled A", "Enabled C", "Enabled D", "ShowComplete D"));
  Widget("C").Arrive();
  EXPECT_THAT(TakeEvents(), ElementsAre("ShowComplete C", "Completed CBD"));

  Router->Route(State("CBD", WidgetMergeMode::Subtract));
  EXPECT_THAT(TakeEvents(), IsEmpty()) << "the same ids mean nothing, in any mode";
  Router->Route(State("BCD"));
  // Nothing moves, but the order is new, so it is a state of its own.
  EXPECT_THAT(TakeEvents(), ElementsAre("Started BCD", "Completed BCD"));
}

TEST_F(RouteLogicTest, MergesWithWhatIsOnTheScreen) {
  Router->Route(State("AB"));
  Router->Route(State("CA", WidgetMergeMode::Append));
  Router->Route(State("BD", WidgetMergeMode::Subtract));
  EXPECT_THAT(Past(), ElementsAre("AC", "ABCA", "AB", ""));
  EXPECT_EQ(OnScreen(), "AC");
}

TEST_F(RouteLogicTest, AChainAndAnOverrideOnlyChangeTheWayBack) {
  Router->Route(State("A"));
  Router->Route({State("B"), State("C"), State("D", WidgetMergeMode::Append)});
  // D joined the A that was on the screen, not C. B and C lie in the history without having been
  // shown.
  EXPECT_THAT(Past(), ElementsAre("AD", "C", "B", "A", ""));
  TakeEvents();
  Router->Undo(2);
  EXPECT_THAT(TakeEvents(), ElementsAre("Started B", "Completed B"));

  // The history is now B, F, E from the top, and the screen hasn't changed.
  History->Override({State("E"), State("F")});
  EXPECT_EQ(OnScreen(), "B");
  // Even a depth of zero goes one step.
  Router->Undo(0);
  EXPECT_EQ(OnScreen(), "F");
}

TEST_F(RouteLogicTest, RemembersEightStatesAndNothingBeyondThem) {
  for (char id : std::string("ABCDEFGHI")) Router->Route(State({&id, 1}));
  // The empty state and nine letters make ten, so the two oldest, the empty one and A, have
  // dropped out.
  EXPECT_THAT(Past(), ElementsAre("I", "H", "G", "F", "E", "D", "C", "B"));
  Router->Undo(7);
  EXPECT_EQ(OnScreen(), "B");
  EXPECT_THAT(History->GetState(1).Widgets, IsEmpty()) << "the ring still holds what was popped";
  Router->Undo();
  TakeEvents();
  // The history is empty already; the routing from nothing to nothing still starts and completes.
  Router->Undo();
  EXPECT_THAT(TakeEvents(), ElementsAre("Started ", "Completed "));
  EXPECT_EQ(OnScreen(), "");
}

TEST_F(RouteLogicTest, NeverReturnsToAPassingStateNorEndsAnotherInItsPlace) {
  RouteState passing{{"B"}, {.IsPassing = true}};
  Router->Route(State("A"));
  Router->Route(passing);
  Router->EndPassingState(passing);
  EXPECT_EQ(OnScreen(), "A");

  Router->Route(passing);
  Router->Route(State("C"));
  // C has come over it, so it is only taken out of the way back.
  Router->EndPassingState(passing);
  EXPECT_EQ(OnScreen(), "C");
  EXPECT_THAT(Past(), ElementsAre("C", "A", ""));

  // Two steps lead past it and what it came over, whatever else has passed by.
  Router->Route(passing);
  Router->Route(RouteState{{"D"}, {.IsPassing = true}});
  // From the top lie D, B, C, A. The first step drops D and passes B to reach C; the second
  // reaches A.
  Router->Undo(2);
  EXPECT_EQ(OnScreen(), "A");
}

TEST_F(RouteLogicTest, LeavesTheScreenBehindAPassingStateOnlyIfThatWasMeant) {
  RouteState passing{{"B"}, {.IsPassing = true}};
  Router->Route({State("A"), State("C")});
  Router->Route(passing);
  // C lies right behind the passing state and is left along with it.
  EXPECT_TRUE(Router->UndoPassing("C"));
  EXPECT_EQ(OnScreen(), "A");

  Router->Route(passing);
  // Now A is behind, so only the passing state goes.
  EXPECT_FALSE(Router->UndoPassing("C"));
  EXPECT_EQ(OnScreen(), "A");

  Router->Route(State("C"));
  Router->Route(passing);
  Router->Route(State("D"));
  EXPECT_FALSE(Router->UndoPassing("C")) << "another has come over it";
  EXPECT_EQ(OnScreen(), "D");
}

TEST_F(RouteLogicTest, SetsAScreenUpAgainForTheStateToWhichAStepLeadsBack) {
  std::string shown;
  // Sets the screen up at once, as an owner would, and leaves in the state the means to do it
  // again.
  auto state = [&](std::string setup) {
    shown = setup;
    RouteState state = State("A");
    state.SetUpAgain = std::make_shared<const std::function<void()>>([&shown, setup] { shown = setup; });
    return state;
  };
  Router->Route(state("first"));
  Router->Route(State("C", WidgetMergeMode::Append));
  Router->Route(State("B"));
  Router->Route(state("second"));
  Router->Undo();
  // B has no setup of its own, so stepping back to it changes nothing here.
  EXPECT_EQ(shown, "second");
  Router->Undo();
  EXPECT_EQ(OnScreen(), "AC");
  // The popup C was appended to the first A and took over its setup, though A was set up
  // differently since.
  EXPECT_EQ(shown, "first");
}

TEST_F(RouteLogicTest, GoesHomeFromTheOldestStateThatItRemembers) {
  // Shares the table and the history with the first router, which takes no further part.
  Router = AddTo(Game, New<RouteLogic>({Table, History, State("J")}));
  for (char id : std::string("ABCDEFGHI")) Router->Route(State({&id, 1}));
  Router->Undo(7);
  EXPECT_EQ(OnScreen(), "B");
  Router->Undo();
  EXPECT_EQ(OnScreen(), "J");
  // The last step emptied the history, so home is all it holds.
  EXPECT_THAT(Past(), ElementsAre("J"));
}

TEST_F(RouteLogicTest, GoesHomeInsteadOfBackToABareScreen) {
  Router = AddTo(Game, New<RouteLogic>({Table, History, State("J")}));
  Router->Route({State("A"), RouteState::Empty(), State("B")});
  // The step lands on the empty state in the chain, and home goes on top of it.
  Router->Undo();
  EXPECT_EQ(OnScreen(), "J");
}

TEST_F(RouteLogicTest, AnOvertakenRoutingEndsFirst) {
  Widget("A").IsSlow = true;
  Router->Route(State("A"));
  TakeEvents();
  TellsSteps = true;
  Router->Route(RouteState::Empty());
  Widget("A").Arrive();
  // The new routing starts before the old one completes, yet A finishes showing before it begins
  // to hide.
  EXPECT_THAT(TakeEvents(),
              ElementsAre("Started ", "ShowComplete A", "Completed A", "HideComplete A", "Disabled A", "Completed "));
}

TEST_F(RouteLogicTest, ALateAnswerDoesNotDisableWhatIsShownAgain) {
  Router->Route(State("A"));
  // The hiding of A stays open, and being told to hurry doesn't bring its answer.
  Widget("A").IsSlow = Widget("A").IsDeaf = true;
  Router->Route(State("B"));
  Router->Undo();
  // Delivers two answers, the old one for hiding and the new one for showing. Only the second has
  // a task left.
  Widget("A").Arrive();
  EXPECT_EQ(OnScreen(), "A");
  EXPECT_EQ(Events.back(), "Completed A");
}

TEST_F(RouteLogicTest, CompletesPastUnknownAndBrokenWidgets) {
  Game.ExpectError("widget X is not registered");
  Game.ExpectError("no view");
  Widget("A").IsBroken = true;
  // X has no widget and A throws; neither keeps B from its turn or the routing from completing.
  Router->Route(State("XAB"));
  EXPECT_TRUE(Widget("B").IsEnabled);
  EXPECT_THAT(TakeEvents(), ElementsAre("Started XAB", "Completed XAB"));
}

TEST_F(RouteLogicTest, AWidgetMayRouteWhileItIsEnabled) {
  Widget("A").OnEnable = [this] { Router->Route(State("C")); };
  Router->Route(State("AB"));
  EXPECT_EQ(OnScreen(), "C");
  // C was asked for in the middle of AB but waits until B has been shown as well.
  EXPECT_THAT(TakeEvents(), ElementsAre("Started AB", "Completed AB", "Started C", "Completed C"));
}

TEST_F(RouteLogicTest, IsSilentOnceDisposed) {
  Widget("A").IsSlow = true;
  Router->Route(State("A"));
  Router->Dispose();
  Widget("A").Arrive();
  // The answer after disposal brings no `Completed`.
  EXPECT_THAT(TakeEvents(), ElementsAre("Started A"));
}

}  // namespace town
