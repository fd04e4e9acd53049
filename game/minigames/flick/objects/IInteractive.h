#pragma once

namespace minigames::flick {

// What a pressure button can switch.
class IInteractive {
 public:
  virtual ~IInteractive() = default;
  virtual void Enable() = 0;
  virtual void Disable() = 0;
};

}  // namespace minigames::flick
