/*
 * Checks the router against widgets whose movements end only when a test says so, which lets it
 * look at the time between the start of a movement and its end. The fixture keeps a canvas with
 * six widgets and writes things down as words: what is active, what is moving, the order of the
 * siblings, the history and the pictures taken. `Go` routes a state and finishes its movements,
 * while a bare `Route->Execute` leaves them under way.
 */
#include "game/minigames/frame/routing/Router.h"

#include "engine/canvas/RectTransform.h"
#include "engine/test/TestGame.h"

namespace minigames::frame {

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// Comes and goes when it is told to, and takes another way at any time, as the real ones do.
struct ScriptedWidget final : Object, IWidget {
  explicit ScriptedWidget(const std::string& id) : View(New<SceneObject>(id, New<RectTransform>())) { Disable(); }

  // A movement under way is overtaken: its callback is replaced here and never called.
  void Show(Callback onComplete) override { Arrived = onComplete; }
  void Hide(Callback onComplete) override { Arrived = onComplete; }
  void Enable() override { View->SetActive(true); }
  void Disable() override { View->SetActive(false); }
  Transform& ViewTransform() const override { return View->GetTransform(); }
  Ref<ReadOnlyProperty<float>> Blend() const override { return HowMuch; }

  // Emptied before the call, since the callback may start another movement of this widget, which
  // must not be wiped out.
  void Arrive() { TryInvoke(std::exchange(Arrived, nullptr)); }
  bool IsMoving() const { return bool(Arrived); }

  Ref<SceneObject> View;
  Ref<Property<float>> HowMuch = New<Property<float>>();
  Callback Arrived;
};

// Widgets are letters, and a state is a word.
struct MiniGameRouter : testing::Test {
  MiniGameRouter() {
    for (char letter : std::string("ABCDEF")) {
      auto widget = New<ScriptedWidget>(std::string{letter});
      widget->View->GetTransform().SetParent(&Canvas->GetTransform());
      Table->Add({letter}, widget);
    }
    // A picture becomes its index and the letters in it, as in `0:AB`: the active widgets without
    // the ignored ones. A release takes away the newest.
    AddTo(Game, TakeSnapshot->Subscribe([this](const SnapshotOptions& options) {
      std::string word;
      for (auto& [id, widget] : *Table) {
        auto ignored = std::ranges::find(options.IgnoredObjects, &widget->ViewTransform(), &Ref<Transform>::Get);
        if (Widget(id[0]).View->IsActive() && ignored == options.IgnoredObjects.end()) word += id;
      }
      Pictures.push_back(fmt::format("{}:{}", options.TextureIndex, word));
    }));
    AddTo(Game, ReleaseSnapshot->Subscribe([this] { Pictures.pop_back(); }));
  }

  static RouteState State(std::string_view word, int layer = 0, StateSnapshotMode snapshot = StateSnapshotMode::None) {
    RouteState state{.Layer = layer, .SnapshotMode = snapshot};
    for (char letter : word) state.WidgetsIds.push_back({letter});
    return state;
  }
  static RouteState Above(std::string_view word, int layer = 1) { return State(word, layer, StateSnapshotMode::All); }

  ScriptedWidget& Widget(char letter) { return *Table->At({letter}).As<ScriptedWidget>(); }
  void ArriveAll() {
    for (auto& [id, widget] : *Table) Widget(id[0]).Arrive();
  }
  void Go(const RouteState& state) {
    Route->Execute(state);
    ArriveAll();
  }
  std::string OnScreen() {
    std::string word;
    for (auto& [id, widget] : *Table) word += Widget(id[0]).View->IsActive() ? id : "";
    return word;
  }
  std::string Moving() {
    std::string word;
    for (auto& [id, widget] : *Table) word += Widget(id[0]).IsMoving() ? id : "";
    return word;
  }
  // From the back to the front.
  std::string Order() const {
    std::string word;
    for (int i = 0; i < Canvas->GetTransform().ChildCount(); ++i)
      word += Canvas->GetTransform().Child(i).Owner().Name();
    return word;
  }
  std::vector<std::string> Past() const {
    std::vector<std::string> words;
    for (auto& state : Screens->GetHistory()) words.push_back(fmt::format("{}", fmt::join(state.WidgetsIds, "")));
    return words;
  }

  TestGame Game;
  Ref<SceneObject> Canvas = New<SceneObject>("Canvas", New<RectTransform>());
  Ref<WidgetTable> Table = New<WidgetTable>();
  Ref<Command<RouteState>> Route = New<Command<RouteState>>();
  Ref<Command<>> Undo = New<Command<>>();
  Ref<Command<SnapshotOptions>> TakeSnapshot = New<Command<SnapshotOptions>>();
  Ref<Command<>> ReleaseSnapshot = New<Command<>>();
  Ref<Property<float>> Blur = New<Property<float>>();
  Ref<Property<bool>> HasBlur = New<Property<bool>>();
  // Made before the constructor adds the widgets, and after the commands and properties above,
  // which it is given here.
  Ref<Router> Screens = AddTo(Game, New<Router>({.WidgetsMap = Table,
                                                 .Route = Route,
                                                 .Undo = Undo,
                                                 .TakeSnapshot = TakeSnapshot,
                                                 .ReleaseSnapshot = ReleaseSnapshot,
                                                 .BackplateBlurBlend = Blur,
                                                 .BackplateEnabled = HasBlur}));
  // What can be seen on those that are there.
  std::vector<std::string> Pictures;
};

}  // namespace

