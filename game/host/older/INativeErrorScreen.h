#pragma once

#include "engine/tasks/Task.h"

namespace host {

enum class NativeErrorScreenType : uint8_t { COMMON, VERSION, LOCATION };
BOOST_DESCRIBE_ENUM(NativeErrorScreenType, COMMON, VERSION, LOCATION)

// Where one is missing, the host has words of its own.
struct NativeErrorScreenTexts {
  std::optional<std::string> Button, Body, Header;
};

// The error screens that the host draws over the older town.
class INativeErrorScreen {
 public:
  virtual ~INativeErrorScreen() = default;

  // Until the player has pressed its button.
  virtual bool IsOnShow() const = 0;

  // Tells whether the player has pressed the button: not when the host can't show the screen, or shows one already.
  virtual Task<bool> ShowScreenAndWaitButtonClick(NativeErrorScreenType type, NativeErrorScreenTexts texts = {}) = 0;
};

}  // namespace host
