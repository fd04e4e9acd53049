#pragma once

#include "engine/scene/SceneObject.h"

namespace minigames::frame {

// The templates of a game's levels; the place in the list is the level's id.
struct LevelsTemplates final : Object {
  void Fields(engine::Fields& f) { f("LevelNames", LevelNames); }

  // Nothing for a level that isn't listed, or has no template.
  Ref<SceneObject> GetLevel(int id) const;
  Ref<SceneObject> GetLevel(const std::string& name) const;
  // -1 for a name that isn't listed.
  int GetID(std::string_view name) const;

  std::vector<std::string> LevelNames;
};

// Shows one level at a time in the scene of a game, each of which is a template. Whoever asks before that scene is
// there is heard as soon as it is. A level without a template leaves the one that is shown.
class TemplateSceneManger final : public Component {
 public:
  static void LoadScene(int id);
  static void LoadScene(std::string name);
  // The level anew, or the one that is shown.
  static void RestartScene(int id = -1);
  // The whole scene anew, and then its level.
  static void RestartActiveScene();

  // Empty while no level is shown.
  static Ref<SceneObject> CurrentScene();
  static int CurrentId();

  void Fields(engine::Fields& f) override { f("LevelsTemplates", LevelsTemplates); }
  void OnAwake() override;

  Ref<frame::LevelsTemplates> LevelsTemplates;

 private:
  void Show(int id, const Ref<SceneObject>& level);

  Ref<SceneObject> _currentScene;
  int _currentId = 0;
};

}  // namespace minigames::frame