TEST_F(MiniGameRouter, MovesWhatDiffersAndSortsTheRest) {
  Go(State("AB"));
  // B is in both and stays. A is leaving but remains active until it arrives, so three are on the
  // screen.
  Route->Execute(State("BC"));
  EXPECT_EQ(Moving(), "AC");
  EXPECT_EQ(OnScreen(), "ABC");
  EXPECT_EQ(Order(), "DEFABC");
  ArriveAll();
  EXPECT_EQ(OnScreen(), "BC");

  Route->Execute(State("BC", 1));
  EXPECT_THAT(Past(), ElementsAre("BC", "AB")) << "only the ids count";
  auto unsorted = State("CB");
  unsorted.SortMode = StateSortMode::DontSort;
  Go(unsorted);
  EXPECT_EQ(Order(), "DEFABC");
  // Only A is new, so it alone goes to the front; B and C keep their places although the state
  // names them the other way round.
  unsorted.WidgetsIds = {"C", "B", "A"};
  unsorted.SortMode = StateSortMode::SortOnlyNew;
  Go(unsorted);
  EXPECT_EQ(Order(), "DEFBCA");
}

TEST_F(MiniGameRouter, MergesWithWhatIsOnTheScreen) {
  struct {
    StateMergeMode Mode;
    std::string_view Routed, Merged;
  } cases[] = {{StateMergeMode::AddLast, "C", "ABC"},
               {StateMergeMode::AddFirst, "D", "DABC"},
               {StateMergeMode::Subtract, "BD", "AC"},
               {StateMergeMode::Replace, "E", "E"}};
  // Each case builds on the result of the one before: AB, then ABC, DABC, AC and E.
  Go(State("AB"));
  for (auto& [mode, routed, merged] : cases) {
    auto state = State(routed);
    state.MergeMode = mode;
    Go(state);
    EXPECT_EQ(Past().front(), merged);
  }
}

TEST_F(MiniGameRouter, GoesBackAlongTheWayThatTheStatesSay) {
  // Six states are routed, and the history keeps the last four.
  for (char letter : std::string("ABCDEF")) Go(State({&letter, 1}));
  EXPECT_THAT(Past(), ElementsAre("F", "E", "D", "C"));
  // Four steps back use them up, the last one to an empty screen, and the fifth starts from
  // nothing.
  for (int i = 0; i < 5; ++i) Undo->Execute(), ArriveAll();
  EXPECT_EQ(OnScreen(), "");

  Go(State("A"));
  Go(State("B"));
  auto state = State("C");
  // B is passed over, so that a step back from C leads to A.
  state.HistoryMode = StateHistoryMode::Skip;
  Go(state);
  EXPECT_THAT(Past(), ElementsAre("C", "A"));
  state = State("D");
  state.HistoryMode = StateHistoryMode::Custom;
  // These take the place of all that came before, the last one nearest: from D back to F, then to
  // E.
  state.CustomHistory = {State("E"), State("F")};
  Go(state);
  EXPECT_THAT(Past(), ElementsAre("D", "F", "E"));
}

TEST_F(MiniGameRouter, CallsBackOnceForTheStateThatMovedTheWidget) {
  std::string told;
  auto tell = [&](std::string word) { return [&told, word] { told += word + " "; }; };
  auto state = State("AB");
  // C isn't in this state, so its callback is never called, not even when the next state shows C.
  state.ShowCallbacks = {{"A", tell("A!")}, {"C", tell("C!")}};
  Route->Execute(state);
  auto next = State("AC");
  // A is on its way already and is not shown again; it arrives with the callback of the first
  // state.
  next.ShowCallbacks = {{"A", tell("too late")}};
  next.HideCallbacks = {{"B", tell("B gone")}};
  Route->Execute(next);
  ArriveAll();
  EXPECT_EQ(told, "A! B gone ");

  // Overtaken, it never arrives.
  Route->Execute(State("A"));
  auto back = State("AC");
  back.ShowCallbacks = {{"C", tell("C back")}};
  Route->Execute(back);
  Route->Execute(State("A"));
  ArriveAll();
  EXPECT_EQ(told, "A! B gone ");
  EXPECT_EQ(OnScreen(), "A");
}

