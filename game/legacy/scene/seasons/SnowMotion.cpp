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
// In seconds. Short ways only add up if they follow each other faster.
constexpr float TimePeriod = 0.5f;
// How much wider than the picture the snow is.
constexpr float Margin = 1.5f;

}  // namespace

void SnowMotion::Fields(engine::Fields& f) {
  f("BlurredSnow", _blurredSnow);
  f("SmallSnow", _smallSnow);
  f("Drag", _drag);
  f("ThresholdDistance", _thresholdDistance);
  f("AdditionalBlurredParticlesCount", _additionalBlurredParticlesCount);
  f("AdditionalSmallParticlesCount", _additionalSmallParticlesCount);
}

void SnowMotion::OnEnable() {
  _camera = Camera::Main();
  _previousPosition = _dragStart = _camera->GetTransform().Position();
  _behind = Vec3(0);
  if (auto control = _camera->Owner().GetComponent<CameraControl>()) {
    AddUntilDisabled(control->ZoomUpdated().Subscribe([this] { OnZoomUpdated(); }));
    AddUntilDisabled(control->DragEnded().Subscribe([this] { OnDragEnded(); }));
  }
  OnZoomUpdated();
  _isBeginning = true;
}

void SnowMotion::OnZoomUpdated() {
  bool isLow = _camera->GetTransform().Position().y < ReduceScaleHeight;
  _blurredSnow->Style.Size = {0.1f, isLow ? 0.5f : 1.0f};
}

void SnowMotion::OnDragEnded() {
  Vec3 position = _camera->GetTransform().Position();
  bool isFar = glm::distance(position, _dragStart) > _thresholdDistance;
  if (!isFar && _timer <= TimePeriod) return;
  _timer = 0;
  _dragStart = position;
  if (!isFar) return;
  Stir(*_smallSnow, _additionalSmallParticlesCount);
  Stir(*_blurredSnow, _additionalBlurredParticlesCount);
}

void SnowMotion::Stir(ParticleRenderer& flakes, int count) {
  int atStart = std::exchange(flakes.Style.Burst, count);
  flakes.Play();
  flakes.Style.Burst = atStart;
}

void SnowMotion::OnLateUpdate() {
  _timer += The<Clock>().DeltaTime();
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
