/*
 * Checks the life and place of scene objects: the order of hooks, activity, destruction, parents,
 * siblings and searches. `Witness` writes its hooks into the shared `diary`, and `Happened` hands
 * over the text and empties it, so a check sees only what came since the last one. A bare call of
 * `Happened` throws away what the preparation has caused. `Game.Frame()` lets time go on.
 */
#include "engine/base/Failure.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"

namespace engine {

namespace {

// Witnesses still alive when a test's game ends can write here too, so the fixture clears it
// before each test.
std::string diary;

// Writes down what happens to it.
class Witness : public Component {
 public:
  void OnAwake() override { Note("wakes"); }
  void OnEnable() override { Note("on"); }
  void OnStart() override { Note("starts"); }
  void OnUpdate() override { Note("updates"); }
  void OnDisable() override { Note("off"); }
  void OnDestroy() override { Note("ends"); }

 private:
  void Note(std::string_view what) { diary += fmt::format("{} {}; ", Owner().Name(), what); }
};

struct SceneTest : testing::Test {
  SceneTest() { diary.clear(); }

  Ref<SceneObject> Make(std::string name, SceneObject* parent = nullptr) {
    auto object = New<SceneObject>(std::move(name));
    object->AddComponent<Witness>();
    if (parent) object->GetTransform().SetParent(&parent->GetTransform());
    return object;
  }

  std::string Happened() { return std::exchange(diary, ""); }

