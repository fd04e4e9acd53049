#include "game/town/root/wiring/Shop.h"

#include "game/content/KeyedAssetLoader.h"
#include "game/town/root/TovnikConfig.h"
#include "game/town/root/wiring/Town.h"
#include "game/town/root/wiring/Ui.h"
#include "game/town/shop/cards/CardSetupLogic.h"
#include "game/town/shop/cards/ShopAssetsLoadLogic.h"
#include "game/town/ui/UserInterfaceEntity.h"

namespace town::wiring {

void AddShopCards(Town& town) {
  auto pictures = town.Add<shop::ShopAssetsLoadLogic>({.AssetLoader = town.AssetLoader});
  town.Shop->Cards = town.Add<shop::CardSetupLogic>({
      .Config = town.Config->CardsConfig,
      .TryLoadSprite = Calls(pictures, &shop::ShopAssetsLoadLogic::TryLoadSprite),
      .UiPoolParent = town.Ui->Root->PoolParent(),
  });
}

}  // namespace town::wiring
