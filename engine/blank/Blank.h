#pragma once

#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "engine/scene/Instantiate.h"

namespace engine {

// Makes a working view that nobody has designed yet. Each of its references gets a fresh object with the right
// component; they are stacked from top to bottom, and what can be clicked shows its name. The view goes below the
// parent. Without one it gets a canvas of its own or, when nothing in it is for a canvas, the top of the active scene.
Ref<Component> MakeBlank(const ComponentType& type, Transform* parent = nullptr);

template <class T>
Ref<T> Blank(Transform* parent = nullptr) {
  return static_cast<T*>(MakeBlank(ComponentTypeOf<T>, parent).Get());
}

// How the warning begins that tells of a blank view in the place of a template.
constexpr std::string_view BlankViewWarning = "A blank view stands in for the template";

// A copy of a template, or a blank view as long as there is no template with this key.
template <class T>
Ref<T> InstantiateOrBlank(std::string_view key, Transform* parent = nullptr) {
  auto original = The<Assets>().Find<T>(key);
  if (original) return Instantiate(original, parent);
  Log::Warning("{} '{}'", BlankViewWarning, key);
  return Blank<T>(parent);
}

}  // namespace engine
