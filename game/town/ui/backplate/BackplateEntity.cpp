/*
 * Puts a picture from the main camera in front of the live map and switches two flags around it.
 * `Enable` pauses the map and takes the picture, the end of the show animation stops the drawing,
 * the start of the hide animation resumes it, and `Disable` ends the pause and drops the picture.
 */
#include "game/town/ui/backplate/BackplateEntity.h"

#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/streams/Timers.h"
#include "game/config/quality/ScreenRenderer.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/town/ui/UiWidgetIds.h"

namespace town {

namespace {

Ref<RenderTexture> Blurred(const Ref<RenderTexture>& picture, const BlurConfig& blur) {
  if (blur.Offset <= 0 || blur.Iterations <= 0 || !blur.BlurMaterial) return picture;
  auto result = New<RenderTexture>(picture->Size(), "Backplate"), spare = New<RenderTexture>(picture->Size());
  // The picture must end up in `result`, so where `Run` returns false one more pass brings it over
  // from the spare.
  if (!blur.Run(*picture, *result, *spare)) Blit(*spare, *result, blur.BlurMaterial.Get());
  return result;
}

}  // namespace

BackplateEntity::BackplateEntity(Ctx ctx)
    : AnimatedWidget(ctx.ViewTemplate, ctx.WidgetMountPoint), _ctx(std::move(ctx)) {
  Disable();
  _ctx.UiWidgets->Add(UiWidgetIds::Backplate, this);
  AddTo(this, EveryFrame().Subscribe([this] { FollowScreenSize(); }));
}

void BackplateEntity::OnDispose() { _ctx.UiWidgets->Remove(UiWidgetIds::Backplate); }

void BackplateEntity::Enable() {
  _ctx.IsMapPaused->Set(true);
  // Asked before the base class enables the view, so that enabling it again keeps the picture it
  // has.
  if (!_view->Owner().IsActive()) CreateTexture();
  AnimatedWidget::Enable();
}

void BackplateEntity::Disable() {
  AnimatedWidget::Disable();
  _ctx.IsMapPaused->Set(false);
  _view->Image->SetTexture(nullptr);
}

void BackplateEntity::PlayShow(Callback onComplete) {
  AnimatedWidget::PlayShow([isMapRendering = _ctx.IsMapRendering, onComplete] {
    isMapRendering->Set(false);
    TryInvoke(onComplete);
  });
}

void BackplateEntity::PlayHide(Callback onComplete) {
  _ctx.IsMapRendering->Set(true);
  AnimatedWidget::PlayHide(std::move(onComplete));
}

void BackplateEntity::CreateTexture() {
  // Noted even if there is no camera, or `FollowScreenSize` would try again each frame.
  _screenSizeOfTexture = The<Screen>().Size();
  auto camera = Camera::Main();
  if (!camera) return;
  // A scale of 0 counts as 0.1, so 1600 by 800 gives 160 by 80.
  IntVec2 size(Vec2(The<Screen>().Size()) * std::clamp(_ctx.Config->TextureScale, 0.1f, 1.0f));
  // The map, even while it rests, and neither an older picture nor the veil over that.
  auto usualMask = std::exchange(camera->CullingMask, {~(1u << _ctx.WidgetMountPoint->Owner().Layer())});
  auto picture = New<config::ScreenRenderer>(camera, glm::max(size, IntVec2(1)))->Render();
  // The camera is shared, so the layer left out for the picture must come back.
  camera->CullingMask = usualMask;
  _view->Image->SetTexture(Blurred(picture, _ctx.Config->BlurConfig));
}

void BackplateEntity::FollowScreenSize() {
  if (_screenSizeOfTexture != The<Screen>().Size() && _view && _view->Owner().IsActive()) CreateTexture();
}

}  // namespace town
