/*
 * Puts the host's latest answers on the card, each into a text of its own that the next answer of
 * its kind overwrites. The buttons are only bound here; what they do is left to whoever holds the
 * view.
 */
#include "game/legacy/pedometer/PedometerCanvasView.h"

#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"
#include "game/ui/quor/common/UiButton.h"
#include "game/ui/town-common/UiSwitcher.h"

namespace legacy {

COMPONENT(PedometerCanvasView)

void PedometerCanvasView::Fields(engine::Fields& f) {
  f("Start", Start);
  f("Sync", Sync);
  f("RuntimeMode", RuntimeMode);
  f("Close", Close);
  f("StartStepsTrackingResponse", _startStepsTrackingResponse);
  f("SyncStepsResponse", _syncStepsResponse);
  f("StepsUpdateResponse", _stepsUpdateResponse);
  f("RuntimeModeSwitcher", _runtimeModeSwitcher);
}

// Starts as off, without the animation that ShowRuntimeMode plays.
void PedometerCanvasView::OnAwake() { _runtimeModeSwitcher->SetValue(false); }

void PedometerCanvasView::ShowStartStepsTrackingResponse(const host::StartStepsTrackingResponse& response) {
  _startStepsTrackingResponse->SetText(std::string(NameOf(response.Result)));
}

void PedometerCanvasView::ShowSyncStepsResponse(const host::SyncStepsResponse& response) {
  _syncStepsResponse->SetText(std::string(NameOf(response.Result)));
}

void PedometerCanvasView::ShowStepsUpdateResponse(const host::StepsUpdateResponse& response) {
  constexpr float Stretch = 1.12f, Duration = 0.25f;
  _stepsUpdateResponse->SetText(std::to_string(response.StepsCount));
  // Steps may arrive faster than the 0.25 seconds of a hop. The old tween has to stop before the
  // scale jumps to 1.12, or two would pull at the same text on the way back to 1.
  Cancel(_hop);
  _stepsUpdateResponse->GetTransform().SetLocalScale(Vec3(Stretch));
  _hop = ScaleTo(_stepsUpdateResponse, 1, Duration)->SetEase(Ease::OutQuad);
}

void PedometerCanvasView::ShowRuntimeMode(bool isOn) {
  _runtimeModeSwitcher->PlayValue(isOn);
  if (!isOn) _stepsUpdateResponse->SetText("");
}

}  // namespace legacy
