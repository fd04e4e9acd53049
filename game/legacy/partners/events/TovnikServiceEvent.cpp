/*
 * Fills the shared collection from the main screen's data and wants to run while the town is idle
 * and the collection holds something. Both a change of data and a change of idleness lead to
 * Update.
 */
#include "game/legacy/partners/events/TovnikServiceEvent.h"

#include "game/api/screens/MainScreenParser.h"

namespace legacy {

TovnikServiceEvent::TovnikServiceEvent(Ctx ctx) : _ctx(std::move(ctx)) {
  auto mainScreen = The<api::ApiData>().Get<api::MainScreenParser>();
  if (auto& data = mainScreen->GetLoadedData()) SetEvents(data->ServiceEvents);
  AddTo(this, mainScreen->DataChanged().Subscribe(
                  [this](const api::MainScreenData& data) { SetEvents(data.ServiceEvents); }));
  AddTo(this, _ctx.IsMainScreenIdle->Subscribe([this] { Update(); }));
}

void TovnikServiceEvent::SetEvents(const std::vector<api::ServiceEventInfo>& events) {
  _ctx.ServiceEvents->Clear();
  for (auto& event : events) {
    // Events of type None get no page, so counting them could open an empty screen.
    if (event.EventType != api::ServiceEventType::None) _ctx.ServiceEvents->Add(event);
  }
  Update();
}

void TovnikServiceEvent::Update() { SetWanted(_ctx.IsMainScreenIdle->Value() && _ctx.ServiceEvents->Count() > 0); }

void TovnikServiceEvent::Refresh() {
  _state->Set(EventState::Idle);
  Update();
}

void TovnikServiceEvent::OnRun() {
  ShowState("main_to_service_events", [](const std::string&, const std::string& to) {
    // The two ways out of the news: the close button and a page's button.
    return to == "main_screen_show" || to == "service_events_to_land";
  });
}

}  // namespace legacy
