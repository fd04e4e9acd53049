/*
 * Lets an entry in the debug panel open a view whose buttons send step tracking requests to the
 * host, and shows in it what the host answers. Requests leave through Send and answers arrive on
 * their own through NativeCallback, so nothing pairs one with the other. The subscriptions last as
 * long as the entity, not as long as the view is visible, so an answer that comes while it is
 * hidden is written into it too.
 */
#include "game/legacy/pedometer/PedometerEntity.h"

#include "game/content/TemplateContent.h"
#include "game/core/debug/DebugPanelWrapper.h"
#include "game/legacy/pedometer/PedometerCanvasView.h"
#include "game/ui/quor/common/UiButton.h"

namespace legacy {

using host::GameTypes;

PedometerEntity::PedometerEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, New<DebugPanelWrapper>())->AddOption("Pedometer", [this] { Show(); }, "Default");
  _view = AddTo(this, content::AsTemplateContent(_ctx.PedometerCanvasView, _ctx.MountPoint.Get()))->Get();
  _view->Owner().SetActive(false);

  AddTo(this, _view->Start->Clicked().Subscribe([this] { Send(GameTypes::START_STEPS_TRACKING_REQUEST); }));
  AddTo(this, _view->Sync->Clicked().Subscribe([this] { Send(GameTypes::SYNC_STEPS_REQUEST); }));
  // Asks for the opposite of the mode last sent. It starts as false, so the first click sends
  // true.
  AddTo(this, _view->RuntimeMode->Clicked().Subscribe([this] { SetRuntimeMode(!_isRuntimeMode); }));
  AddTo(this, _view->Close->Clicked().Subscribe([this] { Hide(); }));

  AddTo(this, host::Only<host::StartStepsTrackingResponse>(_ctx.NativeCallback).Subscribe([this](auto& response) {
    _view->ShowStartStepsTrackingResponse(response);
  }));
  AddTo(this, host::Only<host::SyncStepsResponse>(_ctx.NativeCallback).Subscribe([this](auto& response) {
    _view->ShowSyncStepsResponse(response);
  }));
  AddTo(this, host::Only<host::StepsUpdateResponse>(_ctx.NativeCallback).Subscribe([this](auto& response) {
    _view->ShowStepsUpdateResponse(response);
  }));
}

void PedometerEntity::Show() { _view->Owner().SetActive(true); }

void PedometerEntity::Hide() {
  _view->Owner().SetActive(false);
  // Sent on every Hide, even when the mode is off already.
  SetRuntimeMode(false);
}

void PedometerEntity::Send(GameTypes type, const Json& members) {
  _ctx.NativeBridge->SendToNative(host::NativeBridgeJsonBuilder::CreateTypeData(type, members));
}

void PedometerEntity::SetRuntimeMode(bool isOn) {
  _isRuntimeMode = isOn;
  Send(GameTypes::TOGGLE_STEPS_RUNTIME_MODE, {{"isEnabled", isOn}});
  _view->ShowRuntimeMode(isOn);
}

}  // namespace legacy
