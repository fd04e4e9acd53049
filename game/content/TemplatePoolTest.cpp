/*
 * Drives the pools through taking, giving back, outside destruction and disposal. The fixture puts
 * `Parent` into the active scene and builds a pool of two templates, which are not put there
 * themselves. Several tests build pools of other kinds, fed by names, by asset files or by loads
 * that the test completes by hand. Destroyed objects are told by their references testing false.
 */
#include "game/content/TemplatePool.h"

#include "engine/files/File.h"
#include "engine/files/PersistentData.h"
#include "engine/scene/Register.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/tasks/CompletionSource.h"
#include "engine/test/TestGame.h"
#include "game/content/KeyedTemplatePool.h"
#include "game/content/RemoteTemplatePool.h"
#include "game/content/RubberTemplatePool.h"

namespace content {

namespace {

// A template that says under which key it is found.
class BubbleView final : public Component, public IPoolableContent {
 public:
  std::string Id;

  void Fields(engine::Fields& f) override { f("Id", Id); }
  std::string Key() const override { return Id; }
};
COMPONENT(BubbleView)

struct TemplatePoolTest : testing::Test {
  TemplatePoolTest() { The<World>().ActiveScene().Add(Parent); }

  TestGame Game;
  Ref<SceneObject> Parent = New<SceneObject>("Parent");
  Ref<SceneObject> Tree = New<SceneObject>("Tree"), House = New<SceneObject>("House");
  // `Pool` is built from `Parent`, `Tree` and `House`, so these must be declared before it.
  Ref<TemplatePool<SceneObject>> Pool =
      New<TemplatePool<SceneObject>>(tsl::ordered_map<std::string, Ref<SceneObject>>{{"tree", Tree}, {"house", House}},
                                     &Parent->GetTransform(), false);
};

}  // namespace

TEST_F(TemplatePoolTest, HandsOutWhatWasGivenBack) {
  auto tree = Pool->Get("tree");
  EXPECT_EQ(tree->GetTransform().Parent(), &Parent->GetTransform());
  EXPECT_NE(Pool->Get("tree"), tree);

  // Renamed and moved away, so that the pool has both to put right.
  tree->SetName("Old oak");
  tree->GetTransform().SetParent(nullptr);
  Game.ExpectError("Old oak was given back to its pool twice");
  for (int i = 0; i < 2; ++i) Pool->Release(tree);
  EXPECT_FALSE(tree->IsActive());
  EXPECT_EQ(tree->GetTransform().Parent(), &Parent->GetTransform());

  EXPECT_EQ(Pool->Get("house")->Name(), "House");
  EXPECT_EQ(Pool->Get("tree"), tree);
  EXPECT_TRUE(tree->IsActive());
  EXPECT_EQ(tree->Name(), "Tree");
  // Had the second release stored it again, two holders would now share one copy.
  EXPECT_NE(Pool->Get("tree"), tree) << "though it was given back twice";
}

TEST_F(TemplatePoolTest, CopesWithWhatOthersDestroy) {
  auto tree = Pool->Get("tree"), house = Pool->Get("house");
  Pool->Release(tree);
  // A free copy dies behind the pool's back, and `Get` has to make another.
  tree->DestroyNow();
  EXPECT_TRUE(Pool->Get("tree"));

  // Moved out first, so that it outlives `Parent` and comes back to a pool whose parent is gone.
  house->GetTransform().SetParent(nullptr);
  Parent->DestroyNow();
  Pool->Release(house);
  EXPECT_FALSE(house->IsActive());
  EXPECT_EQ(Pool->Get("house"), house);
}

TEST_F(TemplatePoolTest, DestroysItsCopiesInTheEnd) {
  auto out = Pool->Get("tree"), released = Pool->Get("tree");
  Pool->Release(released);
  Pool->Dispose();
  Game.Frame();
  EXPECT_FALSE(out);
  EXPECT_FALSE(released);
}

TEST_F(TemplatePoolTest, TakesBackWhatWasOutWhenItWasDisposed) {
  auto tree = Pool->Get("tree");
  Pool->Dispose();

  // Giving back late is no error, but the copy isn't handed out again.
  Pool->Release(tree);

  EXPECT_NE(Pool->Get("tree"), tree) << "it is about to be destroyed";
}

TEST_F(TemplatePoolTest, RefusesWhatIsNotItsOwn) {
  EXPECT_THROW(Pool->Release(Parent), ArgumentError);
  EXPECT_THROW(Pool->Get("boat"), std::out_of_range);
  EXPECT_THROW(New<TemplatePool<SceneObject>>(Ref<SceneObject>(), nullptr, false), NullReference);
}

TEST_F(TemplatePoolTest, TakesTemplatesThatTellTheirKeys) {
  std::vector<Ref<BubbleView>> bubbles;
  for (auto& object : {Tree, House}) bubbles.push_back(object->AddComponent<BubbleView>());
  bubbles[0]->Id = "hello";
  bubbles[1]->Id = "bye";
  auto pool = New<TemplatePool<BubbleView>>(bubbles, nullptr, false);
  EXPECT_THAT(pool->AvailableKeys(), testing::ElementsAre("hello", "bye"));
  EXPECT_EQ(pool->Get("bye")->Owner().Name(), "House");

  // Now both say `hello`, which the pool refuses.
  bubbles[1]->Id = "hello";
  EXPECT_THROW(New<TemplatePool<BubbleView>>(bubbles, nullptr, false), ArgumentError);
  // `Tree` carries a `BubbleView`, but the scene object itself is no `IPoolableContent`.
  EXPECT_THROW(New<TemplatePool<SceneObject>>(std::vector{Tree}, nullptr, false), NullReference);
}

TEST_F(TemplatePoolTest, RubberPoolsTellTemplatesByTheirNames) {
  House->SetName("Tree");
  Tree->SetTag("first");
  House->SetTag("second");
  auto pool = New<RubberTemplatePool<SceneObject>>(&Parent->GetTransform(), false);
  pool->Get(Tree);
  // The name `Tree` is already bound to the first template, so `House` only serves to look it up.
  EXPECT_EQ(pool->Get(House)->Tag(), "first");
  Tree->DestroyNow();
  // The bound template tests false once destroyed, and `House` takes its place.
  EXPECT_EQ(pool->Get(House)->Tag(), "second");
  EXPECT_THROW(pool->Get(Tree), NullReference);
}

TEST_F(TemplatePoolTest, KeyedPoolsLoadEachTemplateOnce) {
  auto& files = The<PersistentData>();
  for (auto* key : {"lamp", "boat"}) {
    WriteFile(files.PathOf(fmt::format("templates/{}.json", key)), R"({"content.BubbleView": {"Id": "light"}})");
  }
  The<Assets>().AddFolder(files.Folder());
  auto pool = New<KeyedTemplatePool<BubbleView>>(&Parent->GetTransform(), false);
  // Both are asked for before the frame in which the template loads, yet they get copies of their
  // own.
  auto first = pool->Get("lamp"), second = pool->Get("lamp");
  Game.Frame();
  EXPECT_NE(first.Result(), second.Result());
  EXPECT_EQ(second.Result()->Id, "light");
  pool->Release(first.Result());
  EXPECT_EQ(pool->Get("lamp").Result(), first.Result()) << "without a wait";

  Game.ExpectError("castle");
  // A template that can't be loaded gives an empty result and a logged error, not an exception.
  auto missing = pool->Get("castle");
  Game.Frame();
  EXPECT_FALSE(missing.Result());

  auto late = pool->Get("boat");
  pool->Dispose();
  Game.Frame();
  EXPECT_FALSE(late.Result());
  EXPECT_FALSE(first.Result());
  // Unlike `TemplatePool`, this one refuses requests after its disposal.
  EXPECT_THROW(pool->Get("lamp").Result(), ObjectDisposed);
}

TEST_F(TemplatePoolTest, RemotePoolsAskForATemplateWhenNothingWasGivenBack) {
  std::vector<CompletionSource<Ref<SceneObject>>> loads;
  // Each call of `load` adds one source, which the test completes when it likes.
  auto load = [&](std::string) { return loads.emplace_back().GetTask(); };
  auto pool = New<RemoteTemplatePool>(load, &Parent->GetTransform());
  auto tree = pool->GetAsync("tree");
  loads[0].Complete(Tree);
  EXPECT_EQ(tree.Result()->GetTransform().Parent(), &Parent->GetTransform());
  pool->Release(tree.Result());
  EXPECT_EQ(pool->GetAsync("tree").Result(), tree.Result());

  auto late = pool->GetAsync("tree");
  pool->Dispose();
  // Index 1 shows that the reused copy above caused no load of its own.
  loads[1].Complete(Tree);
  EXPECT_FALSE(late.Result());
}

}  // namespace content
