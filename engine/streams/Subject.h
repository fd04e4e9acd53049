#pragma once

#include "engine/base/Trace.h"
#include "engine/streams/Command.h"

namespace engine {

// An event of a class, fed by the class itself. It costs nothing until someone asks for it. That of a component or
// an entity names its owner, and is disposed when that ends.
//
//     Observable<> Clicked() const { return _clicked; }
//     ...
//     Subject<> _clicked{this};
//
template <class... Args>
class Subject final : private Dependant {
 public:
  Subject() = default;
  explicit Subject(const Object* owner) : _owner(owner) {}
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
    if (!_command) const_cast<Subject*>(this)->Open();
    return _command;
  }

 private:
  void Open() {
    _command = New<Command<Args...>>();
    if (_owner) DependOn(*std::exchange(_owner, nullptr));
    if (_isDisposed) _command->Dispose();
  }

  void OnOwnerEnded() override {
    LogFailures([this] { Dispose(); });
  }

  const Object* _owner = nullptr;
  Ref<Command<Args...>> _command;
  bool _isDisposed = false;
};

}  // namespace engine
