#pragma once

#include "engine/base/Failure.h"
#include "engine/base/Log.h"
#include "engine/base/WeakRef.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"

namespace core {

// Where the one component of a type is remembered, in each running game anew. Its scene keeps it.
template <class T>
struct SingletonSlot : Module {
  WeakRef<T> Instance;
};

// The base of a component of which there is one: the one in the scene, or one that is made when it is first needed.
template <class T>
class Singleton : public Component {
 public:
  // Empty while there is neither one nor a scene to put it into.
  static Ref<T> Instance() {
    WeakRef<T>& instance = The<SingletonSlot<T>>().Instance;
    if (instance) return instance.Lock();

    auto& world = The<World>();
    auto all = world.template FindAll<T>();
    if (all.size() > 1) Log::Error("There is more than one {} in the scene.", ShortTypeName(typeid(T)));
    if (!all.empty()) {
      instance = all.front();
      return all.front();
    }

    auto isActive = [&](const Ref<Scene>& scene) { return &*scene == &world.ActiveScene(); };
    if (std::ranges::none_of(world.Scenes(), isActive)) return {};
    auto object = New<SceneObject>(ShortTypeName(typeid(T)));
    Ref<T> made = object->template AddComponent<T>();
    instance = made;
    world.ActiveScene().Add(object);
    return made;
  }
};

// The base of a component of which there is one: the first to wake. Any other takes its whole object with it.
template <class T>
class SingletonPersistent : public Component {
 public:
  static Ref<T> Instance() { return The<SingletonSlot<T>>().Instance.Lock(); }

  void Fields(engine::Fields& f) override { f("DontDestroyOnLoad", _dontDestroyOnLoad); }

  void OnAwake() override {
    WeakRef<T>& instance = The<SingletonSlot<T>>().Instance;
    if (instance) return Owner().Destroy();
    instance = static_cast<T*>(this);
    if (_dontDestroyOnLoad) The<World>().KeptScene().Add(&Owner());
  }

 protected:
  bool _dontDestroyOnLoad = false;
};

}  // namespace core
