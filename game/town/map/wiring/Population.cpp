/*
 * Builds the characters, and the trade services that they share with the vehicles. The characters
 * walk on surfaces from both tiles and districts, so AddCharacters comes after AddTiles and
 * AddDistricts. TradeIn chooses the purchase request by item type, and in the developers' town it
 * answers by itself. It takes map.Editing.Purchasing as it stands, so AddPurchasing has to come
 * before any step that calls TradeIn.
 */
#include "game/town/map/wiring/Population.h"

#include "engine/assets/Assets.h"
#include "game/network/endpoints/MapRequests.h"
#include "game/network/endpoints/ShopRequests.h"
#include "game/town/map/items/DevMapItemProvider.h"
#include "game/town/map/tiles/TilesEntity.h"
#include "game/town/map/wiring/Map.h"
#include "game/town/population/characters/CharactersConfig.h"
#include "game/town/population/characters/CharactersEntity.h"
#include "game/town/population/characters/behavior/DecorPlacedEventLogic.h"
#include "game/town/ui/IUiCommon.h"
#include "game/town/ui/widgets/WaitSign.h"

namespace town::map::steps {

void InviteToNewDecors(Map& map) {
  // AddCharacters hands out the same WorldEvent, which is how news of a placed decor can reach the
  // characters without a link between the two entities.
  map.Keep(New<population::DecorPlacedEventLogic>(map.Population.WorldEvent, map.Decors.NewDecorPlaced));
}

void AddCharacters(Map& map) {
  // The surfaces are gathered anew at each call, those of the tiles first and those of the
  // districts after them. The elements of the second list are moved out, so the districts must
  // return a list made for the caller, not one they keep.
  auto getAllNavSurfaces = [tiles = map.Land.Tiles, districts = map.Land.Districts] {
    auto surfaces = tiles->GetAllNavSurfaces();
    std::ranges::move(districts->GetAllNavSurfaces(), std::back_inserter(surfaces));
    return surfaces;
  };
  map.Add<population::CharactersEntity>({
      .Characters = map.MapItems->Characters(),
      .Config = The<Assets>().Load<population::CharactersConfig>("config/town/CharactersConfig"),
      .AssetLoader = map.AssetLoader,
      .GetAllNavSurfaces = getAllNavSurfaces,
      .RefreshNavMeshes = map.Refresh.NavMeshes,
      .IsCharactersVisible = map.Switches.IsCharactersVisible,
      .IsCharactersPaused = map.Switches.IsCharactersPaused,
      .WorldEvent = map.Population.WorldEvent,
      .SceneClick = map.Gestures.SceneClick,
      .MapItemClick = map.MapItemClick,
      .Trade = TradeIn(map, data::MapItemType::PERSON),
      .CameraControl = map.CameraControl,
      .CharactersTransforms = map.Population.CharactersTransforms,
      .ShowEmoji = map.Population.ShowEmoji,
  });
}

population::TradeServices TradeIn(const Map& map, data::MapItemType type) {
  using Item = Ref<data::MapItem>;
  // Whatever isn't PERSON is bought as a vehicle. Selling goes by id alone and is the same for
  // both.
  bool isPerson = type == data::MapItemType::PERSON;
  auto devItems = map.MapItems.As<DevMapItemProvider>();
  // The lambda copies devItems and isPerson, and takes the sign and the request as captures of its
  // own, so it needs nothing from map later.
  auto purchase = [=, sign = map.UiCommon->WaitSign(),
                   request = network::ShopItemPurchaseRequest(map.NetworkClient)](int64_t shopItemId) {
    // The shop item id plays no part here: the task is already done and holds a random item. Both
    // arms are turned into Item to give the conditional a single type.
    if (devItems)
      return Task<Item>::Done(isPerson ? Item(devItems->RandomCharacter()) : Item(devItems->RandomVehicle()));
    return sign->During(isPerson ? request.CharacterPostAsync(shopItemId) : request.VehiclePostAsync(shopItemId));
  };
  auto sell = [=, request = network::MapItemSaleRequest(map.NetworkClient)](int64_t id) {
    // In the developers' town a sale succeeds at once. Unlike a purchase, a sale puts up no wait
    // sign here.
    return devItems ? Task<bool>::Done(true) : request.DeleteAsync(id);
  };
  return {
      .Purchasing = map.Editing.Purchasing,
      .SellMapItem = map.SellMapItem,
      .RequestPurchase = purchase,
      .RequestSell = sell,
      .SetInputLocked = map.SetInputLocked,
      // Links wait until the HUD is back.
      .HideUi = [ui = map.UiCommon] { ui->Route(RouteState{{}, {.IsPassing = true}}); },
      .OpenHud = map.OpenHud,
      .ClaimPurchaseReward = map.Editing.ClaimPurchaseReward,
      .MapItemPurchased = map.MapItemPurchased,
      .MapItemSold = map.MapItemSold,
  };
}

}  // namespace town::map::steps
