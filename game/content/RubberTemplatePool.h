#pragma once

#include "game/content/BaseTemplatePool.h"

namespace content {

// A pool that takes any template. It tells them apart by their names: of several with the same one, the first counts
// while it exists.
template <class T>
class RubberTemplatePool final : public BaseTemplatePool<T> {
 public:
  RubberTemplatePool(Transform* parent, bool worldPosStays) : BaseTemplatePool<T>(parent, worldPosStays) {}

  Ref<T> Get(const Ref<T>& original) {
    if (!original) throw NullReference("The template is absent");
    const std::string& name = GetSceneObject(original).Name();
    auto& known = _templates[name];
    if (!known) known = original;
    return this->GetOrCreateInstance(name, known);
  }

 private:
  std::unordered_map<std::string, Ref<T>> _templates;
};

}  // namespace content
