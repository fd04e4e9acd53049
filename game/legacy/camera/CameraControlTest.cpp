/*
 * These tests press, move and release fingers in a simulated game and check what the map camera
 * makes of it. The fixture puts an interface bar and two overlapping touchable things into the
 * scene, and its two subscriptions write taps and holds to shared notes. Some tests send the
 * camera on flights, directly or through the focus control, and count the arrivals. Neither the
 * camera nor the count is reset within a test, so later steps build on where the earlier ones left
 * them.
 */
#include "game/legacy/camera/CameraControl.h"

#include "engine/assets/ObjectReader.h"
#include "engine/canvas/Canvas.h"
#include "engine/collide/BoxCollider.h"
#include "engine/scene/Layers.h"
#include "game/core/input/IOrdered.h"
#include "game/legacy/camera/FocusControl.h"
#include "game/legacy/camera/test/MapCamera.h"

namespace legacy {

using testing::ElementsAre;
using testing::IsEmpty;
using enum CameraControl::Lock;

namespace {

struct TouchedThing : Component, IInteractable {
  // The method is const but must hand out a reference that isn't. The thing stands for itself, so
  // the notes can read the name of its owner.
  Ref<Object> InteractData() const override { return const_cast<TouchedThing*>(this); }
};
struct RankedThing final : TouchedThing, IOrdered {
  int Order() const override { return 1; }
};

// A house before a larger lawn, which has a rank. The top of the screen belongs to the interface.
struct MapControlTest : testing::Test {
  static constexpr Vec2 OnHouse{187, 406}, OnNothing{187, 50}, OnUi{187, 700};

  MapControlTest() {
    PutIntoScene(ObjectReader("bar").ReadOne(Json::parse(R"({"Canvas": {}, "children": [
      {"RectTransform": {"Anchors": "FillTop", "Size": [0, 200]}, "Image": {}}]})")));
    // Neither thing is given a position, so they overlap. A press on the house has the lawn
    // beneath it too, which lets the first test tell the nearest thing from the ranked one.
    House = Place<TouchedThing>("house", {8, 8, 8});
    Place<RankedThing>("lawn", {30, 0.1f, 30});
    AddTo(Game, Map.Tapped->Subscribe([this](auto& thing) { Notes.push_back(NameOfThing(thing)); }));
    AddTo(Game, Map.Held->Subscribe([this](const HoldEvent& event) {
      Notes.push_back(fmt::format("{} {}", NameOf(event.State), NameOfThing(event.Data)));
    }));
  }

  static std::string NameOfThing(const Ref<Object>& thing) { return thing.As<Component>()->Owner().Name(); }

  template <class T>
  Ref<T> Place(std::string name, Vec3 size) {
    auto object = New<SceneObject>(name);
    // This is the layer that `CameraEntity` gives to its input as the clickable mask.
    object->SetLayer(The<Layers>().Find(CameraEntity::SceneClickableMask));
    object->AddComponent<BoxCollider>()->SetSize(size);
    auto thing = object->AddComponent<T>();
    PutIntoScene(object);
    return thing;
  }

  // What came of a press that lasted so long.
  std::vector<std::string> Press(Vec2 from, Vec2 to, float seconds) {
    // The notes hold only what this press caused, so presses can follow each other in one test.
    Notes.clear();
    Game.Press(from);
    Game.Move(to);
    Game.Run(seconds);
    Game.Release();
    return Notes;
  }

  // The goal is 50 along x at a distance of 300, reached in one second. The tests time their
  // touches by that second.
  void Fly(bool canInterrupt, CameraControl::Lock lock) {
    Map.Control->SetupTween(0);
    Map.Control->AddMoveTween({50, 0, 0}, 300, 1);
    Map.Control->RunTween(canInterrupt, lock, lock, [this] { ++Arrivals; });
  }

