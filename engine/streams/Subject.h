#pragma once

#include "engine/streams/Command.h"

namespace engine {

// An event of a class, fed by the class itself. It costs nothing until someone asks for it.
//
//     Observable<> Clicked() const { return _clicked; }
//     ...
//     Subject<> _clicked;
//
template <class... Args>
class Subject {
 public:
  Subject() = default;
  Subject(const Subject&) = delete;
  Subject& operator=(const Subject&) = delete;

  void OnNext(const Args&... args) const {
    if (_command) _command->Execute(args...);
  }
  // For what must go on even if a listener fails, which is logged.
  void OnNextEach(const Args&... args) const {
    if (_command) _command->ExecuteEach(args...);
  }

  // Ends all subscriptions there are.
  void Clear() {
    if (auto command = std::exchange(_command, nullptr)) command->Dispose();
  }

  // Ends all subscriptions, and at once those that are still to come.
  void Dispose() {
    _isDisposed = true;
    if (_command) _command->Dispose();
  }

  operator Observable<Args...>() const {
    if (!_command) {
      _command = New<Command<Args...>>();
      if (_isDisposed) _command->Dispose();
    }
    return _command;
  }

 private:
  mutable Ref<Command<Args...>> _command;
  bool _isDisposed = false;
};

}  // namespace engine
