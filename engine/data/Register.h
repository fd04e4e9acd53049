#pragma once

#include "engine/scene/ComponentType.h"

// Makes a type known to data. One of these lines stands in the type's .cpp file, in its namespace:
//
//     COMPONENT(FountainView)  // a component that scenes can name, or a base or interface that a `Ref` field refers to
//     RECORD(MapItem)          // a record that a `Ref` field refers to
#define COMPONENT(Type) ENGINE_REGISTER(Component, Type, __COUNTER__)
#define RECORD(Type) ENGINE_REGISTER(Record, Type, __COUNTER__)

#define ENGINE_REGISTER(What, Type, number) ENGINE_REGISTER_AS(What, Type, number)
#define ENGINE_REGISTER_AS(What, Type, number) \
  [[maybe_unused]] static const bool isRegistered##number = engine::Register##What<Type>();

namespace engine {

template <class T>
bool RegisterComponent() {
  static const Target target{.Info = &typeid(T), .Cast = CastObject<T>, .IsOfScene = true};
  TargetOf<T> = &target;
  if constexpr (std::is_base_of_v<Component, T> && std::is_default_constructible_v<T>)
    ComponentType::Add(ComponentTypeOf<T>);
  return true;
}

// A record with several kinds picks one by its data in `static Ref<MapItem> KindFor(const Json& data)`.
template <TellsFields T>
bool RegisterRecord() {
  static const Target target{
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
  return true;
}

}  // namespace engine
