#pragma once

#include "engine/scene/Component.h"
#include "engine/streams/Property.h"
#include "engine/streams/Subject.h"
#include "game/legacy/camera/CameraBounds.h"
#include "game/legacy/camera/CameraInertia.h"

namespace legacy {

class CameraControl;
class ITouchInput;

// Lets the player move the region map's camera, which never turns: it looks at a point of the ground from a distance.
// The ground sticks to one finger, or to the middle of two, which also zoom. A fling glides on, and what was pulled
// beyond the bounds is drawn back.
class CameraNavigation final : public Component {
 public:
  struct Ctx {
    Ref<ReadOnlyProperty<CameraDragBoundsSettings>> DragBoundsSettings;
    // True from the first finger on the map to the last.
    Ref<Property<bool>> CameraNavigationInteracting;
  };

  // Where the camera looks, and from how far. They take effect with `UpdateCamera`.
  Vec3 TargetPos{0, 0, 0};
  float TargetDist = 0;

  void Init(const Ctx& ctx);

  // While it is locked, fingers mean nothing; what was under way ends.
  void SetLockInput(bool isLocked);
  // Forgets how the ground has moved.
  void ResetValues();

  // Places the camera by the point and the distance.
  void UpdateCamera();
  // Reads both from where the camera was put.
  void UpdateAll();

  // A finger has let go, or was made to.
  Observable<> DragEnded() const { return _dragEnded; }
  Observable<> ZoomUpdated() const { return _zoomUpdated; }

  void Fields(engine::Fields& f) override;
  void OnAwake() override { UpdateAll(); }
  void OnEnable() override;
  void OnStart() override { ResetValues(); }
  void OnUpdate() override;

 private:
  void BeginDrag();
  void EndDrag();
  void Release();
  void Follow();
  void Drag();
  void Zoom();
  void ZoomInto(Vec2 point);

  // The one finger, or the middle of the first two.
  Vec2 TouchPoint() const;
  float TouchSpacing() const;
  Vec3 WorldPointAt(Vec2 point) const;
  Vec2 Ground() const { return {TargetPos.x, TargetPos.z}; }

  Ref<Camera> _camera;
  Ref<ITouchInput> _cameraInput;
  Ref<CameraControl> _cameraControl;
  CameraInertia _inertia;
  CameraDragBounds _dragBounds;
  CameraZoomBounds _zoomBounds;
  CameraClipBounds _clipBounds;
  // How far a double tap goes towards its point, as a share of the way. It does nothing so close to the closest
  // distance.
  float _doubleTapZoom = 0;
  float _doubleTapZoomIgnoreDist = 0;
  // The camera rests when its step is no longer than the root of this, and its zoom no more than this.
  float _forceThreshold = 0.01f;

  Ref<Property<bool>> _interacting = New<Property<bool>>(false);
  bool _lockInput = false;
  // After the player has let go, until the camera rests.
  bool _isSettling = false;
  // What the finger holds, at the distance that the camera looks to.
  Vec3 _lastMapTouchPoint{0, 0, 0};
  float _lastMultiTouchDist = 1;
  Subject<> _dragEnded{this}, _zoomUpdated{this};
};

}  // namespace legacy
