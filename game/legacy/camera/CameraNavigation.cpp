/*
 * Turns touches into a point on the ground and a distance, from which `UpdateCamera` places the
 * camera. A touch records the ground under the finger, and each gesture then shifts the point so
 * that this ground stays there. After the last finger has gone, `OnUpdate` adds up the glide and
 * the pull of the bounds until both steps are small. A double tap goes to the `CameraControl` as a
 * flight instead, and the input lock stops all of these.
 */
#include "game/legacy/camera/CameraNavigation.h"

#include "engine/draw/Camera.h"
#include "engine/frame/Clock.h"
#include "game/legacy/camera/CameraControl.h"
#include "game/legacy/camera/ITouchInput.h"
#include "game/town/camera/CameraExtensions.h"

namespace legacy {

COMPONENT(CameraNavigation)

void CameraNavigation::Fields(engine::Fields& f) {
  f("Camera", _camera);
  f("CameraInput", _cameraInput);
  f("CameraControl", _cameraControl);
  f("Inertia", _inertia);
  f("DragBounds", _dragBounds);
  f("ZoomBounds", _zoomBounds);
  f("ClipBounds", _clipBounds);
  f("DoubleTapZoom", _doubleTapZoom);
  f("DoubleTapZoomIgnoreDist", _doubleTapZoomIgnoreDist);
  f("ForceThreshold", _forceThreshold);
}

void CameraNavigation::Init(const Ctx& ctx) {
  _interacting = ctx.CameraNavigationInteracting;
  AddTo(this, ctx.DragBoundsSettings->Subscribe([this](auto& settings) { _dragBounds.Settings = settings; }));
}

void CameraNavigation::OnEnable() {
  AddUntilDisabled(_cameraInput->PointerDown().Subscribe([this] {
    // A tap may be too short to replace the steps of the last drag, which would set the ground in motion again.
    _inertia.Reset();
    BeginDrag();
  }));
  AddUntilDisabled(
      _cameraInput->PointerUp().Subscribe([this] { _cameraInput->SceneTouchCount() > 0 ? BeginDrag() : EndDrag(); }));
  AddUntilDisabled(_cameraInput->Release().Subscribe([this] { Release(); }));
  AddUntilDisabled(_cameraInput->Gesture().Subscribe([this] { Follow(); }));
  AddUntilDisabled(_cameraInput->DoubleTap().Subscribe([this](Vec2 point) { ZoomInto(point); }));
}

// The flag must be set before the release, since `EndDrag` reads it to decide whether the camera
// may still settle. The other way round, the camera would go on drifting while locked.
void CameraNavigation::SetLockInput(bool isLocked) {
  _lockInput = isLocked;
  if (isLocked) Release();
}

void CameraNavigation::ResetValues() {
  _lastMapTouchPoint = WorldPointAt(Vec2(_camera->PixelSize()) / 2.0f);
  _inertia.Reset();
}

void CameraNavigation::UpdateCamera() {
  // This goes back from the point against the view. Looking straight down at (5, 0, 5) from 400
  // puts the camera at (5, 400, 5).
  GetTransform().SetPosition(TargetPos - GetTransform().Forward() * TargetDist);
  _clipBounds.UpdateClipping(*_camera, TargetDist);
}

void CameraNavigation::UpdateAll() {
  Vec3 place = GetTransform().Position();
  TargetPos = town::CameraExtensions::WorldPlaneRaycast({place, GetTransform().Forward()});
  TargetDist = glm::distance(place, TargetPos);
  UpdateCamera();
}

// Also when a finger comes or goes while others stay, so that the ground doesn't jump.
void CameraNavigation::BeginDrag() {
  if (_lockInput) return;
  _lastMapTouchPoint = WorldPointAt(TouchPoint());
  _lastMultiTouchDist = TouchSpacing();
  _isSettling = false;
  _interacting->Set(true);
}

void CameraNavigation::EndDrag() {
  _inertia.Start();
  _isSettling = IsRunning() && !_lockInput;
  _interacting->Set(false);
  _dragEnded.OnNext();
}

void CameraNavigation::Release() {
  // `EndDrag` gives the inertia its speed and the reset takes it away again, so a forced release
  // doesn't glide. Without a lock, the bounds may still draw the camera back.
  EndDrag();
  ResetValues();
}

void CameraNavigation::Follow() {
  // After a forced release the finger may still be down. Its gestures count for nothing until a
  // new touch sets the property again.
  if (!_interacting->Value() || _lockInput || _cameraInput->SceneTouchCount() == 0) return;
  Drag();
  if (_cameraInput->SceneTouchCount() > 1) Zoom();
  UpdateCamera();
  // What is drawn back goes back around the middle of the picture. If it didn't come the same way, the view would creep
  // off with every turn of the wheel.
  if (_zoomBounds.GetForce(TargetDist) != 0) _lastMapTouchPoint = WorldPointAt(TouchPoint());
}

void CameraNavigation::Drag() {
  // Both points lie at the target distance from the camera, not on the ground, so the way between
  // them can have a height. It is removed along the view: a way of (0, 2, 0) with a forward of (0,
  // -0.8, 0.6) becomes (0, 0, 1.5). This needs a camera that doesn't look level, or `forward.y`
  // would be zero.
  Vec3 touched = WorldPointAt(TouchPoint()), forward = GetTransform().Forward();
  Vec3 way = _lastMapTouchPoint - touched;
  // Along the view, onto the ground.
  way -= forward * (way.y / forward.y);
  Vec3 step = Vec3(way.x, 0, way.z) * (1 - _dragBounds.GetForceScale(Ground(), TargetDist));
  // What the bounds hold back slips away under the finger.
  _lastMapTouchPoint = touched + step;
  TargetPos += step;
  _inertia.AddSample({step.x, step.z});
}

void CameraNavigation::Zoom() {
  float spacing = TouchSpacing(), last = std::exchange(_lastMultiTouchDist, spacing);
  if (std::abs(spacing - last) < _zoomBounds.StartZoomThreshold) return;
  // Spreading the fingers from 100 to 110 gives a share of 0.1 and takes a distance of 400 to
  // 360.1. Pinching them to 90 gives -0.1, and `lerp` then runs past its start to 439.9. The
  // nearer the force is to 1, the less the zoom moves.
  float share = (spacing / last - 1) * (1 - std::abs(_zoomBounds.GetForce(TargetDist)));
  TargetDist = _zoomBounds.ClampZoom(std::lerp(TargetDist, 1.0f, share));
  _zoomUpdated.OnNext();
}

void CameraNavigation::OnUpdate() {
  if (!_isSettling) return;
  Vec2 step = _dragBounds.GetForce(Ground(), TargetDist) + _inertia.Glide(The<Clock>().DeltaTime());
  float zoom = _zoomBounds.GetStep(TargetDist);
  TargetPos += Vec3(step.x, 0, step.y);
  TargetDist += zoom;
  UpdateCamera();
  // Both must have come to rest, or a finished glide would leave the zoom stuck outside its
  // bounds.
  _isSettling = glm::dot(step, step) > _forceThreshold || std::abs(zoom) > _forceThreshold;
}

void CameraNavigation::ZoomInto(Vec2 point) {
  if (_lockInput || !_cameraControl) return;
  Vec3 tapped = WorldPointAt(point), place = GetTransform().Position();
  float closest = _zoomBounds.MaxZoomInner;
  if (std::abs(closest - glm::distance(place, TargetPos)) < _doubleTapZoomIgnoreDist) return;

  Vec3 goal = Mix(place, tapped, _doubleTapZoom);
  // Take a tap in the middle, a share of 0.45 and a closest distance of 200. From 400 the goal is
  // 220 away and stands. From 220 it would be 121, so the camera goes to exactly 200 from the
  // tapped point.
  if (glm::distance(goal, TargetPos) < closest) goal = tapped - GetTransform().Forward() * closest;
  _cameraControl->SetupTween(0);
  // The goal is already the place of the camera itself, hence the distance of 0.
  _cameraControl->AddMoveTween(goal, 0, 0.2f, Ease::OutQuad);
  _cameraControl->RunTween(false, CameraControl::Lock::LockWhilePlaying, CameraControl::Lock::LockWhilePlaying);
}

Vec2 CameraNavigation::TouchPoint() const {
  Vec2 first = _cameraInput->GetTouch(0);
  return _cameraInput->SceneTouchCount() > 1 ? (first + _cameraInput->GetTouch(1)) / 2.0f : first;
}

float CameraNavigation::TouchSpacing() const {
  // The lower limit keeps `Zoom` from dividing by zero when two fingers meet.
  return std::max(1.0f, glm::distance(_cameraInput->GetTouch(0), _cameraInput->GetTouch(1)));
}

Vec3 CameraNavigation::WorldPointAt(Vec2 point) const {
  return town::CameraExtensions::ScreenToWorldPoint(_camera, point, TargetDist);
}

}  // namespace legacy
