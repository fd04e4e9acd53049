/*
 * Builds the parts that the camera's modes share and switches between those modes. Each mode is a
 * state made with a copy of the same rig, so a new one takes over the transform where the last
 * left it.
 */
#include "game/town/camera/CameraEntity.h"

#include "game/town/camera/FollowControlLogic.h"
#include "game/town/camera/NavigationControlLogic.h"
#include "game/town/camera/TweenControlLogic.h"

namespace town {

CameraEntity::CameraEntity(Ctx ctx) : _navigationConfig(ctx.Config->NavigationConfig) {
  FollowMapRendering(ctx);
  // One preset logic serves the transform and both bounds, so that they change limits together.
  auto presets = AddTo(this, New<CameraPresetLogic>({ctx.Config->Presets, ctx.IsDistrictEditMode}));
  _rig = {
      .Camera = ctx.Camera,
      .Transform = AddTo(this, New<CameraTransform>({ctx.Camera, presets})),
      .Touches = ctx.MultiTouchInput,
      .Keys = ctx.KeyboardInput,
      .DragBounds = {presets, ctx.CameraRect},
      .ZoomBounds = {presets},
  };
  SetNavigationControl();
}

void CameraEntity::FollowMapRendering(const Ctx& ctx) {
  auto& uiLayer = ctx.Config->CullingConfig.UiMask;
  LayerMask uiMask = uiLayer.empty() ? LayerMask::All() : LayerMask::Of({uiLayer});
  AddTo(this, ctx.IsMapRendering->Subscribe([camera = ctx.Camera, uiMask](bool isRendering) {
    // The camera may be destroyed before the subscription ends.
    if (camera) camera->CullingMask = isRendering ? LayerMask::All() : uiMask;
  }));
}

void CameraEntity::SetNavigationControl() {
  // A late call, such as one at the end of a flight, must not start a mode on a disposed entity.
  if (!IsDisposed()) SetState(New<NavigationControlLogic>(_rig, _navigationConfig));
}

void CameraEntity::SetTweenControl(TweenControlConfig config) {
  if (!IsDisposed()) SetState(New<TweenControlLogic>(_rig, std::move(config)));
}

void CameraEntity::SetFollowControl(FollowControlConfig config) {
  if (!IsDisposed()) SetState(New<FollowControlLogic>(_rig, std::move(config)));
}

void CameraEntity::SetDistance(float distance) {
  _rig.Transform->Distance()->Set(distance);
  // Applied at once rather than in a later frame, so the caller can read the camera's new position
  // and clipping planes straight away.
  _rig.Transform->Update();
}

}  // namespace town
