/*
 * Plays fingers on a small town and checks which clicks, drags and holds are heard, and which
 * touches the camera gets. The tests press, move and release fingers through Game, while listeners
 * write what they hear into Clicks, Drags and Holds as short notes such as "Started house". The
 * input entity and the lock logic share their filters, and through these SetLocked silences the
 * gestures.
 */
#include "game/town/input/InputsEntity.h"

#include "engine/assets/ObjectReader.h"
#include "engine/collide/BoxCollider.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Instantiate.h"
#include "engine/test/TestGame.h"
#include "game/core/input/IOrdered.h"
#include "game/town/input/InputLock.h"
#include "game/town/input/MultiTouchInput.h"
#include "game/town/input/SceneInputLockLogic.h"

namespace town {

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct Touchable : Component, IInteractable {
  // The thing is its own data, so that a note can name the object it sits on.
  Ref<Object> InteractData() const override { return const_cast<Touchable*>(this); }
};
struct RankedTouchable final : Touchable, IOrdered {
  // Low enough to go before the house, which has no rank: at OnHouse taps and holds give the lawn,
  // drags the house.
  int Order() const override { return -10; }
};

// A house that stands on a larger lawn, which has a rank. The top of the screen is covered by the interface.
struct TownInputTest : testing::Test {
  static constexpr Vec2 OnHouse{187, 406}, OnLawn{187, 330}, OnNothing{187, 50}, OnUi{187, 470};

  TownInputTest() {
    PutIntoScene(ObjectReader("bar").ReadOne(Json::parse(R"({"Canvas": {}, "children": [
      {"RectTransform": {"Anchors": "FillTop", "Size": [0, 350]}, "Image": {}}]})")));
    auto camera = Instantiate(The<Assets>().Load<Camera>("town/MainCamera"));
    Place<Touchable>("house", {3, 3, 3});
    Place<RankedTouchable>("lawn", {20, 0.1f, 20});

    auto actions = AddTo(Game, New<Tovnik2InputActions>());
    actions->Enable();
    auto holdFilters = New<FilterGroup>(), dragFilters = New<FilterGroup>();
    // Filters of one type are passed by position: hold before drag here, but drag before hold in
    // the entity below.
    Lock = AddTo(Game, New<SceneInputLockLogic>({ClickFilters, holdFilters, dragFilters, SetLocked, IsLocked}));
    AddTo(Game,
          New<InputsEntity>({camera, The<Assets>().Load<InputConfig>("config/town/InputConfig"),
                             Heard<ClickInteraction>(Clicks), ClickFilters, DragEnabled, Heard<DragInteraction>(Drags),
                             dragFilters, Heard<HoldInteraction>(Holds), holdFilters, actions}));
    Game.Frame();
  }

  template <class T>
  void Place(std::string name, Vec3 size) {
    auto object = New<SceneObject>(name);
    object->SetLayer(The<Layers>().Find(ClickableLayer));
    object->AddComponent<BoxCollider>()->SetSize(size);
    object->AddComponent<T>();
    PutIntoScene(object);
  }

  // Writes down each interaction that differs from the one before.
  template <class Interaction>
  Ref<Command<Interaction>> Heard(std::vector<std::string>& notes) {
    // A drag that has set out repeats Performed every frame, so equal notes in a row are kept
    // once. Clicks have no state and are all kept, so that two taps count as two.
    auto event = New<Command<Interaction>>();
    AddTo(Game, event->Subscribe([&notes](const Interaction& what) {
      std::string note = what.Data ? what.Data.template As<Component>()->Owner().Name() : "-";
      if constexpr (requires { what.State; }) note = fmt::format("{} {}", NameOf(what.State), note);
      if (notes.empty() || notes.back() != note || !requires { what.State; }) notes.push_back(note);
    }));
    return event;
  }

  std::vector<std::string> Clicks, Drags, Holds;
  TestGame Game;
  Ref<FilterGroup> ClickFilters = New<FilterGroup>();
  Ref<Command<bool>> SetLocked = New<Command<bool>>();
  Ref<Property<bool>> IsLocked = New<Property<bool>>(false), DragEnabled = New<Property<bool>>(false);
  Ref<SceneInputLockLogic> Lock;
};

}  // namespace

TEST_F(TownInputTest, OnlyAQuickStillTapOnSomethingIsAClickAndRankGoesBeforeNearness) {
  struct Case {
    Vec2 Down, Up;
    float Seconds;
  };
  // Nothing there, a start on the interface, a move of 21 with a radius of 20, and too long a
  // press.
  for (auto [down, up, seconds] : {Case{OnNothing, OnNothing, 0}, Case{OnUi, OnUi - Vec2(0, 12), 0},
                                   Case{OnHouse, OnHouse - Vec2(0, 21), 0}, Case{OnHouse, OnHouse, 0.5f}}) {
    Game.Press(down);
    Game.Move(up);
    Game.Run(seconds);
    Game.Release();
  }
  // The first finger is alone again when it lets go, but the pinch has already spoilt its tap.
  Game.Press(OnHouse, 0);
  Game.Press(OnNothing, 1);
  for (int finger : {1, 0}) Game.Release(finger);
  EXPECT_THAT(Clicks, IsEmpty());
  Game.Tap(OnHouse);
  EXPECT_THAT(Clicks, ElementsAre("lawn"));

  // Neither house nor lawn is a Camera, so the next tap is turned away and the count stays at one.
  ClickFilters->AddFilter(New<TypeFilter<Camera>>());
  Game.Tap(OnHouse);
  EXPECT_EQ(Clicks.size(), 1u);
}

