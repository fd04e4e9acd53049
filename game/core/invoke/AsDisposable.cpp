/*
 * Wraps an action in an object whose disposal runs it through TryInvoke, so an empty action does
 * nothing and an exception is logged instead of reaching the disposer.
 */
#include "game/core/invoke/AsDisposable.h"

#include "game/core/invoke/TryInvoke.h"

namespace core {

namespace {

class ActionDisposable final : public Object, public IDisposable {
 public:
  explicit ActionDisposable(std::function<void()> action) : _action(std::move(action)) {}
  void Dispose() override { TryInvoke(_action); }

 private:
  const std::function<void()> _action;
};

}  // namespace

Ref<IDisposable> AsDisposable(std::function<void()> action) { return New<ActionDisposable>(std::move(action)); }

}  // namespace core
