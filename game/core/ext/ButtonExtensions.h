#pragma once

#include "engine/canvas/Button.h"

// What a button does when it is clicked. A button that is missing or destroyed is passed over.
namespace core::ButtonExtensions {

// In place of all that it did before. Without an action it does nothing from now on.
void SetHandler(const Ref<Button>& button, std::function<void()> action);

// In addition to it.
void AddHandler(const Ref<Button>& button, std::function<void()> clicked);

}  // namespace core::ButtonExtensions