  TestGame Game;
  World& Everything = The<World>();
};

}  // namespace

TEST_F(SceneTest, ASubtreeWakesWholeBeforeAnyIsEnabledAndStartsBeforeItsFirstFrame) {
  auto a = Make("a");
  auto b = Make("b", a.Get());
  // Switched off before it enters a scene, "c" never wakes and is missing from every text below.
  Make("c", b.Get())->SetActive(false);
  EXPECT_EQ(Happened(), "") << "what belongs to no scene sleeps";

  Everything.ActiveScene().Add(a);
  EXPECT_EQ(Happened(), "a wakes; b wakes; a on; b on; ");

  Game.Frame();
  // `OnStart` waits for the first frame, and all objects have started before any updates.
  EXPECT_EQ(Happened(), "a starts; b starts; a updates; b updates; ");
}

TEST_F(SceneTest, ActivityFollowsEverythingAbove) {
  auto a = Make("a");
  auto b = Make("b", a.Get());
  Everything.ActiveScene().Add(a);
  Game.Frame();
  Happened();

  a->SetActive(false);
  EXPECT_EQ(Happened(), "a off; b off; ");
  // Switching off "a" leaves the own wish of "b" alone, which is why "b" comes back with it later.
  EXPECT_TRUE(b->IsActive());
  EXPECT_FALSE(b->IsActiveInScene());
  Game.Frame();
  EXPECT_EQ(Happened(), "");

  a->SetActive(true);
  Game.Frame();
  // Neither "wakes" nor "starts" appears again, as both happen only once in a component's life.
  EXPECT_EQ(Happened(), "a on; b on; a updates; b updates; ");
}

TEST_F(SceneTest, ADestroyedObjectStaysUntilTheFrameEnds) {
  auto a = Make("a");
  auto b = Make("b", a.Get());
  Everything.ActiveScene().Add(a);
  Game.Frame();
  Happened();

  b->Destroy();
  // `Destroy` has only noted the object so far, so it still has its place and takes part in the
  // coming update.
  EXPECT_EQ(a->GetTransform().ChildCount(), 1);
  Game.Frame();

  EXPECT_EQ(Happened(), "a updates; b updates; b off; b ends; ");
  // The variable still holds its `Ref`, but one to a destroyed object counts as empty.
  EXPECT_FALSE(b);
  EXPECT_EQ(a->GetTransform().ChildCount(), 0);
}

TEST_F(SceneTest, WhatWasAddedToAComponentEndsWithIt) {
  struct Ending : Object, IDisposable {
    explicit Ending(std::string name) : Name(std::move(name)) {}
    void Dispose() override { diary += Name + " ended; "; }
    std::string Name;
  };
  auto a = Make("a");
  auto witness = a->GetComponent<Witness>();
  Everything.ActiveScene().Add(a);
  Game.Frame();
  // "x" is tied to the life of the component, "y" and "z" only to its being enabled. The latter
  // two end in reverse order, after `OnDisable` has run.
  AddTo(witness, New<Ending>("x"));
  witness->AddUntilDisabled(New<Ending>("y"));
  witness->AddUntilDisabled(New<Ending>("z"));
  Happened();

  a->SetActive(false);
  EXPECT_EQ(Happened(), "a off; z ended; y ended; ");
  a->DestroyNow();
  EXPECT_EQ(Happened(), "a ends; x ended; ");

  // The object is let go at the end of the statement without ever having been awake. So no hook of
  // the witness is noted, yet what was added to it still ends.
  AddTo(New<SceneObject>()->AddComponent<Witness>(), New<Ending>("never alive"));
  EXPECT_EQ(Happened(), "never alive ended; ");
}

TEST_F(SceneTest, AnObjectMayEndItselfAtOnceFromItsOwnHook) {
  struct Suicidal : Component {
    void OnUpdate() override {
      Owner().DestroyNow();
      // Touches the component after its end, which relies on `DestroyNow` keeping the dead in
      // memory until the frame is over.
      ++Calls;
    }
    int Calls = 0;
  };
  auto object = New<SceneObject>();
  object->AddComponent<Suicidal>();
  Everything.ActiveScene().Add(object);
  // Leaves the scene as the owner, so that no reference of the test keeps the object in memory.
  object = nullptr;

  Game.Frame();
  Game.Frame();

  EXPECT_TRUE(Everything.ActiveScene().Roots().empty());
}

TEST_F(SceneTest, ChangingTheParentKeepsThePlaceThatWasAskedFor) {
  auto house = New<SceneObject>("house"), tree = New<SceneObject>("tree");
  Everything.ActiveScene().Add({house, tree});
  house->GetTransform().SetLocalPosition({10, 0, 0});
  house->GetTransform().SetLocalAngles({0, 90, 0});
  house->GetTransform().SetLocalScale({2, 2, 2});
  auto& place = tree->GetTransform();
  place.SetLocalPosition({12, 0, 0});

  // The house turns its z axis to world x and doubles sizes. The tree is 12 - 10 = 2 away along x,
  // so locally it lies at z = 2 / 2 = 1, and its scale becomes 1 / 2 = 0.5 to look the same.
  place.SetParent(&house->GetTransform());
  EXPECT_NEAR(place.Position().x, 12, 1e-4);
  EXPECT_NEAR(place.LocalPosition().z, 1, 1e-4);
  EXPECT_NEAR(place.LocalScale().y, 0.5, 1e-4);

  // Now the local numbers stay, so z = 1 is read as a place in the world and the tree jumps.
  place.SetParent(nullptr, Transform::Keep::LocalPlace);
  EXPECT_NEAR(place.Position().z, 1, 1e-4);
  EXPECT_THROW(place.SetParent(&place), ArgumentError);
}

TEST_F(SceneTest, MovingWhatIsAboveMovesWhatIsBelow) {
  auto a = New<SceneObject>("a"), b = New<SceneObject>("b");
  b->GetTransform().SetParent(&a->GetTransform());
  b->GetTransform().SetLocalPosition({1, 0, 0});
  auto before = b->GetTransform().WorldVersion();

  a->GetTransform().SetLocalAngles({0, 90, 0});

  // A turn by 90 degrees about y leads x to -z, so (1, 0, 0) ends up at (0, 0, -1).
  EXPECT_NEAR(b->GetTransform().Position().z, -1, 1e-5);
  // The version of a child has to change when only its parent moved, because `ScenePath` relies on
  // it to notice an outdated curve.
  EXPECT_NE(b->GetTransform().WorldVersion(), before);
}

TEST_F(SceneTest, SiblingsKeepTheirOrder) {
  auto parent = New<SceneObject>("parent");
  auto order = [&] {
    std::string names;
    for (int i = 0; i < parent->GetTransform().ChildCount(); ++i)
      names += parent->GetTransform().Child(i).Owner().Name();
    return names;
  };
  for (auto name : {"a", "b", "c", "d"}) New<SceneObject>(name)->GetTransform().SetParent(&parent->GetTransform());

  auto& b = *parent->GetTransform().Find("b");
  // The index counts without the moved child: "acd" with "b" put at 2 gives "acbd".
  b.SetSiblingIndex(2);
  EXPECT_EQ(order(), "acbd");
  b.MoveToFirstSibling();
  EXPECT_EQ(order(), "bacd");
  // Beyond the end means last, not an error.
  b.SetSiblingIndex(99);
  EXPECT_EQ(order(), "acdb");
}

TEST_F(SceneTest, FindsByTypeNameAndTag) {
  auto a = Make("a");
  auto b = Make("b", a.Get());
  b->SetTag("Lamp");
  Everything.ActiveScene().Add(a);

  EXPECT_EQ(Everything.FindAll<Witness>().size(), 2);
  EXPECT_EQ(Everything.FindTagged("Lamp"), b);

  b->SetActive(false);
  // Searches pass over what is inactive unless told otherwise; the one by name below does so too.
  EXPECT_EQ(Everything.FindAll<Witness>().size(), 1);
  EXPECT_EQ(Everything.FindAll<Witness>(World::Including::Inactive).size(), 2);
  EXPECT_FALSE(Everything.FindNamed("b"));
}

// A component's `OnDisable` asks another module for its state while the game is being taken down.
// `seen` lies outside the inner block because it is written during the end of `game`, and it turns
// true only if the lamp lit here is still the one found.
TEST(World, ItsEndFindsEverythingElseStillThere) {
  struct Lamp final : Module {
    bool IsLit = false;
  };
  struct Switch final : Component {
    void OnDisable() override { *Seen = The<Lamp>().IsLit; }
    bool* Seen = nullptr;
  };
  bool seen = false;
  {
    TestGame game;
    auto object = New<SceneObject>();
    object->AddComponent<Switch>()->Seen = &seen;
    The<World>().ActiveScene().Add(object);
    The<Lamp>().IsLit = true;
  }
  EXPECT_TRUE(seen);
}

}  // namespace engine
