/*
 * Fades a screen in and out by a single share between 0 and 1. Show() and Hide() only set the
 * direction, OnUpdate() moves the share that way by real time, and Pose() turns it into opacity
 * and place. The object switches itself off once the share is back at 0.
 */
#include "standins/host/screens/Curtain.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/RectTransform.h"
#include "engine/math/Easing.h"
#include "engine/scene/SceneObject.h"
#include "engine/tasks/Waits.h"

namespace standins::host {

void Curtain::Fields(engine::Fields& f) {
  f("Group", _group);
  f("Sheet", _sheet);
  f("Away", _away);
  f("Duration", _duration);
}

void Curtain::OnAwake() {
  if (_sheet) _place = _sheet->AnchoredPosition();
}

void Curtain::OnUpdate() {
  float step = The<Clock>().RealDeltaTime() / Duration();
  // With a duration of 0.35 s, a frame of 0.07 s moves the share by 0.2. A turn midway goes on
  // from where it is.
  _share = std::clamp(_share + (_isShown ? step : -step), 0.0f, 1.0f);
  Pose();
  if (!_isShown && _share == 0) Owner().SetActive(false);
}

void Curtain::Show() {
  _isShown = true;
  Owner().SetActive(true);
  Pose();
}

void Curtain::ShowAtOnce() {
  _share = 1;
  Show();
}

void Curtain::Hide() {
  _isShown = false;
  // Touches reach the game from now on, not only from the next Pose().
  _group->BlocksRaycasts = false;
}

Task<> Curtain::UntilStill() {
  // Comparing exactly is fine, as the clamp in OnUpdate() ends on 0 or 1 itself.
  co_await WaitUntil([this] { return _share == (_isShown ? 1 : 0); });
}

void Curtain::Pose() {
  float eased = Easing(Ease::OutCubic).At(_share);
  _group->Alpha = eased;
  _group->BlocksRaycasts = _isShown;
  if (_sheet) _sheet->SetAnchoredPosition(_place + _away * (Slides ? 1 - eased : 0));
}

}  // namespace standins::host
