#include "game/legacy/seasons/SeasonalEventsMonitor.h"

#include "engine/base/Snapshot.h"
#include "engine/data/Records.h"
#include "engine/frame/Clock.h"
#include "game/api/endpoints/SeasonalRequests.h"
#include "game/api/requests/Api.h"
#include "game/legacy/config/features/FeatureNames.h"
#include "game/legacy/seasons/EventRequests.h"
#include "game/minigames/frame/levels/MinigameNames.h"

namespace legacy {

using data::Events;
namespace MinigameNames = minigames::frame::MinigameNames;

namespace {

struct ListUpdate final : BaseDisposable {};

// These begin for a player only when their landing is asked for in a way of its own.
bool HasToBeJoined(const Events& event) {
  return event.LandingId == MinigameNames::BlackFriday || event.LandingId == MinigameNames::SpringEventTradory;
}

// Of the seasons that this town has something for, in the order in which they begin.
std::vector<Events> Playable(const data::SeasonalEventsMain& announced) {
  std::vector<Events> events;
  for (auto& event : announced.Events) {
    if (!event || !std::ranges::count(MinigameNames::ForSeasonalEvents::All, event->LandingId)) continue;
    events.insert(std::ranges::upper_bound(events, event->StartAt, {}, &Events::StartAt), *event);
  }
  return events;
}

}  // namespace

SeasonalEventsMonitor::SeasonalEventsMonitor(Ctx ctx)
    : _ctx(std::move(ctx)), _isEnabled(_ctx.GetFeatureEnabled(std::string(FeatureNames::ShowSeasonalEvents))) {
  AddTo(this, _ctx.UserId->Subscribe([this](const std::string& id) { OnUserKnown(id); }));
  AddTo(this, _ctx.TovnikLoaded->Subscribe([this](bool isLoaded) { OnTownLoaded(isLoaded); }));
  AddTo(this, _ctx.UpdateDataCommand->Subscribe([this] { Update(); }));
  AddTo(this, _isEnabled->Subscribe([this] { Update(); }));
}

// It is empty while the same player comes back from a game, too.
void SeasonalEventsMonitor::OnUserKnown(const std::string& userId) {
  if (userId.empty()) return;
  if (std::exchange(_player, userId) != userId) SetEvents({}, 0);
  if (_isTownLoaded) Update();
}

void SeasonalEventsMonitor::OnTownLoaded(bool isLoaded) {
  if (_isTownLoaded) return;
  if (!isLoaded) return Log::Error("SeasonalEventsMonitor: tovnik load failed");
  _isTownLoaded = true;
  Update();
}

void SeasonalEventsMonitor::Update() {
  if (_isEnabled->Value() && !_ctx.UserId->Value().empty()) UpdateEvents();
}

Task<> SeasonalEventsMonitor::UpdateEvents() {
  _lastDataProcessResult->Set(false);
  auto update = New<ListUpdate>();
  _update->Set(update);
  auto response = co_await The<api::Api>().Get<api::SeasonalEventsMainApiRequest>()->ExecuteUntilAnswered(*update);
  if (update->IsDisposed()) co_return;
  if (!response->Success) co_return Log::Warning("There is no list of seasons: {}", response->ErrorMessage);
  auto announced = FromJsonText<Ref<data::SeasonalEventsMain>>(response->Bytes);
  double lead = double(announced->CurrentTimestamp) - The<Clock>().RealTime();
  auto events = Playable(*announced);

  // The first that the backend names, which needn't be the first to begin.
  auto special = std::ranges::find_if(announced->Events, [](auto& event) { return event && HasToBeJoined(*event); });
  if (special != announced->Events.end()) {
    co_await EventRequests::PostLanding(update, (*special)->SeasonalBusinessId);
  }
  if (update->IsDisposed()) co_return;
  SetEvents(events, lead);
  _lastDataProcessResult->Set(true);
}

// What is open of a season must not close only because there is a fresh list.
void SeasonalEventsMonitor::SetEvents(const std::vector<Events>& events, double serverLead) {
  for (auto& [id, known] : Snapshot(_seasonalEvents->Entries())) {
    if (!std::ranges::count(events, known->Announced())) Remove(id);
  }
  std::set<std::string> told;
  for (auto& event : events) {
    auto& id = event.SeasonalBusinessId;
    if (!told.insert(id).second) throw BadData(fmt::format("The season {} is announced twice", id));
    auto* known = _seasonalEvents->Find(id);
    if (known) (*known)->SetServerLead(serverLead);
    _seasonalEvents->Set(id, known ? *known : AddTo(this, New<EventData>(event, serverLead)));
  }
}

void SeasonalEventsMonitor::Remove(const std::string& seasonalBusinessId) {
  auto data = _seasonalEvents->At(seasonalBusinessId);
  _seasonalEvents->Remove(seasonalBusinessId);
  data->Dispose();
}

}  // namespace legacy
