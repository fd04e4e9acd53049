/*
 * Creates the edit panel once and connects it to the router, the shop and the placing events. A
 * config from ShowEditingUi fills the panel and then routes to it. A placed decor leads to a
 * passing route, and the panel's shop button to the shop with a new history.
 */
#include "game/town/map/editing/MapEditEntity.h"

#include "game/town/map/editing/MapEditUiEntity.h"
#include "game/town/shop/ShopWidgets.h"
#include "game/town/ui/UiWidgetIds.h"

namespace town::map {

// The panel's callbacks use this entity, so AddTo ties the panel's life to it. A decor that does
// not match its district counts half: a progress of 0.2 becomes 0.1.
MapEditEntity::MapEditEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  auto panel = AddTo(this, New<MapEditUiEntity>({
                               .ViewTemplate = _ctx.MapEditUiTemplate,
                               .WidgetMountPoint = _ctx.UiCommon->WidgetMountPoint(),
                               .IsAwaitConfirm = _ctx.IsAwaitConfirm,
                               .AssetLoader = _ctx.AssetLoader,
                               .BackButtonClicked = _ctx.UiCommon->BackButtonClicked(),
                               .UiUndo = [this] { _ctx.UiCommon->Undo(); },
                               .OpenShopDistricts = [this] { ShowShopDistricts(); },
                               .OnDecorPlaceSelected = _ctx.OnDecorPlaceSelected,
                               .OnDecorPlaced = _ctx.OnDecorPlaced,
                               .OnDistrictPlaceSelected = _ctx.OnDistrictPlaceSelected,
                               .GetNonMatchingProgress = [](float progress) { return progress / 2; },
                           }));
  // The routes below name the panel by this id.
  _ctx.UiCommon->Widgets()->Add(UiWidgetIds::MapEditing, panel);
  AddTo(this, _ctx.ShowEditingUi.Subscribe([this, panel](const MapEditUiConfig& config) {
    // The panel gets its config before the route brings it up, so it does not arrive with the
    // content of the previous edit.
    panel->Setup(config);
    ShowEditingUi(config.NoBack);
  }));
  // The town comes next, and links wait for it.
  AddTo(this, _ctx.OnDecorPlaced.Subscribe(
                  [this] { _ctx.UiCommon->Route(RouteState{{UiWidgetIds::MapEditing}, {.IsPassing = true}}); }));
}

void MapEditEntity::ShowEditingUi(bool noBack) {
  RouteState state{.Widgets = {UiWidgetIds::MapEditing}};
  // With NoBack set, the route names the panel alone and the back button is not asked for.
  if (!noBack) state.Widgets.push_back(UiWidgetIds::BackButton);
  _ctx.UiCommon->Route(state);
}

// The way back from there leads over the shop's dashboard to the town, and not into the edit.
void MapEditEntity::ShowShopDistricts() {
  _ctx.OpenShopCategories->Execute({.Category = shop::ShopCategory::Districts,
                                    .ButtonId = shop::ShopButtonAnalyticsId::MapEditingNoPlace,
                                    .NavigatedFrom = shop::ShopNavigationSource::MapEditing});
  // Comes after the command, because a subscriber may route to the shop at once and so change the
  // history that is replaced here. The last state is the nearest: the first step back shows the
  // dashboard, the second the HUD.
  TryInvoke(_ctx.OverrideHistory, {RouteState{UiWidgetIds::HudWidgets()}, shop::StateWith(UiWidgetIds::ShopDashboard)});
}

}  // namespace town::map
