#include "game/unused/minigames/TemplateSceneManger.h"

#include "engine/assets/Assets.h"
#include "engine/assets/SceneLoader.h"
#include "engine/base/Log.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"

namespace minigames::frame {

RECORD(LevelsTemplates)
COMPONENT(TemplateSceneManger)

namespace {

// The one manager of the scene, and what is asked of the next one. A restart of the scene comes last.
struct CurrentManager final : Module {
  Ref<TemplateSceneManger> Instance;
  std::vector<std::function<void()>> OnInitialized, OnRestartScene;
};

}  // namespace

Ref<SceneObject> LevelsTemplates::GetLevel(int id) const {
  return id >= 0 && id < std::ssize(LevelNames) ? GetLevel(LevelNames[id]) : nullptr;
}

Ref<SceneObject> LevelsTemplates::GetLevel(const std::string& name) const {
  auto level = The<Assets>().Find<SceneObject>(name);
  if (!level) Log::Error("{} failed to load", name);
  return level;
}

int LevelsTemplates::GetID(std::string_view name) const {
  auto found = std::ranges::find(LevelNames, name);
  return found == LevelNames.end() ? -1 : int(found - LevelNames.begin());
}

void TemplateSceneManger::OnAwake() {
  auto& current = The<CurrentManager>();
  if (auto former = std::exchange(current.Instance, this)) former->Destroy();
  for (auto requests : {&current.OnInitialized, &current.OnRestartScene}) {
    for (auto& request : std::exchange(*requests, {})) request();
  }
}

void TemplateSceneManger::LoadScene(int id) {
  auto manager = The<CurrentManager>().Instance;
  if (!manager) return The<CurrentManager>().OnInitialized.push_back([id] { LoadScene(id); });
  manager->Show(id, manager->LevelsTemplates->GetLevel(id));
}

void TemplateSceneManger::LoadScene(std::string name) {
  auto manager = The<CurrentManager>().Instance;
  if (!manager) return The<CurrentManager>().OnInitialized.push_back([name] { LoadScene(name); });
  manager->Show(manager->LevelsTemplates->GetID(name), manager->LevelsTemplates->GetLevel(name));
}

void TemplateSceneManger::RestartScene(int id) { LoadScene(id == -1 ? CurrentId() : id); }

void TemplateSceneManger::RestartActiveScene() {
  The<CurrentManager>().OnRestartScene.push_back([id = CurrentId()] { LoadScene(id); });
  The<SceneLoader>().Load(The<World>().ActiveScene().Path());
}

Ref<SceneObject> TemplateSceneManger::CurrentScene() {
  auto manager = The<CurrentManager>().Instance;
  return manager ? manager->_currentScene : nullptr;
}

int TemplateSceneManger::CurrentId() {
  auto manager = The<CurrentManager>().Instance;
  return manager ? manager->_currentId : 0;
}

void TemplateSceneManger::Show(int id, const Ref<SceneObject>& level) {
  if (!level) return;
  if (_currentScene) _currentScene->Destroy();
  _currentScene = Instantiate(level);
  _currentId = id;
}

}  // namespace minigames::frame
