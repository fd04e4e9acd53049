/*
 * Moves a handle and fades a background together. `SetValue` starts the same sequence as
 * `PlayValue` and completes it at once, so both end in the same pose.
 */
#include "game/ui/town-common/UiSwitcher.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/canvas/Graphic.h"
#include "engine/scene/Register.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/Tweens.h"

namespace ui::town {

COMPONENT(UiSwitcher)

void UiSwitcher::Fields(engine::Fields& f) {
  f("EnabledBackground", _enabledBackground);
  f("HandleRect", _handleRect);
  f("HandlePositionKeys", _handlePositionKeys);
  f("SwitchDuration", _switchDuration);
}

void UiSwitcher::OnDisable() {
  // Completing instead of cancelling keeps the handle from being left halfway.
  if (_tween) _tween->Complete();
}

void UiSwitcher::SetValue(bool isOn) {
  PlayValue(isOn);
  _tween->Complete();
}

void UiSwitcher::PlayValue(bool isOn) {
  Cancel(_tween);
  // `isOn` is also the index of the key: false is 0, true is 1.
  _tween = New<Sequence>()
               ->Append(MoveAnchoredTo(_handleRect, _handlePositionKeys->Get(isOn), _switchDuration))
               ->Join(FadeTo(_enabledBackground, isOn ? 1 : 0, _switchDuration));
}

bool UiSwitcher::IsPlaying() const { return _tween && !_tween->IsOver(); }

}  // namespace ui::town
