#pragma once

#include "engine/base/Listener.h"
#include "engine/base/Log.h"

namespace engine {

// Those who want to be told of something, in the order in which they came.
//
// The list may change in every way while it is being called: who joins hears from the next call on, who leaves hears
// nothing any more. A callback may also cause the next call. Then the others first hear of what it was told itself, so
// that all hear everything in the same order. Only the list itself must outlast the call.
template <class... Args>
class CallbackList {
 public:
  CallbackList() = default;
  CallbackList(const CallbackList&) = delete;
  CallbackList& operator=(const CallbackList&) = delete;

  template <class Callback>
  Ref<Listening> Add(Callback callback) {
    auto listener = CallbackListener<Args...>::Make(std::move(callback));
    Attach(listener);
    return listener;
  }

  void Attach(const Ref<Listener<Args...>>& listener) {
    if (_isComplete) return listener->OnCompleted();
    if (_listeners.size() == _listeners.capacity()) {
      RemoveLeavers();
      _listeners.reserve(2 * _listeners.size());
    }
    _listeners.push_back(listener);
  }

  // What a callback throws ends the call and reaches the caller.
  void Call(const Args&... args) {
    Tell([&](Listener<Args...>& listener) { listener.OnNext(args...); });
  }

  // Calls each of them, whatever the others do: what a callback throws is logged.
  void CallEach(const Args&... args) {
    Tell([&](Listener<Args...>& listener) { LogFailures([&] { listener.OnNext(args...); }); });
  }

  // Tells everyone, and whoever may still come, that this was all.
  void Complete() {
    if (!std::exchange(_isComplete, true)) Tell([](Listener<Args...>& listener) { listener.OnCompleted(); });
  }

  bool IsComplete() const { return _isComplete; }

  // Within a call: lets everyone hear of it before something changes.
  void FinishCall() {
    if (_call) _call->Finish();
  }

 private:
  struct Telling {
    virtual void Finish() = 0;
  };

  template <class Action>
  struct TellingOf final : Telling {
    TellingOf(CallbackList& list, Action& act)
        : List(list), Act(act), Count(list._listeners.size()), Outer(std::exchange(list._call, this)) {}
    ~TellingOf() {
      List._call = Outer;
      if (List._hasLeavers) List.RemoveLeavers();
    }

    void Finish() override {
      while (Next < Count) {
        // Nobody is removed before the outermost call is over, so a plain reference is enough.
        auto& listener = *List._listeners[Next++];
        if (listener.IsListening()) {
          Act(listener);
        } else {
          List._hasLeavers = true;
        }
      }
    }

    CallbackList& List;
    Action& Act;
    size_t Next = 0, Count;
    Telling* Outer;
  };

  template <class Action>
  void Tell(Action act) {
    FinishCall();
    TellingOf<Action>(*this, act).Finish();
  }

  void RemoveLeavers() {
    if (_call) return;
    _hasLeavers = false;
    size_t staying = 0;
    for (auto& listener : _listeners) {
      if (listener->IsListening()) std::swap(_listeners[staying++], listener);
    }
    // Letting go of them may end others, who change this list.
    std::vector<Ref<Listener<Args...>>> leavers(std::make_move_iterator(_listeners.begin() + staying),
                                                std::make_move_iterator(_listeners.end()));
    _listeners.erase(_listeners.begin() + staying, _listeners.end());
  }

  std::vector<Ref<Listener<Args...>>> _listeners;
  Telling* _call = nullptr;
  bool _hasLeavers = false;
  bool _isComplete = false;
};

}  // namespace engine
