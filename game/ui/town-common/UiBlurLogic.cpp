/*
 * Copies the finished frame into a material's main texture and animates `_Offset` on that same
 * material. The material comes from outside, so its texture and offset are remembered at
 * construction and put back on disposal.
 */
#include "game/ui/town-common/UiBlurLogic.h"

#include "engine/canvas/Image.h"
#include "engine/draw/Material.h"
#include "engine/draw/Stage.h"
#include "engine/scene/SceneObject.h"
#include "engine/tasks/Waits.h"
#include "engine/tweens/Tweens.h"

namespace ui::town {

namespace {

const PropertyId Offset = "_Offset";

}  // namespace

UiBlurLogic::UiBlurLogic(Ctx ctx)
    : _ctx(std::move(ctx)),
      _defaultTexture(_ctx.BlurMaterial->MainTexture()),
      _defaultBlur(_ctx.BlurMaterial->GetFloat(Offset)) {}

Task<> UiBlurLogic::MakeSnapshot() {
  auto image = _ctx.BlurImage;
  image->Owner().SetActive(true);
  // It must not be in the picture itself.
  image->SetEnabled(false);
  co_await Yield(FramePhase::EndOfFrame);
  // The image, the owner or this object may have gone during the wait, so each is checked again.
  if (image) image->SetEnabled(true);
  if (IsDisposed() || !_ctx.Owner) co_return;
  _ctx.BlurMaterial->SetMainTexture(The<Stage>().Frame().Copy());
}

Ref<Tween> UiBlurLogic::BlurTo(float strength) {
  // The tween is tied to `this`, which is how `KillTweens` finds it on disposal.
  return Tween::To(
      this, [this] { return _ctx.BlurMaterial->GetFloat(Offset); }, [this](float value) { SetBlur(value); }, strength,
      _ctx.BlurDuration);
}

void UiBlurLogic::SetBlur(float strength) { _ctx.BlurMaterial->SetFloat(Offset, strength); }

void UiBlurLogic::ResetToHide() {
  _ctx.BlurImage->Owner().SetActive(false);
  SetBlur(0);
}

void UiBlurLogic::OnDispose() {
  // This comes first, or a running tween could overwrite the offset restored below.
  KillTweens(this);
  _ctx.BlurMaterial->SetMainTexture(_defaultTexture);
  SetBlur(_defaultBlur);
}

}  // namespace ui::town
