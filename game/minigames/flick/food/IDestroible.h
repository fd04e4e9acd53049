#pragma once

namespace minigames::flick {

// What a trap makes an end of.
class IDestroible {
 public:
  virtual ~IDestroible() = default;
  virtual void FallApart() = 0;
};

}  // namespace minigames::flick
