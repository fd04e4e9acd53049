#pragma once

#include "engine/base/Log.h"
#include "game/content/TemplateContent.h"

namespace content {

// What all pools have in common. They hand out copies of templates and take them back, so that what comes and goes
// often is made only once. A template, told by its key, is a scene object or a component of one; so are its copies.
template <class T>
class BaseTemplatePool : public Object, public IDisposable {
 public:
  // Gives a copy back. It sleeps below the pool's parent until it is handed out again.
  void Release(const Ref<T>& instance) {
    if (!instance) return;
    auto& object = GetSceneObject(instance);
    auto found = _copies.find(instance->InstanceId());
    if (found == _copies.end()) throw ArgumentError(fmt::format("Can't find key of object {}", object.Name()));

    auto& copy = found.value();
    if (std::exchange(copy.IsOut, false)) {
      _released[copy.Key].push_back(instance);
    } else if (copy.Instance) {
      // Its next user may have it already.
      Log::Error("{} was given back to its pool twice", object.Name());
    }
    object.SetActive(false);
    if (_parent) {
      object.GetTransform().SetParent(_parent.Get(), _keep);
    } else if (_parent.Identity()) {
      Log::Warning("Can't set destroyed parent to released instance");
    }
  }

  void ReleaseAll() {
    // What goes to sleep may ask the pool for something else.
    std::vector<Ref<T>> out;
    for (auto& [id, copy] : _copies) {
      if (copy.IsOut) out.push_back(copy.Instance);
    }
    for (auto& instance : out) Release(instance);
  }

  // Destroys all copies, wherever they are. It still knows them, as their users may give them back after that.
  void Dispose() override {
    ReleaseAll();
    for (auto copy = _copies.begin(); copy != _copies.end(); ++copy) {
      if (auto instance = std::exchange(copy.value().Instance, nullptr)) GetSceneObject(instance).Destroy();
    }
    _released.clear();
  }

 protected:
  BaseTemplatePool(Transform* parent, bool worldPosStays)
      : _parent(parent), _keep(worldPosStays ? Transform::Keep::WorldPlace : Transform::Keep::LocalPlace) {}

  // One that was given back, or a new one, named like the template.
  Ref<T> GetOrCreateInstance(const std::string& key, const Ref<T>& original) {
    auto instance = TakeReleased(key);
    if (!instance) instance = CreateInstance(original);
    GetSceneObject(instance).SetName(GetSceneObject(original).Name());
    return AddInstance(instance, key);
  }

  // One that was given back; nothing when there is none.
  Ref<T> TakeReleased(const std::string& key) {
    auto& waiting = _released[key];
    Ref<T> instance;
    // Others may have destroyed some of them.
    while (!instance && !waiting.empty()) {
      instance = waiting.back();
      waiting.pop_back();
    }
    return instance;
  }

  Ref<T> CreateInstance(const Ref<T>& original) const { return Instantiate(original, _parent.Get(), _keep); }

  // Hands it out.
  Ref<T> AddInstance(const Ref<T>& instance, const std::string& key) {
    _copies[instance->InstanceId()] = {instance, key, true};
    GetSceneObject(instance).SetActive(true);
    return instance;
  }

 private:
  struct Copy {
    Ref<T> Instance;
    std::string Key;
    bool IsOut = false;
  };

  Ref<Transform> _parent;
  Transform::Keep _keep;
  tsl::ordered_map<int, Copy> _copies;
  std::unordered_map<std::string, std::vector<Ref<T>>> _released;
};

}  // namespace content
