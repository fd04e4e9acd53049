/*
 * Checks the order of steps in a change of scenes by means of one string. The stage is factory and
 * loader at once, and it and its scenes append a mark for each thing the hub has them do: `+` for
 * a load, `-` for a disposal. The tests let the game run and compare the string, for reloads,
 * failing scenes and a hub disposed midway.
 */
#include "game/app/scenes/SceneHubLogic.h"

#include "engine/test/TestGame.h"
#include "game/app/scenes/SceneContext.h"

namespace app {

namespace {

// Plays factory, loader and scenes, and writes down what the hub does with them.
struct Backstage final : Object, ISceneFactory, ILoaderScreen {
  struct Scenery final : Object, IScene {
    Scenery(Backstage& stage, std::string_view name) : Stage(stage), Name(name) {}

    Task<OperationResult> LoadAsync() override {
      Stage.Story += "+" + Name + " ";
      co_await DelayFrames(1);
      if (Name == "Broken") throw Failure("broken");
      co_return OperationResult::Success();
    }
    Ref<ISceneContext> WayOut() const override { return New<SceneContext>("Home"); }
    void Dispose() override {
      Stage.Story += "-" + Name + " ";
      // The mark is written by now, so the story shows the attempt although it fails.
      if (Name == "Clingy") throw Failure("clings");
    }

    Backstage& Stage;
    std::string Name;
  };

  Ref<IScene> Get(const ISceneContext& context) override { return New<Scenery>(*this, context.SceneName()); }
  Task<> ShowLoader() override {
    Story += "show ";
    co_await DelayFrames(1);
  }
  void HideLoader() override { Story += "hide"; }

  std::string Story;
};

struct SceneHubLogicTest : testing::Test {
  std::string Load(std::string_view name, bool reload) {
    Loading = Hub->LoadSceneAsync(New<SceneContext>(name), reload);
    // Has to cover the one-frame waits of loader and scenes and the hub's frames after `hide`, or
    // there is no result to read yet.
    Game.Run(0.2f);
    // Emptied, so that each story holds the steps of a single load.
    return std::exchange(Stage->Story, "");
  }

  Ref<Backstage> Stage = New<Backstage>();
  TestGame Game;
  Ref<SceneHubLogic> Hub = New<SceneHubLogic>({.SceneFactory = Stage, .Loader = Stage});
  Task<SceneResult> Loading;
};

}  // namespace

TEST_F(SceneHubLogicTest, OnlyAReloadGoesByWayOfTheEmptyScene) {
  EXPECT_EQ(Load("Town", true), "show +Empty -Empty +Town hide");
  EXPECT_EQ(Load("Race", false), "show -Town +Race hide");
  EXPECT_TRUE(Loading.Result().IsSuccess);
}

TEST_F(SceneHubLogicTest, AFailedSceneIsDisposedAndTheLoaderStays) {
  // Both come from the second load: "clings" as it disposes the old scene, "broken" as the new one
  // loads.
  Game.ExpectError("broken");
  Game.ExpectError("clings");
  Load("Clingy", false);
  // Clingy's failure doesn't keep Broken from loading, and no `hide` follows the failed load.
  EXPECT_EQ(Load("Broken", false), "show -Clingy +Broken -Broken ");
  EXPECT_EQ(Loading.Result().ErrName, "LoadScene");
  EXPECT_EQ(Loading.Result().WayOut->SceneName(), "Home");
}

TEST_F(SceneHubLogicTest, ADisposedHubLoadsNothingMore) {
  Game.ExpectError("ObjectWasDisposed");
  // The frames that pass before the disposal decide where it strikes: at 0 the loader is being
  // shown, at 1 the empty scene loads, at 2 the town does. A scene that has begun is still
  // disposed, but no further one is made.
  for (auto [frames, story] :
       {std::pair{0, "show "}, {1, "show +Empty -Empty "}, {2, "show +Empty -Empty +Town -Town "}}) {
    Hub = New<SceneHubLogic>({.SceneFactory = Stage, .Loader = Stage});
    Loading = Hub->LoadSceneAsync(New<SceneContext>("Town"), true);
    for (int i = 0; i < frames; ++i) Game.Frame();
    Hub->Dispose();
    Game.Run(0.2f);
    EXPECT_EQ(std::exchange(Stage->Story, ""), story);
    EXPECT_EQ(Loading.Result().ErrName, "ObjectWasDisposed");
  }
}

}  // namespace app
