/*
 * Builds the districts of the town and keeps them in step with the map. The constructor first
 * makes the shared grid of spots, the display of free spots and the collection of units, then the
 * purchase flow that uses them, the subscriptions, and after these the player's own districts.
 * From then on, commands and properties from outside lead to refreshes that go over all units. The
 * queries gather from the units anew at each call and keep nothing.
 */
#include "game/town/map/districts/DistrictsEntity.h"

#include "game/content/TransformContent.h"
#include "game/town/attractions/mining/MiningIndicatorView.h"
#include "game/town/map/decorgrids/IDecorGrids.h"
#include "game/town/map/districts/DistrictsConfig.h"
#include "game/town/map/districts/camera/CameraRectUpdateLogic.h"
#include "game/town/map/districts/editing/DistrictPurchaseLogic.h"
#include "game/town/map/districts/lightmaps/LightmapsLogic.h"
#include "game/town/map/districts/units/DistrictUnitsLogic.h"
#include "game/town/population/roads/SpawnPointView.h"

namespace town::map {

namespace {

// A pool whose copies lie below an object of their own.
template <class View>
Ref<content::TemplatePool<View>> AddRootedPool(BaseDisposable* owner, const char* rootName, const Ref<View>& original) {
  auto root = AddTo(owner, New<content::TransformContent>(rootName))->Get();
  return AddTo(owner, New<content::TemplatePool<View>>(original, root.Get(), true));
}

// Calls one getter on each unit and joins the lists into one, in the order of the units.
template <class T>
std::vector<T> OfAllDistricts(const IDistrictUnits& units, std::vector<T> (IDistrictUnit::*get)() const) {
  std::vector<T> all;
  for (auto& unit : units.GetAll()) std::ranges::move(std::invoke(get, *unit), std::back_inserter(all));
  return all;
}

}  // namespace

// The order matters: the purchase flow takes the grid, display and units that CreateUnits makes,
// and the refreshes at the end reach just the districts that exist by then.
DistrictsEntity::DistrictsEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  CreateUnits();
  CreatePurchasing();
  FollowTheMap();
  CreateInitialDistricts();
  AddTo(this, New<LightmapsLogic>({_ctx.Config->LightmapsConfig, _districtUnits, _ctx.UserId, _ctx.RefreshLightmap}));

  // A bridge needs both its districts, so this waits until the last one stands.
  RefreshBridges();
  RefreshWaterAndPlatforms();
  RefreshDecorGrids();
}

// The one grid of spots is shared: the units, the markers and the camera's rectangle all work from
// it.
void DistrictsEntity::CreateUnits() {
  auto& gridConfig = _ctx.Config->DistrictGridConfig;
  auto containers = AddRootedPool(this, DistrictRootName, _ctx.Config->DistrictContainerTemplate);
  auto markers = AddRootedPool(this, SpotRootName, _ctx.Config->SpotViewTemplate);
  auto viewFactory = AddTo(this, New<DistrictViewFactory>(_ctx.AssetLoader, containers));

  _grid = AddTo(this, New<DistrictGridLogic>());
  _spotsDisplay = AddTo(this, New<SpotsDisplayLogic>({.GridConfig = gridConfig, .ViewPool = markers, .Grid = _grid}));
  AddTo(this,
        New<CameraRectUpdateLogic>({.GridConfig = gridConfig, .SpotsGrid = _grid, .CameraRect = _ctx.CameraBoundRect}));
  _districtUnits = AddTo(this, New<DistrictUnitsLogic>({
                                   .ViewFactory = viewFactory,
                                   .DistrictGrid = _grid,
                                   .GridConfig = gridConfig,
                                   .PlacedDistrictTypes = _ctx.PlacedDistrictTypes,
                               }));
}

// The editing tools get this entity's own refreshes as callbacks, so a previewed district can
// change the bridges and platforms of the whole town. Editing and purchase hold the same
// completion command, which ties both to the same end of an edit.
void DistrictsEntity::CreatePurchasing() {
  DistrictEditingTools tools{
      .Grid = _grid,
      .SpotsDisplay = _spotsDisplay,
      .Focus = {_ctx.CameraControl, _ctx.Config->DistrictCameraConfig},
      .SceneClick = _ctx.SceneClick,
      .ClickFilters = _ctx.ClickFilters,
      .IsDistrictEditMode = _ctx.IsDistrictEditMode,
      .IsAwaitConfirm = _ctx.Purchasing.IsAwaitConfirm,
      .RefreshBridges = [this] { RefreshBridges(); },
      .RefreshPlatforms = [this] { RefreshWaterAndPlatforms(); },
      .OnPlaceSelected = _ctx.OnPlaceSelected,
  };
  auto editing = AddTo(this, New<DistrictEditingEntity>({
                                 .DistrictUnits = _districtUnits,
                                 .Tools = tools,
                                 .EditingComplete = _ctx.DistrictEditingComplete,
                             }));
  AddTo(this, New<DistrictPurchaseLogic>({
                  .Purchasing = _ctx.Purchasing,
                  .RequestPurchase = _ctx.RequestPurchase,
                  .MapItems = _ctx.MapItems,
                  .DistrictUnits = _districtUnits,
                  .Editing = editing,
                  .ShowEditingUi = _ctx.ShowEditingUi,
                  .EditingComplete = _ctx.DistrictEditingComplete,
                  .ClaimPurchaseReward = _ctx.ClaimPurchasedReward,
                  .DistrictsRefreshMap = _ctx.DistrictsRefreshMap,
                  .OpenHud = _ctx.OpenHud,
                  .MapItemPurchased = _ctx.MapItemPurchased,
              }));
}

