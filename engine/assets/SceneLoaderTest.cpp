/*
 * Checks the order of events when scenes change, by means of a diary in which the scenes and the
 * component in them leave their entries. The fixture writes two scenes as JSON into the folder for
 * persistent data and makes that a folder of assets. As a loading takes effect at the end of a
 * frame, the tests let the game run before they look at the result.
 */
#include "engine/assets/SceneLoader.h"

#include "engine/assets/Assets.h"
#include "engine/files/File.h"
#include "engine/files/PersistentData.h"
#include "engine/scene/Register.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"

namespace engine {

namespace {

std::string diary;

class Town : public Component {
 public:
  void OnEnable() override { diary += fmt::format("{} on; ", Owner().Name()); }
  void OnDestroy() override { diary += fmt::format("{} ends; ", Owner().Name()); }
};
COMPONENT(Town)

struct SceneLoaderTest : testing::Test {
  SceneLoaderTest() {
    diary.clear();
    The<Assets>().AddFolder(The<PersistentData>().Folder());
    AddScene("Old");
    AddScene("Games/New");
    AddTo(Game, Loader.Loaded().Subscribe([](auto& scene) { diary += fmt::format("{} loaded; ", scene->Name()); }));
    AddTo(Game, Loader.Unloaded().Subscribe([](auto& scene) { diary += fmt::format("{} unloaded; ", scene->Name()); }));
  }

  void AddScene(std::string_view path) {
    // To fmt a doubled brace is a single one: "Old" gives {"children": [{"name": "Town of Old",
    // "Town": {}}]}.
    std::string data = fmt::format(R"({{"children": [{{"name": "Town of {}", "Town": {{}}}}]}})", path);
    WriteFile(The<PersistentData>().PathOf(fmt::format("scenes/{}.json", path)), data);
  }

  // Leaves the scene in place with an empty diary, so that a test sees only what comes after.
  void GoTo(std::string_view path) {
    Loader.Load(path);
    Game.Frame();
    diary.clear();
  }

  TestGame Game;
  SceneLoader& Loader = The<SceneLoader>();
};

}  // namespace

TEST_F(SceneLoaderTest, TheNewSceneComesAfterTheOldOneAtTheEndOfTheFrame) {
  GoTo("Old");

  auto task = Loader.Load("Games/New");
  EXPECT_EQ(diary, "") << "the old scene lives on until the frame ends";
  Game.Frame();

  // The scene is called `New`, after the last part of its path.
  EXPECT_EQ(diary, "Town of Old ends; Old unloaded; Town of Games/New on; New loaded; ");
  ASSERT_TRUE(task.IsDone());
  EXPECT_EQ(task.Result().Get(), &The<World>().ActiveScene());
  EXPECT_EQ(The<World>().Scenes().size(), 1);
}

TEST_F(SceneLoaderTest, AnAddedSceneLeavesTheOthersAlone) {
  GoTo("Old");

  Loader.Load("Games/New", SceneMode::Added);
  Game.Frame();

  EXPECT_EQ(diary, "Town of Games/New on; New loaded; ");
  EXPECT_EQ(The<World>().ActiveScene().Name(), "Old");
}

TEST_F(SceneLoaderTest, WhatIsKeptSurvives) {
  GoTo("Old");
  auto town = The<World>().Find<Town>();
  // Takes the town out of `Old`, so the diary has no "Town of Old ends" although that scene is
  // unloaded.
  The<World>().KeptScene().Add(&town->Owner());

  Loader.Load("Games/New");
  Game.Frame();

  EXPECT_TRUE(town);
  EXPECT_EQ(diary, "Old unloaded; Town of Games/New on; New loaded; ");
}

TEST_F(SceneLoaderTest, APreparedSceneWaitsUntilItIsActivated) {
  auto loading = Loader.Prepare("Games/New");
  Game.Run(1);
  // There is nothing to download and the objects are ready, but without `Activate` it stays here.
  EXPECT_EQ(loading->Progress(), 0.9f);
  EXPECT_EQ(diary, "");

  loading->Activate();
  Game.Frame();
  EXPECT_EQ(loading->Progress(), 1);
  // `Empty` is the scene that the world of the test begins with.
  EXPECT_EQ(diary, "Empty unloaded; Town of Games/New on; New loaded; ");
}

TEST_F(SceneLoaderTest, LoadingsEndInTheOrderInWhichTheyWereAskedFor) {
  Loader.Load("Old");
  Loader.Load("Games/New");
  Game.Frame();

  // One frame is enough for both: the first becomes a complete scene and is then replaced by the
  // second.
  EXPECT_EQ(diary,
            "Empty unloaded; Town of Old on; Old loaded; "
            "Town of Old ends; Old unloaded; Town of Games/New on; New loaded; ");
}

TEST_F(SceneLoaderTest, AnUnknownSceneFailsAndChangesNothing) {
  GoTo("Old");

  auto task = Loader.Load("Nowhere");
  Game.Frame();

  EXPECT_THROW(task.Result(), MissingAsset);
  EXPECT_EQ(The<World>().ActiveScene().Name(), "Old");
}

}  // namespace engine
