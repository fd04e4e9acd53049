#pragma once

#include "engine/base/Listener.h"
#include "engine/base/Log.h"

namespace engine {

// The part of a `CallbackList` that is the same for all. There are hundreds of kinds, so each only adds how to call.
class ListenerList {
 public:
  ListenerList(const ListenerList&) = delete;
  ListenerList& operator=(const ListenerList&) = delete;

  // Tells everyone, and whoever may still come, that this was all.
  void Complete();
  bool IsComplete() const { return _isComplete; }

  // Within a call: lets everyone hear of it before something changes.
  void FinishCall();

 protected:
  ListenerList() = default;
  ~ListenerList() = default;

  void Attach(Ref<AnyListener> listener);

  template <class Action>
  void Tell(Action act) {
    Tell([](AnyListener& listener, void* act) { (*static_cast<Action*>(act))(listener); }, &act);
  }

 private:
  struct Telling;

  void Tell(void (*act)(AnyListener& listener, void* context), void* context);
  void RemoveLeavers();

  std::vector<Ref<AnyListener>> _listeners;
  Telling* _call = nullptr;
  bool _hasLeavers = false;
  bool _isComplete = false;
};

// Those who want to be told of something, in the order in which they came.
//
// The list may change in every way while it is being called: who joins hears from the next call on, who leaves hears
// nothing any more. A callback may also cause the next call. Then the others first hear of what it was told itself, so
// that all hear everything in the same order. Only the list itself must outlast the call.
template <class... Args>
class CallbackList final : public ListenerList {
 public:
  template <class Callback>
  Ref<Listening> Add(Callback callback) {
    auto listener = CallbackListener<Args...>::Make(std::move(callback));
    Attach(listener);
    return listener;
  }

  void Attach(const Ref<Listener<Args...>>& listener) { ListenerList::Attach(listener); }

  // What a callback throws ends the call and reaches the caller.
  void Call(const Args&... args) {
    Tell([&](AnyListener& listener) { static_cast<Listener<Args...>&>(listener).OnNext(args...); });
  }

  // Calls each of them, whatever the others do: what a callback throws is logged.
  void CallEach(const Args&... args) {
    Tell([&](AnyListener& listener) {
      LogFailures([&] { static_cast<Listener<Args...>&>(listener).OnNext(args...); });
    });
  }
};

}  // namespace engine
