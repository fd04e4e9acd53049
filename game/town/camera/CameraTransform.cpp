/*
 * Turns a ground point and a distance into a camera position, and back. Callers set the two
 * properties and then call Update, which moves the camera and refits clipping and haze if the
 * distance has changed. SetFromCamera fills both from the camera's present place; until they are
 * set, Update would put the camera at the origin. Without a camera, neither does anything.
 */
#include "game/town/camera/CameraTransform.h"

#include "engine/scene/Transform.h"
#include "game/core/ext/FloatRemapExtensions.h"
#include "game/town/camera/CameraExtensions.h"

namespace town {

CameraTransform::CameraTransform(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _distance->Subscribe([this](float distance) {
    auto& zoom = _ctx.ConfigPresets->Current().ZoomBoundsConfig;
    _normDistance->Set(RemapTo01(distance, zoom.OuterMin(), zoom.OuterMax()));
  }));
}

void CameraTransform::SetFromCamera() {
  if (!_ctx.Camera) return;
  auto& eye = _ctx.Camera->GetTransform();
  // The point comes first, because the distance is measured to it.
  _position->Set(CameraExtensions::WorldPlaneRaycast({eye.Position(), eye.Forward()}));
  _distance->Set(glm::distance(eye.Position(), _position->Value()));
}

void CameraTransform::Update() {
  if (!_ctx.Camera) return;
  auto& eye = _ctx.Camera->GetTransform();
  Vec3 place = _position->Value() - eye.Forward() * _distance->Value();
  if (place != eye.Position()) eye.SetPosition(place);
  // Comes after the move, since the fit looks at the ground through the camera where it now
  // stands.
  if (_distance->Value() != _fittedDistance) UpdateClipping();
}

void CameraTransform::UpdateClipping() {
  constexpr float Nearest = 1;
  _fittedDistance = _distance->Value();
  auto& camera = *_ctx.Camera;
  auto& config = _ctx.ConfigPresets->Current().ClippingConfig;
  // The planes are at depths along the view. The way to a corner is longer than that, the more so the wider the window.
  auto depthAt = [&](int y) { return camera.DepthOf(CameraExtensions::GroundAt(camera, Vec2(0, y))); };
  float near = depthAt(0), far = depthAt(camera.PixelSize().y);
  // A near depth of 3 with an offset of 5 gives 1, not -2, and far is then at least 2.
  camera.NearClip = std::max(Nearest, near - config.NearOffset);
  camera.FarClip = std::max(camera.NearClip + Nearest, far + config.FarOffset);
  camera.Haze.Start = config.HazeStart * _fittedDistance;
  camera.Haze.End = config.HazeEnd * _fittedDistance;
}

}  // namespace town
