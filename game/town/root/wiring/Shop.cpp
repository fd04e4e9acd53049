/*
 * Builds the shop and connects it to the map, the missions, the rewards and the mini games. The
 * shop receives its own opening commands from the shared topic, so other features open it without
 * holding it. What it asks of others goes out through their commands, and what happens on the map
 * or in the missions comes back as shared events.
 */
#include "game/town/root/wiring/Shop.h"

#include "game/town/root/TovnikConfig.h"
#include "game/town/root/wiring/Input.h"
#include "game/town/root/wiring/Map.h"
#include "game/town/root/wiring/MiniGames.h"
#include "game/town/root/wiring/Missions.h"
#include "game/town/root/wiring/Outside.h"
#include "game/town/root/wiring/Player.h"
#include "game/town/root/wiring/Rewards.h"
#include "game/town/root/wiring/Sounds.h"
#include "game/town/root/wiring/Town.h"
#include "game/town/root/wiring/Ui.h"
#include "game/town/shop/ShopEntity.h"

namespace town::wiring {

// Runs after AddUserResources and AddGlintraPlaque, whose results are copied here. The item cache
// needs no step, as it is created along with the topic. Root is null until this returns.
void AddShop(Town& town) {
  town.Shop->Root = town.Add<shop::ShopEntity>({
      .ShopConfig = town.Config->ShopConfig,
      .TovnikUrlsConfig = town.Files.TovnikUrlsConfig,
      .UiCommon = town.Ui->UiCommon,
      .AssetLoader = town.AssetLoader,
      .NetworkClient = town.App.NetworkClient,
      .LegacyAnalytics = town.App.Analytics,
      .TallyxAnalytics = town.App.TallyxAnalytics,
      .PlaySound = town.Sounds->PlaySound,
      .PlayHaptic = town.App.PlayHaptic,
      .SetInputLocked = town.Input->SetInputLocked,
      .ApplicationFocusChanged = town.ApplicationFocusChanged,

      .OpenShop = town.Shop->OpenShop,
      .OpenCategories = town.Shop->OpenShopCategories,
      .OpenCard = town.Shop->OpenShopCard,
      .ResetSavedPurchase = town.Shop->ResetSavedPurchase,

      .PurchaseMapItem = Executes(town.Map->PurchaseMapItem),
      .IsAwaitConfirm = town.Map->IsAwaitConfirm,
      .OpenMiniGames = Executes(town.MiniGames->OpenMiniGames, minigames::ShowMiniGamesEvent()),
      .ShowRewardObtain = town.Rewards->OpenRewardObtain,
      .OpenWebView = town.Outside->OpenWebView,

      .UserResources = town.Player->UserResources,
      .GlintraPlaque = town.Player->GlintraPlaque,
      .ShopItemCache = town.Shop->ShopItemCache,
      .PlacedDistrictTypes = town.Map->PlacedDistrictTypes,
      .MapItemPlaced = town.Map->MapItemPurchased,
      .MapItemRemoved = town.Map->MapItemSold,
      .MissionAccomplished = town.Missions->MissionAccomplished,
  });
}

}  // namespace town::wiring
