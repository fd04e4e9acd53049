#pragma once

#include "engine/scene/ComponentType.h"
#include "engine/scene/FieldGuide.h"

// Makes a type known to data. One of these lines stands in the type's .cpp file, in its namespace:
//
//     COMPONENT(FountainView)       for components, and for bases and interfaces of them that a `Ref` refers to
//     RECORD(MapItem)               for records that a `Ref` refers to; by key they come from files below `assets/`
//     ASSET(Texture, LoadTexture)   for all else that has a key; the function answers nothing for unknown ones
#define COMPONENT(Type) ENGINE_REGISTER(__COUNTER__, Component<Type>)
#define RECORD(Type) ENGINE_REGISTER(__COUNTER__, Record<Type>)
#define ASSET(Type, load) ENGINE_REGISTER(__COUNTER__, Asset<Type, load>)

#define ENGINE_REGISTER(number, ...) ENGINE_REGISTER_AS(number, __VA_ARGS__)
#define ENGINE_REGISTER_AS(number, ...) \
  [[maybe_unused]] static const bool isRegistered##number = engine::Register##__VA_ARGS__();

namespace engine {

template <class T>
bool RegisterComponent() {
  static constexpr Target target{.Info = &typeid(T), .Cast = CastObject<T>, .IsOfScene = true};
  TargetOf<T> = &target;
  if constexpr (std::is_base_of_v<Component, T> && std::is_default_constructible_v<T>)
    ComponentType::Add(ComponentTypeOf<T>);
  return true;
}

// A record with several kinds picks one by its data in `static Ref<MapItem> KindFor(const Json& data)`.
template <TellsFields T>
bool RegisterRecord() {
  static constexpr Target target{
      .Info = &typeid(T),
      .Cast = CastObject<T>,
      .Make = [](const Json& data) -> Ref<Object> {
        if constexpr (requires { T::KindFor(data); }) {
          return T::KindFor(data);
        } else {
          return New<T>();
        }
      },
      .Teller = TellFields<T>,
  };
  TargetOf<T> = &target;
  NoteRecord(target);
  return true;
}

template <class T, auto load>
bool RegisterAsset() {
  static constexpr Target target{
      .Info = &typeid(T),
      .Cast = CastObject<T>,
      .IsOfScene = std::is_same_v<T, SceneObject>,
      .Load = [](std::string_view key) -> Ref<Object> { return load(key); },
  };
  TargetOf<T> = &target;
  return true;
}

}  // namespace engine
