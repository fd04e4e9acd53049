#pragma once

#include "game/core/view/UiComponent.h"
#include "game/host/older/NativeResponses.h"

namespace engine {
class Text;
class Tween;
}  // namespace engine
namespace ui::quor {
class UiButton;
}
namespace ui::town {
class UiSwitcher;
}

namespace legacy {

// A card for developers: how the host counts steps, and what it answers.
class PedometerCanvasView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;

  void ShowStartStepsTrackingResponse(const host::StartStepsTrackingResponse& response);
  void ShowSyncStepsResponse(const host::SyncStepsResponse& response);
  void ShowStepsUpdateResponse(const host::StepsUpdateResponse& response);
  // Without it, the steps on the card would soon be out of date, so there are none.
  void ShowRuntimeMode(bool isOn);

  Ref<ui::quor::UiButton> Start, Sync, RuntimeMode, Close;

 private:
  Ref<Text> _startStepsTrackingResponse, _syncStepsResponse, _stepsUpdateResponse;
  Ref<ui::town::UiSwitcher> _runtimeModeSwitcher;
  Ref<Tween> _hop;
};

}  // namespace legacy
