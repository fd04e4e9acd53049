#pragma once

namespace match3 {

// What a chip does while it waits. Both are called in every frame.
class IChipIdleAnimation {
 public:
  virtual ~IChipIdleAnimation() = default;

  virtual void PlayIdleState() = 0;
  virtual void StopIdleState() = 0;
};

}  // namespace match3
