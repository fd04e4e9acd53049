#pragma once

#include "engine/math/Vector.h"
#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"

namespace town {

// The fingers on the scene, and the mouse's wheel over it.
class IMultiTouch {
 public:
  virtual ~IMultiTouch() = default;

  // 1 or 2, or else 0: more fingers mean nothing.
  virtual int TouchCount() const = 0;
  // In pixels; (0, 0) for one that isn't counted.
  virtual Vec2 Touch0() const = 0;
  virtual Vec2 Touch1() const = 0;
  // The notches of this frame, positive towards the town, and where the mouse is.
  virtual float Wheel() const = 0;
  virtual Vec2 WheelPosition() const = 0;

  // Whether the player reaches for the camera.
  bool IsTouched() const { return TouchCount() > 0 || Wheel() != 0; }
};

// Counts the fingers that came down on the screen and beside the interface, and none while the scene is locked.
class MultiTouchInput final : public BaseDisposable, public IMultiTouch {
 public:
  // Without the flag it is never locked.
  explicit MultiTouchInput(Ref<ReadOnlyProperty<bool>> isSceneInputLocked);

  int TouchCount() const override { return IsLocked() || _touches.size() > 2 ? 0 : int(_touches.size()); }
  Vec2 Touch0() const override { return Touch(0); }
  Vec2 Touch1() const override { return Touch(1); }
  float Wheel() const override { return IsLocked() ? 0 : _wheel; }
  Vec2 WheelPosition() const override;

 private:
  bool IsLocked() const { return _isSceneInputLocked && _isSceneInputLocked->Value(); }
  Vec2 Touch(int index) const;
  void Update();

  Ref<ReadOnlyProperty<bool>> _isSceneInputLocked;
  // Their ids, in the order in which they came down.
  std::vector<int> _touches;
  float _wheel = 0;
  bool _wasLocked = false;
};

}  // namespace town
