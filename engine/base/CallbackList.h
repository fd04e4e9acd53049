#pragma once

#include "engine/base/Disposable.h"

namespace engine {

// One callback in a `CallbackList`. Disposing it is enough to leave the list; dropping the reference changes nothing.
class Listening : public Object, public IDisposable {
 public:
  void Dispose() final {
    if (!std::exchange(_isListening, false)) return;
    // A callback that is running right now must outlive its own removal.
    if (!_isRunning) Forget();
  }

  bool IsListening() const { return _isListening; }

 protected:
  virtual void Forget() = 0;

  bool _isListening = true;
  bool _isRunning = false;
};

// Those who want to be told of something, in the order in which they came. The list may change in every way while it
// is being called: who joins hears from the next call on, who leaves hears nothing any more. Only the list itself must
// outlast the call.
template <class... Args>
class CallbackList {
 public:
  using Callback = std::function<void(Args...)>;

  CallbackList() = default;
  CallbackList(const CallbackList&) = delete;
  CallbackList& operator=(const CallbackList&) = delete;

  Ref<Listening> Add(Callback callback) {
    if (!callback) throw std::invalid_argument("A callback list needs a callback");
    if (_entries.size() == _entries.capacity()) RemoveLeavers();
    auto entry = New<Entry>(std::move(callback));
    _entries.push_back(entry);
    return entry;
  }

  // A failing callback ends the call; the failure reaches the caller.
  void Call(Args... args) {
    CallEach([](auto&& call) { call(); }, args...);
  }

  // `guard` is handed each call to make, and may catch what it throws.
  template <class Guard>
  void CallEach(Guard&& guard, Args... args) {
    CallDepth depth(*this);
    for (size_t i = 0, count = _entries.size(); i < count; ++i) {
      Ref<Entry> entry = _entries[i];
      if (entry->IsListening()) {
        guard([&] { entry->Run(args...); });
      } else {
        _hasLeavers = true;
      }
    }
  }

  void Clear() {
    for (size_t i = 0; i < _entries.size(); ++i) _entries[i]->Dispose();
    RemoveLeavers();
  }

  bool IsEmpty() const {
    return std::none_of(_entries.begin(), _entries.end(), [](auto& entry) { return entry->IsListening(); });
  }

 private:
  class Entry final : public Listening {
   public:
    explicit Entry(Callback callback) : _callback(std::move(callback)) {}

    void Run(Args... args) {
      struct Running {
        Entry& Self;
        bool Before = std::exchange(Self._isRunning, true);
        ~Running() {
          Self._isRunning = Before;
          if (!Self._isListening && !Before) Self.Forget();
        }
      } running{*this};
      _callback(args...);
    }

   private:
    void Forget() override { _callback = nullptr; }

    Callback _callback;
  };

  struct CallDepth {
    explicit CallDepth(CallbackList& list) : List(list) { ++List._depth; }
    ~CallDepth() {
      --List._depth;
      if (List._hasLeavers) List.RemoveLeavers();
    }
    CallbackList& List;
  };

  void RemoveLeavers() {
    if (_depth > 0) return;
    _hasLeavers = false;
    std::erase_if(_entries, [](auto& entry) { return !entry->IsListening(); });
  }

  std::vector<Ref<Entry>> _entries;
  int _depth = 0;
  bool _hasLeavers = false;
};

}  // namespace engine
