#pragma once

#include "engine/base/Runtime.h"
#include "engine/scene/SceneObject.h"

namespace engine {

class Scene;

// All that is in the game's scenes: starts what is new, ends what was destroyed, finds what is asked for.
class World final : public Module {
 public:
  World();
  ~World() override;

  // What is in the scenes ends while everything that it may need is still there.
  void OnGameEnds() override;

  const std::vector<Ref<Scene>>& Scenes() const { return _scenes; }
  Ref<Scene> AddScene(std::string path);
  void RemoveScene(const Ref<Scene>& scene);

  // Where new objects go that name no parent.
  Scene& ActiveScene() const;
  void SetActiveScene(const Ref<Scene>& scene);

  // Holds what survives a change of scenes.
  Scene& KeptScene() const;

  enum class Including { Active, Inactive };

  // Everything of a type, which may be an interface, in a stable order.
  template <class T>
  std::vector<Ref<T>> FindAll(Including including = Including::Active) const {
    std::vector<Ref<T>> found;
    Visit(including, [&](Component& component) {
      if (auto* match = dynamic_cast<T*>(&component)) found.push_back(Ref<T>(match));
      return true;
    });
    return found;
  }

  template <class T>
  Ref<T> Find(Including including = Including::Active) const {
    Ref<T> found;
    Visit(including, [&](Component& component) {
      if (auto* match = dynamic_cast<T*>(&component)) found = Ref<T>(match);
      return !found;
    });
    return found;
  }

  // The first active object with this tag or name.
  Ref<SceneObject> FindTagged(std::string_view tag) const;
  Ref<SceneObject> FindNamed(std::string_view name) const;

 private:
  friend class Component;
  friend class SceneObject;

  void VisitObjects(Including including, const std::function<bool(SceneObject&)>& visitor) const;
  void Visit(Including including, const std::function<bool(Component&)>& visitor) const;
  Ref<SceneObject> FindObject(const std::function<bool(const SceneObject&)>& matches) const;
  void StartNewComponents();
  void EndTheDestroyed();
  void KeepUntilFrameEnds(std::vector<Ref<SceneObject>> dead);

  Ref<Scene> _kept;
  std::vector<Ref<Scene>> _scenes;
  Ref<Scene> _active;
  std::vector<Ref<Component>> _starting;
  std::vector<Ref<Component>> _endingComponents;
  std::vector<Ref<SceneObject>> _endingObjects;
  std::vector<Ref<SceneObject>> _dead;
};

}  // namespace engine
