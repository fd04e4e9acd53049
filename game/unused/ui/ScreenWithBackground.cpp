/*
 * Gives screens a blur that can be tweened and a delayed showing that may lock the input
 * meanwhile. ShowWithDelay takes the lock, ShowLater waits and plays the showing, and EndBlock
 * returns the lock when that is complete or the screen is destroyed. `_isBlocking` remembers
 * whether this screen holds it.
 */
#include "game/unused/ui/ScreenWithBackground.h"

#include "engine/draw/RenderTexture.h"
#include "game/ui/zorvik/screens/base/ZorvikScreen.h"
#include "game/ui/zorvik/screens/common/LoadingSpinner.h"

namespace ui::zorvik {

COMPONENT(ScreenWithBackground)

void ScreenWithBackground::Fields(engine::Fields& f) {
  f("UseBlur", UseBlur);
  f("UseSnapshot", UseSnapshot);
  f("BlurImage", _blurImage);
  f("LoadingSpinner", _loadingSpinner);
}

Ref<Tween> ScreenWithBackground::BlurTween(float blur, float time, bool autoPlay, Callback onComplete) {
  // It starts from the current value, so a blur that turns round half-way doesn't jump.
  auto tween = Tween::FromTo(this, BlurAnimationValue, blur, time, [this](float value) {
    BlurAnimationValue = value;
    SetBlurValue(value);
  });
  tween->SetEase(Ease::Linear)->OnComplete(this, std::move(onComplete));
  return autoPlay ? tween : tween->Pause();
}

void ScreenWithBackground::RestoreBlur() {
  if (UseBlur) SetBlurValue(1);
}

void ScreenWithBackground::SaveSnapshot() {
  if (!_snapshotTexture) return;
  auto copy = New<RenderTexture>(_snapshotTexture->Size(), "Saved snapshot");
  Blit(*_snapshotTexture, *copy);
  _snapshotTexture = copy;
}

void ScreenWithBackground::ShowWithDelay(float delay, bool block, Callback started, Callback onComplete) {
  if (block) ZorvikScreen::LockInput();
  _isBlocking = _isBlocking || block;
  ShowLater(delay, std::move(started), std::move(onComplete));
}

Task<> ScreenWithBackground::ShowLater(float delay, Callback started, Callback onComplete) {
  co_await Delay(delay);
  // The screen may have ended during the delay, and then must not be shown.
  if (HasEnded()) co_return;
  PlayShowAnimation(OnBehalfOf(this, [this, onComplete] {
    EndBlock();
    TryInvoke(onComplete);
  }));
  // Called once the animation has been set going, not when it is complete.
  TryInvoke(started);
}

void ScreenWithBackground::EndBlock() {
  // The flag is cleared as it is read, so completion and a later OnDestroy unlock only once
  // between them.
  if (std::exchange(_isBlocking, false)) ZorvikScreen::UnlockInput();
}

}  // namespace ui::zorvik
