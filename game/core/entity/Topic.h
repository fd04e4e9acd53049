#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"

namespace core {

// The base of a record of what features share. Its commands and properties are made with it and end with its owner:
//
//     Ref<Command<bool>> SetInputLocked = Share();
//     Ref<Property<bool>> IsMapRendering = Share(true);
class Topic {
 public:
  Topic(BaseDisposable& owner) : _owner(owner) {}

  template <class... Initial>
  struct Shared {
    template <class T>
    operator Ref<T>() && {
      return AddTo(&Owner, std::apply([](Initial&... values) { return New<T>(std::move(values)...); }, Values));
    }

    BaseDisposable& Owner;
    std::tuple<Initial...> Values;
  };

  template <class... Initial>
  Shared<Initial...> Share(Initial... values) const {
    return {_owner, {std::move(values)...}};
  }

 private:
  BaseDisposable& _owner;
};

// A callback that executes a command: with these values first, then with what it is called with.
template <class... Args, class... Bound>
auto Executes(Ref<Command<Args...>> command, Bound... bound) {
  return [=](const auto&... rest) { command->Execute(bound..., rest...); };
}

// A callback that calls a function of a feature, or one that takes the feature first.
template <class T, class Function>
auto Calls(Ref<T> feature, Function function) {
  return [=](auto&&... arguments) { return std::invoke(function, *feature, decltype(arguments)(arguments)...); };
}

}  // namespace core
