#pragma once

#include "engine/tasks/CompletionSource.h"
#include "game/core/graph/State.h"

namespace ui::zorvik {
class ZorvikFullscreen;
class ZorvikPopupScreen;
}  // namespace ui::zorvik

namespace legacy {

// The host sells a subscription, for which the menu has made room from where the player came. If they don't buy it, the
// menu comes back. There is one such state for each menu; they are listed in the .cpp file.
class PaymentState final : public core::graph::State {
 public:
  void OnEnter() override;
  void OnExit() override;

 private:
  void Init() override;
  Task<> StopWaiting(CompletionSource<> answered);
  void Return();

  std::string _idleStateId;
  Ref<ui::zorvik::ZorvikPopupScreen> _popup;
  // The list of services, which may lie below.
  Ref<ui::zorvik::ZorvikPopupScreen> _landing;
  bool _isOverLanding = false;
  // How many of them are still on their way out.
  int _leaving = 0;
  // By the host, whose screen may take a moment to come.
  CompletionSource<> _answered;
  enum class Step { MakingRoom, Waiting, Returning } _step = Step::Waiting;
  Ref<ui::zorvik::ZorvikFullscreen> _subscribedScreen;
};

}  // namespace legacy
