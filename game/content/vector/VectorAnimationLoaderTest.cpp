/*
 * Runs the animation loaders against a fake server that answers with a small animation. One test
 * goes through the component and its widget, the others use the file loader directly to check
 * cache ids, the kept file and the recovery from a broken one.
 */
#include "game/content/vector/VectorAnimationLoader.h"

#include "engine/scene/SceneObject.h"
#include "engine/test/FakeTransport.h"
#include "engine/test/TestAnimation.h"
#include "engine/test/TestGame.h"
#include "engine/vector/VectorAnimationWidget.h"
#include "game/content/vector/VectorAnimationFileLoader.h"

namespace content {

namespace {

const std::string BirdUrl = "https://content.test/animations/bird.json";

struct VectorAnimationLoaderTest : testing::Test {
  VectorAnimationLoaderTest() { Servers->Answer("bird.json", std::string(TwoColorAnimation)); }

  Ref<VectorAnimationWidget> WidgetThatLoads(std::string path) {
    auto widget = Game.Blank<VectorAnimationWidget>();
    auto loader = widget->Owner().AddComponent<VectorAnimationLoader>();
    // The fields can still be set after the component is added, because OnStart reads them later,
    // when the game runs a frame.
    loader->Path = std::move(path);
    loader->LoadOnStart = true;
    return widget;
  }

  TestGame Game;
  Ref<FakeTransport> Servers = New<FakeTransport>();
};

}  // namespace

TEST_F(VectorAnimationLoaderTest, LoadsOnStartUnlessThereIsNoPathOrNoWidgetAnyMore) {
  auto empty = WidgetThatLoads(""), gone = WidgetThatLoads(BirdUrl), widget = WidgetThatLoads(BirdUrl);
  // One frame lets OnStart begin the loads, so that the owner is destroyed after its load was
  // asked for, not before.
  Game.Frame();
  gone->Owner().Destroy();

  Game.Run(0.2f);

  EXPECT_TRUE(widget->IsLoaded());
  EXPECT_FALSE(empty->IsLoaded());
}

TEST_F(VectorAnimationLoaderTest, ALoadKeepsTheCacheIdThatItBeganWith) {
  auto loader = New<VectorAnimationFileLoader>();

  auto first = loader->SetCacheId(1).Load(BirdUrl);
  // Changes the id while the first load is still unanswered. The second load then sets none itself
  // and so gets 2.
  loader->SetCacheId(2);
  Game.Run(0.2f);
  auto second = loader->Load(BirdUrl);
  Game.Run(0.2f);

  EXPECT_EQ(first.Result()->CacheId(), 1);
  EXPECT_EQ(second.Result()->CacheId(), 2);
  // The second load reuses the kept file but makes a new animation from it, which is how one
  // download can yield two cache ids.
  EXPECT_EQ(Servers->Count(), 1);
}

TEST_F(VectorAnimationLoaderTest, ABrokenFileFailsAndIsFetchedAgainOnceItIsRepaired) {
  auto loader = New<VectorAnimationFileLoader>();
  Servers->Answer("bird.json", "<html>Back soon</html>");
  auto broken = loader->Load(BirdUrl);
  Game.Run(0.2f);
  EXPECT_THROW(broken.Result(), VectorAnimationError);
  // Were the broken file kept, the next load would read it again instead of asking the server.
  EXPECT_FALSE(std::filesystem::exists(loader->GetPersistentPath(BirdUrl)));

  Servers->Answer("bird.json", std::string(TwoColorAnimation));
  auto repaired = loader->Load(BirdUrl);
  Game.Run(0.2f);

  EXPECT_EQ(repaired.Result()->FrameCount(), 20);
}

}  // namespace content
