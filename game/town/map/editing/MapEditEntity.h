/*
 * Declares the link between those who start an edit and the panel that shows it. Everything comes
 * in through Ctx: streams that announce edits and places, and the means to route, load assets and
 * open the shop.
 */
#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/town/map/editing/DecorPlaceSelectedEvent.h"
#include "game/town/map/editing/MapEditUiConfig.h"
#include "game/town/shop/ShopEvents.h"
#include "game/town/ui/IUiCommon.h"

namespace content {
class KeyedAssetLoader;
}

namespace town::UiWidgetIds {
// Also the name under which the panel is found below the widget mount point.
inline constexpr auto MapEditing = "MapEditing";
}

namespace town::map {

class MapEditUiView;

// Brings the edit panel onto the screen for whoever begins to place something.
class MapEditEntity final : public BaseDisposable {
 public:
  struct Ctx {
    // Each config starts an edit on the same panel, which is set up anew for it.
    Observable<MapEditUiConfig> ShowEditingUi;
    Ref<ReadOnlyProperty<bool>> IsAwaitConfirm;
    Ref<MapEditUiView> MapEditUiTemplate;
    Ref<IUiCommon> UiCommon;
    Ref<content::KeyedAssetLoader> AssetLoader;
    Ref<Command<shop::ShopCategoryOpenEvent>> OpenShopCategories;
    // Replaces the way back.
    std::function<void(const std::vector<RouteState>&)> OverrideHistory;
    Observable<DecorPlaceSelectedEvent> OnDecorPlaceSelected;
    Observable<> OnDistrictPlaceSelected;
    // Heard twice: by the panel, and by this entity, which then changes the route.
    Observable<> OnDecorPlaced;
  };

  explicit MapEditEntity(Ctx ctx);

 private:
  void ShowEditingUi(bool noBack);
  void ShowShopDistricts();

  Ctx _ctx;
};

}  // namespace town::map
