#pragma once

#include "engine/base/Runtime.h"
#include "engine/streams/Subject.h"

namespace engine {

// Carries messages between parts of the game that don't know each other: who receives a type hears every message of
// exactly that type. The game's own is `The<MessageBroker>()`.
class MessageBroker final : public Module {
 public:
  template <class T>
  void Publish(const T& message) {
    StreamOf<T>().OnNext(message);
  }

  // Subscriptions last as long as the game: each receiver ends its own.
  template <class T>
  Observable<T> Receive() {
    return StreamOf<T>();
  }

 private:
  template <class T>
  Subject<T>& StreamOf() {
    auto& stream = _streams[typeid(T)];
    if (!stream) stream = New<Subject<T>>();
    return static_cast<Subject<T>&>(*stream);
  }

  std::unordered_map<std::type_index, Ref<Object>> _streams;
};

}  // namespace engine
