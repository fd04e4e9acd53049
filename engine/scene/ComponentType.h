#pragma once

#include "engine/scene/Component.h"

namespace engine {

// What the scene knows of one kind of component.
struct ComponentType {
  const std::type_info* Info;
  Component* (*Make)();
  bool IsTransform;
  // Whether it works only in a `RectTransform`, which data then needn't mention.
  bool NeedsRectangle;
  // Frame hooks that the kind doesn't override cost nothing.
  bool HasFixedUpdate, HasUpdate, HasLateUpdate;

  // The kinds that data can name; a line `COMPONENT(...)` adds one (see engine/scene/Register.h). A name is the C++
  // name with dots, without `engine`: "Image", "ui.quor.PopupView". Both answer nothing for what is unknown.
  static const ComponentType* Find(std::string_view name);
  static const ComponentType* Find(const std::type_info& info);
  static void Add(const ComponentType& type);
  static std::vector<std::string_view> Names();
};

template <class T>
concept NeedsRectangle = requires { T::NeedsRectangle; };

template <class T>
inline constexpr ComponentType ComponentTypeOf = {
    .Info = &typeid(T),
    .Make = []() -> Component* { return new T; },
    .IsTransform = std::is_base_of_v<Transform, T>,
    .NeedsRectangle = NeedsRectangle<T>,
    .HasFixedUpdate = !std::is_same_v<decltype(&T::OnFixedUpdate), decltype(&Component::OnFixedUpdate)>,
    .HasUpdate = !std::is_same_v<decltype(&T::OnUpdate), decltype(&Component::OnUpdate)>,
    .HasLateUpdate = !std::is_same_v<decltype(&T::OnLateUpdate), decltype(&Component::OnLateUpdate)>,
};

}  // namespace engine
