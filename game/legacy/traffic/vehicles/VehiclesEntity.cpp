/*
 * Decides which products drive on the roads. A product waits in _inactive until Spawn moves it to
 * _active and then loads its view, so an active vehicle may have no Unit yet. Frames drive the
 * units, even steps let them look, and an interval adds one vehicle at a time up to the desired
 * amount. When a way ends or a spawn fails, Release puts the vehicle back to wait.
 */
#include "game/legacy/traffic/vehicles/VehiclesEntity.h"

#include "engine/frame/Calendar.h"
#include "engine/frame/Clock.h"
#include "engine/frame/FixedSteps.h"
#include "engine/streams/Timers.h"
#include "game/core/ext/CollectionExtensions.h"
#include "game/legacy/traffic/roads/CurvePath.h"
#include "game/legacy/traffic/vehicles/VehicleUnitEntity.h"
#include "game/legacy/traffic/vehicles/VehicleView.h"
#include "game/legacy/traffic/vehicles/VehiclesProvider.h"

namespace legacy {

VehiclesEntity::VehiclesEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, EveryFrame().Subscribe([this] { Update(); }));
  AddTo(this, EveryFixedUpdate().Subscribe([this] {
    for (auto& vehicle : _active) {
      if (vehicle->Unit) vehicle->Unit->Look(The<FixedSteps>().Length());
    }
  }));
  AddTo(this, Interval(_ctx.Provider->RecycleConfig.Interval).Subscribe([this] { RecycleOne(); }));
}

void VehiclesEntity::OnDispose() {
  while (!_active.empty()) Release(_active.back());
}

void VehiclesEntity::AddProduct(int64_t productId, std::string assetKey) {
  _inactive.push_back(New<Vehicle>(productId, std::move(assetKey)));
}

void VehiclesEntity::RemoveProduct(int64_t productId) {
  auto isIt = [productId](auto& vehicle) { return vehicle->ProductId == productId; };
  auto active = std::ranges::find_if(_active, isIt);
  // Release moves the vehicle to _inactive, so the erase below must come after it to remove the
  // product for good.
  if (active != _active.end()) Release(*active);
  std::erase_if(_inactive, isIt);
}

std::optional<int64_t> VehiclesEntity::TryGetProduct(const Ref<VehicleView>& view) const {
  for (auto& vehicle : _active) {
    if (vehicle->Unit && vehicle->Unit->View() == view) return vehicle->ProductId;
  }
  return {};
}

void VehiclesEntity::Update() {
  float seconds = The<Clock>().DeltaTime();
  for (size_t i = 0; i < _active.size();) {
    Ref<Vehicle> vehicle = _active[i];
    if (!vehicle->Unit || vehicle->Unit->Drive(seconds)) {
      ++i;
    } else {
      // The next vehicle moves into this index, so i stays as it is.
      Release(vehicle);
    }
  }
}

void VehiclesEntity::SpawnInitialProducts() {
  size_t desired = size_t(std::max(1, _ctx.Provider->RecycleConfig.InitialDesiredAmount));
  // No more points than waiting vehicles are asked for, as each one takes a vehicle out of
  // _inactive.
  for (auto& point : GetRandomPoints(std::min(desired, _inactive.size()))) {
    Spawn(DrawOneOf(_inactive), point, _ctx.Provider->MovementConfig.MaxSpeed);
  }
}

// One in the middle of each stretch of the roads.
std::vector<SpawnPointInfo> VehiclesEntity::GetRandomPoints(size_t count) const {
  constexpr float AreaLength = 10;
  std::vector<SpawnPointInfo> points;
  for (auto& path : _ctx.Roads->Paths()) {
    // A path of 25 has two stretches of 12.5, with points at 6.25 and 18.75. One shorter than 10
    // gets none.
    int stretches = int(path->Length() / AreaLength);
    for (int i = 0; i < stretches; ++i) points.push_back({path, path->Length() / float(stretches) * (float(i) + 0.5f)});
  }
  auto now = The<Calendar>().LocalNow().time_since_epoch();
  Shuffle(points, int(std::chrono::floor<std::chrono::seconds>(now).count() % 60));
  points.resize(std::min(points.size(), count));
  return points;
}

void VehiclesEntity::RecycleOne() {
  auto& spawns = _ctx.Roads->RecycleSpawns();
  if (_inactive.empty() || spawns.empty() || int(_active.size()) >= _ctx.Provider->RecycleConfig.DesiredAmount) return;
  auto& vehicle = DrawOneOf(_inactive);
  auto& spawn = DrawOneOf(spawns);
  // When the drawn spawn is taken, no other is tried until the next interval.
  if (!spawn->HasObstacle()) Spawn(vehicle, spawn->GetSpawnPointInfo(), 0);
}

// The vehicle comes by value: RecycleOne passes a reference into _inactive, which the first erase
// changes, and the vehicle must also last through the wait.
Task<> VehiclesEntity::Spawn(Ref<Vehicle> vehicle, SpawnPointInfo point, float speed) {
  std::erase(_inactive, vehicle);
  _active.push_back(vehicle);
  Ref<VehicleView> view;
  try {
    view = co_await _ctx.ViewBuilder->SpawnAsync(vehicle->AssetKey);
    // It may have been sold meanwhile.
    bool isWanted = std::ranges::find(_active, vehicle) != _active.end();
    Route route = view && isWanted ? MakeRoute(point.Path) : Route();
    if (!route.empty()) {
      vehicle->Unit = New<VehicleUnitEntity>({_ctx.Provider, view, std::move(route), point.Distance, speed});
      co_return;
    }
  } catch (...) {
    Log::Exception();
  }
  // Failures and unwanted vehicles end here. The Unit was never set, so Release below doesn't give
  // the view back a second time.
  _ctx.ViewBuilder->Release(view);
  Release(vehicle);
}

// From now on it waits again.
void VehiclesEntity::Release(const Ref<Vehicle>& vehicle) {
  // The argument may refer to an element of _active, as from OnDispose, so a copy holds the
  // vehicle during the erase.
  Ref<Vehicle> released = vehicle;
  // A vehicle removed while its view was loading is released again by Spawn; stopping here keeps
  // it from returning to _inactive.
  if (std::erase(_active, released) == 0) return;
  _inactive.push_back(released);
  if (auto unit = std::exchange(released->Unit, nullptr)) _ctx.ViewBuilder->Release(unit->View());
}

// A stroll, and then the shortest way to where a road ends.
Route VehiclesEntity::MakeRoute(const Ref<CurvePath>& start) {
  constexpr int StrollLength = 6;
  auto& roads = *_ctx.Roads;
  if (roads.ReachableEndPaths(*start).empty()) return {};
  // The stroll keeps to paths from which an end can be reached, so the draw below has something to
  // choose from.
  Route route = PathNodeSearch::RandomPath(
      start, StrollLength, [&](const CurvePath& path) { return !roads.ReachableEndPaths(path).empty(); });
  Ref<CurvePath> last = route.back();
  route.pop_back();
  std::ranges::move(_pathSearch.FindPath(last, DrawOneOf(roads.ReachableEndPaths(*last))), std::back_inserter(route));
  return route;
}

}  // namespace legacy
