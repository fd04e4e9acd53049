#pragma once

#include "engine/base/Runtime.h"
#include "engine/streams/Observable.h"

namespace engine {

// Carries messages between parts of the game that don't know each other. Who receives a type hears every message of
// exactly that type, for as long as it subscribes. The game's own broker is `The<MessageBroker>()`.
class MessageBroker final : public Module {
 public:
  // A receiver that fails is logged and harms neither the others nor the sender.
  template <class T>
  void Publish(const T& message) {
    ChannelOf<T>().Listeners.CallEach(message);
  }

  template <class T>
  Observable<T> Receive() {
    return ChannelOf<T>();
  }

 private:
  template <class T>
  struct Channel final : Stream<T> {
    void Attach(const Ref<Listener<T>>& listener) const override { Listeners.Attach(listener); }
    mutable CallbackList<T> Listeners;
  };

  template <class T>
  Channel<T>& ChannelOf() {
    auto& channel = _channels[typeid(T)];
    if (!channel) channel = New<Channel<T>>();
    return static_cast<Channel<T>&>(*channel);
  }

  std::unordered_map<std::type_index, Ref<Object>> _channels;
};

}  // namespace engine
