/*
 * Connects the buttons of a view with the purchase command. Constructing the entity is enough to
 * make it work, as all subscriptions are made there.
 */
#pragma once

#include "engine/streams/Command.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/town/map/items/DevMapItemProvider.h"
#include "game/town/map/purchasing/DevPurchaseUiView.h"
#include "game/town/map/purchasing/PurchaseConfig.h"

namespace town::map {

// The panel that buys random items in the developers' town.
class DevPurchaseUiEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<Command<PurchaseConfig>> PurchaseMapItem;
    Ref<DevPurchaseUiView> UiTemplate;
    Ref<DevMapItemProvider> DevMapItems;
  };

  explicit DevPurchaseUiEntity(Ctx ctx);

 private:
  void Purchase(const Ref<data::MapItem>& item);

  Ctx _ctx;
  // Created from `Ctx::UiTemplate` in the constructor; the button actions reach the panel through
  // it.
  Ref<DevPurchaseUiView> _view;
};

}  // namespace town::map
