#pragma once

#include "engine/base/Disposable.h"
#include "engine/base/Failure.h"
#include "engine/base/Log.h"
#include "engine/scene/Instantiate.h"

namespace core {

// What all pools have in common. They hand out copies of templates and take them back, so that what comes and goes
// often is made only once. A template, told by its key, is a scene object or a component of one; so are its copies.
template <class T>
class BaseTemplatePool : public Object, public IDisposable {
 public:
  // Gives a copy back. It sleeps below the pool's parent until it is handed out again.
  void Release(const Ref<T>& instance) {
    if (!instance) return;
    auto& object = instance->GetTransform().Owner();
    auto found = _copies.find(instance->InstanceId());
    if (found == _copies.end()) throw ArgumentError(fmt::format("Can't find key of object {}", object.Name()));

    auto& copy = found.value();
    if (std::exchange(copy.IsOut, false)) _released[copy.Key].push_back(instance);
    object.SetActive(false);
    if (_parent) {
      object.GetTransform().SetParent(_parent.Get(), _keep);
    } else if (_parent.Identity()) {
      Log::Warning("Can't set destroyed parent to released instance");
    }
  }

  void ReleaseAll() {
    for (auto& [id, copy] : _copies) {
      if (copy.IsOut) Release(copy.Instance);
    }
  }

  // Destroys all copies, wherever they are.
  void Dispose() override {
    ReleaseAll();
    for (auto& [id, copy] : std::exchange(_copies, {})) {
      if (copy.Instance) copy.Instance->GetTransform().Owner().Destroy();
    }
    _released.clear();
  }

 protected:
  explicit BaseTemplatePool(Transform* parent, bool worldPosStays)
      : _parent(parent), _keep(worldPosStays ? Transform::Keep::WorldPlace : Transform::Keep::LocalPlace) {}

  // One that was given back, or a new one.
  Ref<T> GetOrCreateInstance(const std::string& key, const Ref<T>& original) {
    auto instance = TakeReleased(key);
    if (!instance) instance = Instantiate(original, _parent.Get(), _keep);
    _copies[instance->InstanceId()] = {instance, key, true};
    auto& object = instance->GetTransform().Owner();
    object.SetName(original->GetTransform().Owner().Name());
    object.SetActive(true);
    return instance;
  }

 private:
  struct Copy {
    Ref<T> Instance;
    std::string Key;
    bool IsOut = false;
  };

  // Others may have destroyed some of them.
  Ref<T> TakeReleased(const std::string& key) {
    auto& waiting = _released[key];
    Ref<T> instance;
    while (!instance && !waiting.empty()) {
      instance = waiting.back();
      waiting.pop_back();
    }
    return instance;
  }

  Ref<Transform> _parent;
  Transform::Keep _keep;
  tsl::ordered_map<int, Copy> _copies;
  std::unordered_map<std::string, std::vector<Ref<T>>> _released;
};

// A pool of templates that are known from the beginning: several with a key each, or a single one without.
template <class T>
class TemplatePool final : public BaseTemplatePool<T> {
 public:
  TemplatePool(std::map<std::string, Ref<T>> templates, Transform* parent, bool worldPosStays)
      : BaseTemplatePool<T>(parent, worldPosStays), _templates(std::move(templates)) {
    auto isMissing = [](auto& entry) { return !entry.second; };
    if (_templates.empty() || std::ranges::any_of(_templates, isMissing)) {
      throw NullReference("Invalid template collection");
    }
  }
  TemplatePool(Ref<T> original, Transform* parent, bool worldPosStays)
      : TemplatePool(std::map<std::string, Ref<T>>{{"", std::move(original)}}, parent, worldPosStays) {}

  Ref<T> Get(const std::string& key = "") { return this->GetOrCreateInstance(key, _templates.at(key)); }

 private:
  std::map<std::string, Ref<T>> _templates;
};

}  // namespace core
