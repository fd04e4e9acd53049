#include "game/unused/minigames/TemplateSceneManger.h"

#include "engine/scene/Instantiate.h"
#include "engine/test/TestGame.h"

namespace minigames::frame {

namespace {

void AddManager() {
  auto object = New<SceneObject>("Manager");
  auto manager = object->AddComponent<TemplateSceneManger>();
  manager->LevelsTemplates = New<LevelsTemplates>();
  manager->LevelsTemplates->LevelNames = {"ui/Dot", "no/such/level", "ui/Spinner"};
  PutIntoScene(object);
}

}  // namespace

TEST(TemplateSceneManger, ShowsWhatWasAskedForBeforeItsSceneWasThere) {
  TestGame game;
  TemplateSceneManger::LoadScene(0);
  TemplateSceneManger::LoadScene("ui/Spinner");
  EXPECT_FALSE(TemplateSceneManger::CurrentScene());

  AddManager();
  game.Frame();
  EXPECT_EQ(TemplateSceneManger::CurrentId(), 2);
  auto shown = TemplateSceneManger::CurrentScene();
  TemplateSceneManger::RestartScene();
  game.Frame();
  EXPECT_FALSE(shown) << "There is one level at a time";
  EXPECT_EQ(TemplateSceneManger::CurrentId(), 2);
}

TEST(TemplateSceneManger, KeepsTheLevelWhenAnotherHasNoTemplate) {
  TestGame game;
  AddManager();
  TemplateSceneManger::LoadScene(0);
  game.ExpectError("failed to load");
  TemplateSceneManger::LoadScene(1);
  TemplateSceneManger::LoadScene(-1);
  game.Frame();
  EXPECT_TRUE(TemplateSceneManger::CurrentScene());
  EXPECT_EQ(TemplateSceneManger::CurrentId(), 0);
}

}  // namespace minigames::frame
