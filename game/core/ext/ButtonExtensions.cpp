/*
 * Ties callbacks to a button's click signal, each subscription held by the button; replacing
 * clears the old handlers, then adds through the same path.
 */
#include "game/core/ext/ButtonExtensions.h"

#include "game/core/invoke/TryInvoke.h"

namespace core::ButtonExtensions {

void SetHandler(const Ref<Button>& button, std::function<void()> action) {
  if (!button) return;
  button->RemoveHandlers();
  // The wrapping lambda is never empty, so a null action passes the check in AddHandler and is
  // left to TryInvoke.
  AddHandler(button, [action = std::move(action)] { TryInvoke(action); });
}

void AddHandler(const Ref<Button>& button, std::function<void()> clicked) {
  if (button && clicked) AddTo(button, button->Clicked().Subscribe(std::move(clicked)));
}

}  // namespace core::ButtonExtensions
