#pragma once

#include "game/core/entity/BaseFsm.h"
#include "game/town/camera/CameraRig.h"

namespace town {

// The mode in which the player has the camera. The ground sticks to one finger, or to the middle of two, which also
// zoom, as the wheel and the keys do. A fling glides on, and what was pulled beyond the bounds springs back.
class NavigationControlLogic final : public BaseDisposable, public IFsmState {
 public:
  NavigationControlLogic(CameraRig rig, NavigationConfig config) : _rig(std::move(rig)), _config(config) {}

  void Start() override;

 private:
  // From the moment at which the number of fingers changes until it does so again.
  struct Gesture {
    int Fingers = 0;
    Vec2 StartScreenPosition{0, 0};
    // The ground that is to stay under the fingers.
    Vec3 Held{0, 0, 0};
    float LastSpacing = 1;
    // Each once the fingers have gone far enough.
    bool IsDragging = false;
    bool IsZooming = false;
    Vec2 LastDragDelta{0, 0};
  };

  void Update(float seconds);
  void ChangeFingers(int fingers);
  void Drag();
  void Pinch();
  void Coast(float seconds);
  void TurnWheel(float seconds);
  void ZoomByKeys();

  // As by fingers whose spacing has grown so many times.
  void Zoom(float ratio);
  void MoveBy(Vec2 step);
  Vec2 TouchPoint() const;
  float TouchSpacing() const;
  // The share of the player's effort that the bounds leave: 1 within them, 0 at the end of their padding.
  float DragGive() const { return 1 - glm::length(_rig.DragBounds.GetForce(_rig.Focus())); }
  float ZoomGive() const { return 1 - std::abs(_rig.ZoomBounds.GetForce(_rig.Distance())); }

  CameraRig _rig;
  NavigationConfig _config;
  Gesture _gesture;
  // The step of a glide, for each frame.
  Vec2 _inertia{0, 0};
  // Those that are still to be zoomed.
  float _wheelNotches = 0;
};

}  // namespace town
