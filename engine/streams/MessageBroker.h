#pragma once

#include "engine/base/Runtime.h"
#include "engine/streams/Command.h"

namespace engine {

// Carries messages between parts of the game that don't know each other. Who receives a type hears every message of
// exactly that type, for as long as it subscribes. The game's own broker is `The<MessageBroker>()`.
class MessageBroker final : public Module {
 public:
  // A receiver that fails is logged and harms neither the others nor the sender.
  template <class T>
  void Publish(const T& message) {
    ChannelOf<T>().ExecuteEach(message);
  }

  template <class T>
  Observable<T> Receive() {
    return ChannelOf<T>();
  }

 private:
  template <class T>
  Command<T>& ChannelOf() {
    auto& channel = _channels[typeid(T)];
    if (!channel) channel = New<Command<T>>();
    return static_cast<Command<T>&>(*channel);
  }

  std::unordered_map<std::type_index, Ref<Object>> _channels;
};

}  // namespace engine
