#include "game/legacy/scene/seasons/SnowMotion.h"

#include "engine/draw/Camera.h"
#include "engine/frame/Clock.h"
#include "engine/particles/ParticleRenderer.h"
#include "engine/scene/Register.h"
#include "game/legacy/camera/CameraControl.h"

namespace legacy {

COMPONENT(SnowMotion)

namespace {

// Below this height of the camera, no flake may cover a house.
constexpr float ReduceScaleHeight = 140;
// As depths beyond the near clip plane.
constexpr float BlurredDepth = 35, SmallDepth = 50;
// How much wider than the picture the snow is.
constexpr float Margin = 1.5f;

}  // namespace

void SnowMotion::Fields(engine::Fields& f) {
  f("BlurredSnow", _blurredSnow);
  f("SmallSnow", _smallSnow);
  f("Drag", _drag);
}

void SnowMotion::OnEnable() {
  _camera = Camera::Main();
  _previousPosition = _camera->GetTransform().Position();
  _behind = Vec3(0);
  if (auto control = _camera->Owner().GetComponent<CameraControl>())
    AddUntilDisabled(control->ZoomUpdated().Subscribe([this] { OnZoomUpdated(); }));
  OnZoomUpdated();
  _isBeginning = true;
}

void SnowMotion::OnZoomUpdated() {
  bool isLow = _camera->GetTransform().Position().y < ReduceScaleHeight;
  _blurredSnow->Style.Size = {0.1f, isLow ? 0.5f : 1.0f};
}

void SnowMotion::OnLateUpdate() {
  Vec3 position = _camera->GetTransform().Position();
  _behind -= position - std::exchange(_previousPosition, position);
  _behind *= std::pow(_drag, The<Clock>().DeltaTime());
  Place(*_blurredSnow, _camera->NearClip + BlurredDepth);
  Place(*_smallSnow, std::min(_camera->FarClip + 10, _camera->NearClip + SmallDepth));
  // Not before it is spread over the picture, or the first flakes would come in a lump.
  if (!std::exchange(_isBeginning, false)) return;
  _blurredSnow->Play();
  _smallSnow->Play();
}

void SnowMotion::Place(ParticleRenderer& flakes, float depth) const {
  Vec3 middle = _camera->ViewportToWorld({0.5f, 0.5f, depth});
  Vec2 reach(glm::distance(middle, _camera->ViewportToWorld({1, 0.5f, depth})),
             glm::distance(middle, _camera->ViewportToWorld({0.5f, 1, depth})));
  flakes.Style.Reach = reach * Margin;
  // No farther than there are some on both sides.
  float limit = (Margin - 1) * std::min(reach.x, reach.y), length = glm::length(_behind);
  flakes.GetTransform().SetPosition(middle + (length > limit ? _behind * (limit / length) : _behind));
}

}  // namespace legacy
