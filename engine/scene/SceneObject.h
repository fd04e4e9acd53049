#pragma once

#include "engine/base/Ref.h"
#include "engine/scene/ComponentType.h"

namespace engine {

class Scene;
class Transform;

// A thing in a scene: a name, a place among the others, and the components that make it what it is.
//
// A new object belongs to nothing and sleeps, like the templates that it may be a copy of. It comes to life when it is
// put below an object of a scene (`GetTransform().SetParent`) or at the top of one (`Scene::Add`).
class SceneObject final : public Object {
 public:
  explicit SceneObject(std::string name = "Object");
  // With a place of another kind, such as a `RectTransform`.
  SceneObject(std::string name, Ref<Transform> transform);
  SceneObject(std::string name, const ComponentType& transform);
  ~SceneObject() override;

  const std::string& Name() const { return _name; }
  void SetName(std::string name) { _name = std::move(name); }

  const std::string& Tag() const { return _tag; }
  void SetTag(std::string tag) { _tag = std::move(tag); }

  // From 0 to 31; see `Layers`. Children don't follow.
  int Layer() const { return _layer; }
  void SetLayer(int layer) { _layer = layer; }

  // Its own wish to be active; `IsActiveInScene` tells whether everything above it agrees.
  bool IsActive() const { return _isActive; }
  void SetActive(bool active);
  bool IsActiveInScene() const { return _isActiveInScene; }

  Transform& GetTransform() const { return *_transform; }
  // The scene that it is in, or nothing.
  Scene* GetScene() const;

  template <class T>
  Ref<T> AddComponent() {
    return static_cast<T*>(AddComponent(ComponentTypeOf<T>).Get());
  }

  Ref<Component> AddComponent(const ComponentType& type);

  // The first component of this type, which may be an interface; empty when there is none.
  template <class T>
  Ref<T> GetComponent() const {
    for (auto& component : _components) {
      if (auto* match = dynamic_cast<T*>(component.Get())) return Ref<T>(match);
    }
    return {};
  }

  template <class T>
  Ref<T> GetOrAddComponent() {
    auto component = GetComponent<T>();
    return component ? component : AddComponent<T>();
  }

  // The object itself or its first component that a reference of this kind can refer to; nothing when there is none.
  Object* FindPart(const Target& target);

  // In the order in which they were added; the transform comes first.
  const std::vector<Ref<Component>>& Components() const { return _components; }

  // It stays until the end of the frame, so that what takes its place can be made first.
  void Destroy();
  // At once, for what was never in a scene.
  void DestroyNow();

  // Whether anyone but its owner refers to it or to a part of it. What the parts refer to among themselves doesn't
  // count. For templates, which sleep.
  bool IsInUse();

  int InstanceId() const { return _instanceId; }

 private:
  friend class Component;
  friend class ObjectCopier;
  friend class Scene;
  friend class Transform;
  friend class World;

  void Attach(const Ref<Component>& component);
  void Remove(Component& component);
  // Brings subtrees in line with whether they are part of a scene and active there: all of them wake before any is
  // enabled.
  static void RefreshActivity(const std::vector<Ref<SceneObject>>& subtrees);
  void RefreshActivity() { RefreshActivity({this}); }
  void ChangeActivity(bool isActive, std::vector<Ref<Component>>& changed);
  bool ShouldBeActive() const;
  void CollectSubtree(std::vector<Ref<SceneObject>>& objects);

  std::string _name;
  std::string _tag;
  int _layer = 0;
  int _instanceId;
  bool _isActive = true;
  bool _isActiveInScene = false;
  Transform* _transform;
  Scene* _rootOf = nullptr;
  std::vector<Ref<Component>> _components;
};

}  // namespace engine