  TestGame Game;
  MapCamera Map{Game};
  Ref<TouchedThing> House;
  std::vector<std::string> Notes;
  int Arrivals = 0;
};

}  // namespace

TEST_F(MapControlTest, AShortStillPressIsATapOnWhatHasARankAndALongOneAHoldOfTheNearest) {
  // The hold starts on the house at once, and the tap goes to the lawn before the release cancels
  // the hold. Half a second is too long for the tap but too short for the hold, which 1.1 seconds
  // complete.
  EXPECT_THAT(Press(OnHouse, OnHouse, 0), ElementsAre("Started house", "lawn", "Canceled house"));
  EXPECT_THAT(Press(OnHouse, OnHouse, 0.5f), ElementsAre("Started house", "Canceled house"));
  EXPECT_THAT(Press(OnHouse, OnHouse, 1.1f), ElementsAre("Started house", "Performed house"));
  EXPECT_EQ(Map.Moves, 0);
  // Moving 25 pixels sideways cancels the hold although it lasts long enough, and it counts as the
  // first move of the map.
  EXPECT_THAT(Press(OnHouse, OnHouse + Vec2(25, 0), 1.1f), ElementsAre("Started house", "Canceled house"));
  EXPECT_EQ(Map.Moves, 1);
  EXPECT_THAT(Press(OnNothing, OnNothing, 0), IsEmpty());
}

TEST_F(MapControlTest, WhoeverTouchesTheInterfaceDoesNotMeanTheMap) {
  Vec3 focus = Map.Focus();
  // The first finger comes down on the interface and stays down while the second one moves over
  // the map. Neither may take the map in hand, even though the first ends up over the house.
  Map.Pull(OnUi, OnHouse, 10);
  Game.Press(OnNothing, 1);
  Game.Move(OnHouse, 1);
  EXPECT_FALSE(Map.IsInteracting->Value());
  Game.Release(0);
  Game.Release(1);
  Game.Press(OnHouse);
  EXPECT_TRUE(Map.IsInteracting->Value());
  // It also works the other way round: a second finger on the interface takes the map from the
  // first one.
  Game.Press(OnUi, 1);
  Game.Move(OnNothing);
  EXPECT_FALSE(Map.IsInteracting->Value());
  EXPECT_LT(glm::distance(focus, Map.Focus()), 0.01f);
}

TEST_F(MapControlTest, AFlightKeepsThePlayerOffUntilItIsOver) {
  Fly(false, LockWhilePlaying);
  // The press comes halfway through the flight and leaves no note. Another second brings the time
  // to 1.5, past the arrival.
  Game.Run(0.5f);
  EXPECT_THAT(Press(OnHouse, OnNothing, 0), IsEmpty());
  Game.Run(1);
  EXPECT_EQ(Arrivals, 1);
  EXPECT_LT(glm::distance(Map.Focus(), Vec3(50, 0, 0)), 0.05f);
  EXPECT_NEAR(Map.Distance(), 300, 0.05f);

  // This lock outlasts the flight. At 1.1 seconds the camera has arrived, yet a pull moves nothing
  // until the full lock is lifted.
  Fly(false, LockAndHold);
  Game.Run(1.1f);
  Vec3 focus = Map.Focus();
  Map.Pull(OnHouse, OnNothing, 5);
  Game.Release();
  EXPECT_EQ(Map.Focus(), focus);
  Map.Control->SetFullLock(false);
  Map.Pull(OnHouse, OnNothing, 5);
  EXPECT_GT(glm::distance(Map.Focus(), focus), 5);
}

TEST_F(MapControlTest, ATouchCutsShortWhatMayBeInterrupted) {
  Fly(true, DontLock);
  Game.Run(0.5f);
  Game.Tap(OnHouse);
  Game.Run(1);
  // The tap stops the flight halfway, at about 25 of 50, and a flight cut short never reports its
  // arrival.
  EXPECT_EQ(Arrivals, 0);
  EXPECT_NEAR(Map.Focus().x, 25, 3);
}

TEST_F(MapControlTest, FocusFollowsWhatMovesForAWhile) {
  auto& focus = The<FocusControl>();
  focus.FocusAndFollow(&House->GetTransform(), {300, 0.5f, 300, 2, 3}, [this] { ++Arrivals; });
  // The house moves after the flight was aimed at its old place, so only the following can bring
  // the focus to 40.
  House->GetTransform().SetPosition({40, 0, 0});
  Game.Run(2.5f);
  EXPECT_EQ(Arrivals, 1);
  EXPECT_NEAR(Map.Focus().x, 40, 2);
  EXPECT_NEAR(Map.Distance(), 300, 1);
  Game.Run(1);
  House->GetTransform().SetPosition({-40, 0, 0});
  Game.Run(1);
  EXPECT_NEAR(Map.Focus().x, 40, 2) << "the time is up";
}

TEST_F(MapControlTest, FocusGoesToCharactersOnlyWhenItIsMeantTo) {
  auto& focus = The<FocusControl>();
  focus.FocusOnCharacter({30, 0, 0}, [this] { ++Arrivals; });
  // The flag is still off, so this call neither moves the camera nor runs its callback. That is
  // why there is one arrival at the end and not two.
  Game.Run(1);
  EXPECT_NEAR(Map.Focus().x, 0, 0.1f);
  focus.FocusOnCharacters = true;
  focus.FocusOnCharacter({30, 0, 0}, [this] { ++Arrivals; });
  Game.Run(1);
  // The flight ends 1 short of the character, at 30 - 1 = 29, and switches the flag off again.
  EXPECT_NEAR(Map.Focus().x, 29, 0.1f);
  EXPECT_FALSE(focus.FocusOnCharacters);
  EXPECT_EQ(Arrivals, 1);
  focus.FocusOnSpot(House, 500, 0.5f, {2, 0, 0});
  Game.Run(1);
  // The house stands at 0, the fixed shift for spots is -6 and the offset adds 2, which makes -4.
  EXPECT_NEAR(Map.Focus().x, -4, 0.1f);
}

}  // namespace legacy
