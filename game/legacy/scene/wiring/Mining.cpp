/*
 * Places two kinds of stars over buildings, by handing the shared state of the map to an entity
 * for each. Both get the result of Products.Buildings(), which looks up the delegate at the moment
 * of the call, so AddProducts has to run first. Both use a MiningStarView, each from a template of
 * its own. The mining stars hang on a toggle that is read once here.
 */
#include "game/legacy/scene/wiring/Mining.h"

#include "game/legacy/maps/ContentMap.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/ShowMenu.h"
#include "game/legacy/mining/MiningEntity.h"
#include "game/legacy/mining/MiningStarView.h"
#include "game/legacy/mining/ServiceStarsEntity.h"
#include "game/legacy/partners/services/ServicePopupUI.h"
#include "game/legacy/products/BuildingControllerDelegate.h"
#include "game/legacy/scene/wiring/RegionMap.h"

namespace legacy::wiring {

namespace {

using core::BuildModeType;

void ShowPartner(int64_t partnerId) {
  // The popup learns where the player came from and which partner is meant before the state
  // changes, so that it has both when it is shown.
  auto popup = TheScreen<ServicePopupUI>();
  popup->CameFrom = ServicePopupUI::From::Town;
  popup->Choose(partnerId);
  ShowMenu("unlocked_service_idle");
}

}  // namespace

void AddMining(RegionMap& map) {
  if (!map.IsOn("toggle-mining")) return;
  // The stars begin as enabled, and ShuffleMode alone turns them off. Any other mode turns them on
  // again.
  auto areStarsEnabled = map.Keep(New<Property<bool>>(true));
  map.Keep(map.Products.BuildMode->Subscribe(
      [areStarsEnabled](BuildModeType mode) { areStarsEnabled->Set(mode != BuildModeType::ShuffleMode); }));
  map.Add<MiningEntity>({
      .Buildings = map.Products.Buildings(),
      .StarView = map.ContentMap->MiningStarView->GetComponent<MiningStarView>(),
      .TapPerform = map.Input.TapPerform,
      .IsMainScreenIdle = map.Menus.IsMainScreenIdle,
      .MiningStarsEnabled = areStarsEnabled,
      .BuildingPurchased = map.Products.BuildingPurchased,
      .BuildingSold = map.Products.BuildingSold,
      .UserProgress = map.Player.Progress,
      .Coins = map.Player.Coins,
      .PlayRewardVfx = map.Rewards.PlayRewardVfx,
  });
}

void AddServiceStars(RegionMap& map) {
  map.Add<ServiceStarsEntity>({
      .Buildings = map.Products.Buildings(),
      .StarView = map.ContentMap->ServiceStarView->GetComponent<MiningStarView>(),
      .TapPerform = map.Input.TapPerform,
      .BuildMode = map.Products.BuildMode,
      .IsMainScreenIdle = map.Menus.IsMainScreenIdle,
      .IsInMiniGameLoop = map.IsInMiniGameLoop,
      .ShowPartner = ShowPartner,
  });
}

}  // namespace legacy::wiring