// The subscriptions belong to the entity, so they end when it is disposed.
void DistrictsEntity::FollowTheMap() {
  AddTo(this, _ctx.RefreshBridges.Subscribe([this] { RefreshBridges(); }));
  AddTo(this, _ctx.RefreshPlatforms.Subscribe([this] { RefreshWaterAndPlatforms(); }));
  AddTo(this, _ctx.RefreshDecorGrids.Subscribe([this] { RefreshDecorGrids(); }));
  AddTo(this, _ctx.IsDecorEditMode->Subscribe([this](bool isEditing) { SetVisibleEditGridMeshes(isEditing); }));
  // The new value isn't passed on, as the refresh reads the property itself.
  AddTo(this, _ctx.IsWaterEnabled->Subscribe([this] { RefreshWaterAndPlatforms(); }));
}

void DistrictsEntity::CreateInitialDistricts() {
  // One odd record must not keep the player out of the town.
  for (auto& district : _ctx.MapItems->Districts()) {
    // Failures are caught for one district at a time, so the loop goes on: with a bad second of
    // three, the first and third still stand.
    LogFailures([&] {
      if (!district->PlacedCoord) throw InvalidOperation(fmt::format("The district {} has no spot", district->Id));
      _districtUnits->Create(district);
    });
  }
}

std::vector<Ref<population::ISplinePath>> DistrictsEntity::GetAllPaths() const {
  return OfAllDistricts(*_districtUnits, &IDistrictUnit::GetPaths);
}

std::vector<population::SpawnPointConfig> DistrictsEntity::GetAllSpawnPoints() const {
  return OfAllDistricts(*_districtUnits, &IDistrictUnit::GetSpawnPoints);
}

std::vector<Ref<population::INavSurfaceView>> DistrictsEntity::GetAllNavSurfaces() const {
  return OfAllDistricts(*_districtUnits, &IDistrictUnit::GetNavSurfaces);
}

std::vector<Ref<Collider>> DistrictsEntity::GetAllHideBubbleAreas() const {
  return OfAllDistricts(*_districtUnits, &IDistrictUnit::GetBubbleVisibilityBounds);
}

// A null indicator finds no district. Without that check it would match the first unit that has no
// indicator, and its id would come back instead of -1.
int64_t DistrictsEntity::GetDistrictIdByMiningIndicator(const Ref<attractions::MiningIndicatorView>& indicator) const {
  for (auto& unit : _districtUnits->GetAll()) {
    if (indicator && unit->GetMiningIndicator() == indicator) return unit->MapItem()->Id;
  }
  return -1;
}

Ref<attractions::MiningIndicatorView> DistrictsEntity::GetMiningIndicatorByDistrictId(int64_t id) const {
  auto unit = _districtUnits->Get(id);
  return unit ? unit->GetMiningIndicator() : nullptr;
}

Ref<data::DistrictMapItem> DistrictsEntity::GetDistrictMapItemByDistrictId(int64_t id) const {
  auto unit = _districtUnits->Get(id);
  return unit ? unit->MapItem() : nullptr;
}

void DistrictsEntity::SetBridgesVisibility(bool visible) {
  for (auto& unit : _districtUnits->GetAll()) unit->SetBridgesVisible(visible);
}

// Goes over all units, since a district that comes or goes changes what its neighbours need.
void DistrictsEntity::RefreshBridges() {
  for (auto& unit : _districtUnits->GetAll()) unit->RefreshBridges();
}

// Always both, so that a district that comes while the river is dry is dry, too.
void DistrictsEntity::RefreshWaterAndPlatforms() {
  for (auto& unit : _districtUnits->GetAll()) {
    unit->RefreshWater(_ctx.IsWaterEnabled->Value());
    unit->RefreshPlatform(_ctx.IsWaterEnabled->Value());
  }
}

// Makes grids just for the units that have none yet. Existing ones stay as they are, so this may
// run again after each purchase.
void DistrictsEntity::RefreshDecorGrids() {
  for (auto& unit : _districtUnits->GetAll()) {
    auto& item = *unit->MapItem();
    if (!_ctx.DecorGrids->Contains(item.Id)) _ctx.DecorGrids->Create(item, unit->View()->DistrictView->GridView);
  }
}

// Follows decor editing: turns setup mode on and hides the indicators, and does the reverse when
// editing ends. A unit may have no indicator.
void DistrictsEntity::SetVisibleEditGridMeshes(bool visible) {
  for (auto& unit : _districtUnits->GetAll()) {
    unit->SetSetupMode(visible);
    // It stands before what is put down near the water.
    if (auto gauge = unit->GetMiningIndicator()) gauge->Owner().SetActive(!visible);
  }
}

}  // namespace town::map