TEST_F(TownInputTest, ADragBeginsOnSomethingAndTellsWhatIsNearest) {
  auto drag = [this](std::vector<Vec2> way) {
    Game.Press(way.front());
    for (Vec2 point : way) Game.Move(point);
    Game.Release();
    return std::exchange(Drags, {});
  };
  EXPECT_THAT(drag({OnHouse, OnLawn}), IsEmpty());
  DragEnabled->Set(true);
  EXPECT_THAT(drag({OnNothing, OnHouse}), IsEmpty());
  EXPECT_THAT(drag({OnUi, OnHouse}), IsEmpty());
  // 9 to the side is past the still radius of 8, so the drag sets out.
  Vec2 besideThat = OnHouse + Vec2(9, 0);
  EXPECT_THAT(drag({OnHouse, besideThat, OnNothing, OnLawn}),
              ElementsAre("Started house", "Performed house", "Performed lawn", "Canceled -"));

  // First the finger stays where it is, and the second one makes a pinch; then it has moved 9, and
  // the second one changes nothing.
  for (Vec2 way : {OnHouse, besideThat}) {
    Game.Press(OnHouse);
    Game.Move(way);
    Game.Press(OnNothing, 1);
    for (int finger : {0, 1}) Game.Release(finger);
  }
  EXPECT_THAT(std::exchange(Drags, {}),
              ElementsAre("Started house", "Canceled -", "Started house", "Performed house", "Canceled -"))
      << "Only a finger that hasn't set out can begin a pinch";

  Game.Press(OnLawn);
  Game.Move(OnLawn + Vec2(9, 0));
  // Under the lock the move to the house goes unheard, yet the end of the drag is told.
  InputLock lock(SetLocked);
  Game.Move(OnHouse);
  DragEnabled->Set(false);
  EXPECT_THAT(Drags, ElementsAre("Started lawn", "Performed lawn", "Canceled -"));
}

TEST_F(TownInputTest, AHoldIsPerformedAfterItsTimeUnlessTheFingerLeavesOrALockComes) {
  auto hold = [this](auto meanwhile) {
    Game.Press(OnHouse);
    // Stops 0.05 short of the hold time; the run of 0.1 below goes past it.
    Game.Run(HoldDuration - 0.05f);
    EXPECT_THAT(Holds, ElementsAre("Started lawn"));
    meanwhile();
    Game.Run(0.1f);
    auto last = Holds.back();
    Game.Release();
    // A start and one end: the release must add nothing.
    EXPECT_EQ(std::exchange(Holds, {}).size(), 2u);
    return last;
  };
  EXPECT_EQ(hold([this] { Game.Move(OnHouse + Vec2(15, 0)); }), "Performed lawn");
  EXPECT_EQ(hold([this] { Game.Move(OnHouse + Vec2(21, 0)); }), "Canceled -");
  EXPECT_EQ(hold([this] { Game.Press(OnNothing, 1), Game.Release(1); }), "Canceled -") << "that is a pinch";
  EXPECT_EQ(hold([this] { Game.Press(OnUi, 1), Game.Release(1); }), "Performed lawn");
  EXPECT_EQ(hold([this] { SetLocked->Execute(true); }), "Canceled -");
}

TEST_F(TownInputTest, LocksAreCountedButNeverBelowNone) {
  // The count goes 0, 1, 2, 1, so one lock is left. If the first false made it -1, it would end at
  // 0 and the tap would be a click.
  for (bool isLocked : {false, true, true, false}) SetLocked->Execute(isLocked);
  Game.Tap(OnHouse);
  EXPECT_THAT(Clicks, IsEmpty());
  SetLocked->Execute(false);
  EXPECT_FALSE(IsLocked->Value());
  SetLocked->Execute(true);
  // The lock is still held here, and disposing has to lift it.
  Lock->Dispose();
  Game.Tap(OnHouse);
  EXPECT_THAT(Clicks, ElementsAre("lawn"));
}

TEST_F(TownInputTest, TheCameraGetsOnlyTheFingersThatCameDownOnTheScene) {
  auto touches = AddTo(Game, New<MultiTouchInput>(IsLocked));
  Game.Press(OnUi, 0);
  Game.Press(OnLawn, 1);
  Game.Move(OnNothing, 0);
  EXPECT_EQ(touches->TouchCount(), 1);
  EXPECT_EQ(touches->Touch0(), OnLawn);
  Game.Press(OnHouse, 2);
  EXPECT_EQ(touches->Touch1(), OnHouse);
  // A third finger on the scene leaves the camera none; when one of them goes, it gets two again.
  Game.Press(OnNothing, 3);
  EXPECT_EQ(touches->TouchCount(), 0);
  Game.Release(1);
  EXPECT_EQ(touches->TouchCount(), 2);
  InputLock lock(SetLocked);
  EXPECT_EQ(touches->TouchCount(), 0);

  for (int finger : {0, 2, 3}) Game.Release(finger);
  // Put down while locked, the finger on the house counts once the lock is gone; the one on the
  // interface still doesn't.
  Game.Press(OnUi, 0);
  Game.Press(OnHouse, 1);
  lock.Release();
  Game.Frame();
  EXPECT_EQ(touches->TouchCount(), 1);
  EXPECT_EQ(touches->Touch0(), OnHouse);
}

}  // namespace town
