#include "game/core/content/TemplatePool.h"

#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"

namespace core {

namespace {

struct TemplatePoolTest : testing::Test {
  TemplatePoolTest() { The<World>().ActiveScene().Add(Parent); }

  TestGame Game;
  Ref<SceneObject> Parent = New<SceneObject>("Parent");
  Ref<SceneObject> Tree = New<SceneObject>("Tree"), House = New<SceneObject>("House");
  Ref<TemplatePool<SceneObject>> Pool = New<TemplatePool<SceneObject>>(
      std::map<std::string, Ref<SceneObject>>{{"tree", Tree}, {"house", House}}, &Parent->GetTransform(), false);
};

}  // namespace

TEST_F(TemplatePoolTest, HandsOutWhatWasGivenBack) {
  auto tree = Pool->Get("tree");
  EXPECT_EQ(tree->GetTransform().Parent(), &Parent->GetTransform());
  EXPECT_NE(Pool->Get("tree"), tree);

  tree->SetName("Old oak");
  tree->GetTransform().SetParent(nullptr);
  for (int i = 0; i < 2; ++i) Pool->Release(tree);
  EXPECT_FALSE(tree->IsActive());
  EXPECT_EQ(tree->GetTransform().Parent(), &Parent->GetTransform());

  EXPECT_EQ(Pool->Get("house")->Name(), "House");
  EXPECT_EQ(Pool->Get("tree"), tree);
  EXPECT_TRUE(tree->IsActive());
  EXPECT_EQ(tree->Name(), "Tree");
  EXPECT_NE(Pool->Get("tree"), tree) << "though it was given back twice";
}

TEST_F(TemplatePoolTest, CopesWithWhatOthersDestroy) {
  auto tree = Pool->Get("tree"), house = Pool->Get("house");
  Pool->Release(tree);
  tree->DestroyNow();
  Pool->Release(tree);
  EXPECT_TRUE(Pool->Get("tree"));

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

TEST_F(TemplatePoolTest, RefusesWhatIsNotItsOwn) {
  EXPECT_THROW(Pool->Release(Parent), ArgumentError);
  EXPECT_THROW(Pool->Get("boat"), std::out_of_range);
  EXPECT_THROW(New<TemplatePool<SceneObject>>(Ref<SceneObject>(), nullptr, false), NullReference);
}

}  // namespace core
