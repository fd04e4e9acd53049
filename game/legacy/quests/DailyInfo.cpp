/*
 * Joins two facts, whether the backend grants the player daily quests and whether their building
 * stands, into one status that others observe. The constructor subscribes to the buildings, to
 * purchases and to the player's id: the first two settle the building's flag, and the id sends a
 * request whose answer settles the other. Each change of a flag ends in UpdateStatus.
 */
#include "game/legacy/quests/DailyInfo.h"

#include "game/analytics/named/AnalyticsEvents.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/api/endpoints/MissionRequests.h"
#include "game/api/requests/Api.h"
#include "game/legacy/products/BuildingView.h"

namespace legacy {

namespace {

struct DailyStatusInfo {
  struct Flags {
    bool HasDaily = false, HasNewMissions = false;

    void Fields(engine::Fields& f) {
      f("hasDaily", HasDaily, FieldOption::Required);
      f("hasNewMissions", HasNewMissions, FieldOption::Required);
    }
  };

  Flags Status;

  void Fields(engine::Fields& f) { f("status", Status, FieldOption::Required); }
};

bool IsDailyBuilding(const Ref<BuildingView>& building) {
  constexpr std::string_view DailyBuildingBusinessId = "daily_04_01";
  return building->MetaData.BusinessId == DailyBuildingBusinessId;
}

}  // namespace

DailyInfo::DailyInfo(Ctx ctx) : _ctx(std::move(ctx)) {
  // The list is read once, at the first showing; a building that comes later is caught by the
  // purchase below.
  AddTo(this, _ctx.AreBuildingsShown->Where([](bool areShown) { return areShown; }).First().Subscribe([this] {
    _hasBuilding = std::ranges::any_of(_ctx.GetBuildings(), IsDailyBuilding);
    UpdateStatus();
  }));
  AddTo(this, _ctx.BuildingPurchased->Where(IsDailyBuilding).Subscribe([this] {
    _hasBuilding = true;
    UpdateStatus();
    The<analytics::AnalyticsApi>().ReportEvent(analytics::AnalyticsEvents::daily_building_purchased);
  }));
  AddTo(this,
        _ctx.UserId->Where([](const std::string& id) { return !id.empty(); }).Subscribe([this] { RequestStatus(); }));
}

Task<> DailyInfo::RequestStatus() {
  auto response = co_await The<api::Api>().Get<api::ApiGlintraDailyStatus>()->ExecuteUntilAnswered(*this);
  if (IsDisposed() || !response->Success) co_return;
  api::ReadJson(response->Bytes, "ApiGlintraDailyStatus", [this](const Json& answer) {
    // Both flags are required, so an answer that lacks one fails here, before either member has
    // changed.
    auto flags = FromJson<DailyStatusInfo>(answer).Status;
    _hasNewMissions->Set(flags.HasNewMissions);
    _hasDaily = flags.HasDaily;
    UpdateStatus();
  });
}

void DailyInfo::EndDaily() {
  _hasDaily = false;
  UpdateStatus();
}

void DailyInfo::UpdateStatus() {
  using enum DailyStatus;
  // Quests without a building give Unlocked, a building without quests gives WasAvailable.
  _status->Set(_hasDaily ? (_hasBuilding ? Available : Unlocked) : (_hasBuilding ? WasAvailable : Unavailable));
  Log::Info("DAILY STATUS: {}", NameOf(_status->Value()));
}

}  // namespace legacy