TEST_F(MiniGameRouter, FreezesWhatLiesBelowAHigherLayer) {
  Go(State("AB"));
  Route->Execute(Above("CD"));
  EXPECT_THAT(Pictures, ElementsAre("0:AB"));
  EXPECT_EQ(Moving(), "CD") << "the others are off at once";
  EXPECT_EQ(OnScreen(), "CD");
  Widget('C').HowMuch->Set(0.4f);
  EXPECT_TRUE(HasBlur->Value());
  EXPECT_EQ(Blur->Value(), 0.4f);

  ArriveAll();
  Go(Above("E", 2));
  EXPECT_THAT(Pictures, ElementsAre("0:AB", "1:CD"));
  Undo->Execute(), ArriveAll();
  EXPECT_THAT(Pictures, ElementsAre("0:AB"));

  Undo->Execute();
  EXPECT_EQ(Moving(), "CD");
  EXPECT_EQ(OnScreen(), "CD");
  // C is the first to be hidden, so its arrival ends the fall: A and B are back without moving
  // while D is still leaving.
  Widget('C').Arrive();
  EXPECT_THAT(Pictures, IsEmpty());
  EXPECT_EQ(OnScreen(), "ABD");
  EXPECT_FALSE(HasBlur->Value());
}

TEST_F(MiniGameRouter, FreezesOnlyWhatACustomSnapshotNames) {
  Go(State("ABC"));
  auto state = State("CD", 1, StateSnapshotMode::Custom);
  state.CustomSnapshot = {"A"};
  Route->Execute(state);
  // A is frozen, C belongs to both states, and B is ignored because it moves out by itself. D
  // isn't enabled yet when the picture is taken.
  EXPECT_THAT(Pictures, ElementsAre("0:AC"));
  EXPECT_EQ(Moving(), "BD");
  ArriveAll();
  EXPECT_EQ(OnScreen(), "CD");
  Undo->Execute();
  EXPECT_EQ(Moving(), "BD");
}

TEST_F(MiniGameRouter, AHigherLayerThatComesBackBeforeItHasLeftFreezesTheGameAnew) {
  Go(State("AB"));
  Go(Above("CD"));
  Undo->Execute();
  // The fall is unfinished, so the first picture is released before the game is frozen again;
  // otherwise there would be two.
  Route->Execute(Above("CE"));
  EXPECT_THAT(Pictures, ElementsAre("0:AB"));
  ArriveAll();
  EXPECT_EQ(OnScreen(), "CE");
  EXPECT_TRUE(HasBlur->Value());

  // The game goes elsewhere meanwhile.
  Undo->Execute();
  Route->Execute(State("AF"));
  ArriveAll();
  EXPECT_THAT(Pictures, IsEmpty());
  EXPECT_EQ(OnScreen(), "AF");
  EXPECT_FALSE(HasBlur->Value());
}

TEST_F(MiniGameRouter, LeavesNoPictureBehindWhenNothingOfTheLayerMovesOut) {
  Go(State("AB"));
  Go(Above("A"));
  EXPECT_THAT(Pictures, ElementsAre("0:AB"));
  // A is in both states, so the way back hides nothing and the picture has to go without any
  // arrival.
  Undo->Execute();
  EXPECT_THAT(Pictures, IsEmpty());
  EXPECT_EQ(OnScreen(), "AB");
  EXPECT_FALSE(HasBlur->Value());
}

TEST_F(MiniGameRouter, TakesThePicturesAnewForAnotherScreen) {
  Go(State("AB"));
  Go(Above("CD"));
  Go(Above("E", 2));
  // Lies below the router's two pictures and must survive: just as many are released as were
  // taken, and the lower one is taken anew first.
  Pictures.insert(Pictures.begin(), "kept");
  Screens->RetakeSnapshots();
  EXPECT_THAT(Pictures, ElementsAre("kept", "0:AB", "1:CD"));
  EXPECT_EQ(OnScreen(), "E");
}

TEST_F(MiniGameRouter, TheBlurStaysUntilTheNextWidgetOfItsLayerIsThere) {
  Go(State("A"));
  Go(Above("B"));
  Widget('B').HowMuch->Set(1);
  Route->Execute(State("CB", 1));
  EXPECT_EQ(Blur->Value(), 1);
  // C is the first of its layer now but still moving, so its blend doesn't count until it arrives.
  Widget('C').HowMuch->Set(0.5f);
  EXPECT_EQ(Blur->Value(), 1);
  Widget('C').Arrive();
  EXPECT_EQ(Blur->Value(), 0.5f);
}

TEST_F(MiniGameRouter, RefusesToLeapOverALayerAndDropsWhatNobodyKnows) {
  Go(State("A"));
  // From layer 0 to 2 is a leap. It must fail before the screen or the history has changed.
  EXPECT_THROW(Route->Execute(Above("B", 2)), ArgumentError);
  EXPECT_EQ(OnScreen(), "A");
  EXPECT_THAT(Past(), ElementsAre("A"));

  Game.ExpectError("There is no widget 'X'");
  Go(State("BX"));
  EXPECT_EQ(OnScreen(), "B");
}

TEST_F(MiniGameRouter, AWidgetThatArrivesAtOnceMayRouteInTurn) {
  Go(State("A"));
  auto state = State("BC");
  // Runs inside the report of A, while B and C are still coming in: B turns back, C goes on, and D
  // joins it.
  state.HideCallbacks = {{"A", [this] { Route->Execute(State("CD")); }}};
  Route->Execute(state);
  Widget('A').Arrive();
  ArriveAll();
  EXPECT_EQ(OnScreen(), "CD");
  EXPECT_THAT(Past(), ElementsAre("CD", "BC", "A"));
}

}  // namespace minigames::frame
