/*
 * Brings what the player owns onto the map. AddProducts first puts the building delegate into
 * Delegates, then adds the refresh entity, which finds delegates by type through SharedProducts.
 * The building delegate is bound to Regions.Entity as it is made, so AddRegions must have run
 * before. A tap on a product ends in ShowProduct, which fills the card and opens it.
 */
#include "game/legacy/scene/wiring/Products.h"

#include "engine/assets/Assets.h"
#include "game/legacy/account/ProductScreenUI.h"
#include "game/legacy/content/ResourcesEntity.h"
#include "game/legacy/decor/DecorConfigPack.h"
#include "game/legacy/maps/ContentMap.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/ShowMenu.h"
#include "game/legacy/products/BuildingControllerDelegate.h"
#include "game/legacy/products/ProductsRefreshEntity.h"
#include "game/legacy/regions/RegionsEntity.h"
#include "game/legacy/regions/SpotsController.h"
#include "game/legacy/scene/wiring/RegionMap.h"

namespace legacy::wiring {

namespace {

// The lambda keeps the pointer and not the text, so stateId must outlive it. String literals do.
auto Opens(const char* stateId) {
  return [stateId] { ShowMenu(stateId); };
}

void AddBuildings(RegionMap& map) {
  // Loaded once and captured below, so that looking up an icon doesn't load the pack again.
  auto decors = The<Assets>().Load<DecorConfigPack>("config/legacy/DecorConfigPack");
  map.Products.Delegates[ProductDelegateType::Building] = map.Add<BuildingControllerDelegate>({
      .ViewTemplate = map.ContentMap->Building->GetComponent<BuildingView>(),
      .Spots = SpotsController::Instance(),
      .LoadModel = [](const std::string& key) { return The<ResourcesStatic>().GetAsync<SceneObject>(key); },
      .BuildMode = map.Products.BuildMode,
      .TapPerform = map.Input.TapPerform,
      .RegionNameToStickerTemplate = Calls(map.Regions.Entity, &RegionsEntity::RegionNameToStickerTemplate),
      .DecorTypeToIcon = [decors](const std::string& type) { return decors->DecorTypeToConfig(type).SimpleIcon; },
      .ShowUser = Opens("user_screen_show"),
      .ShowSubscription = Opens("landing_service_show"),
      .ShowDaily = Opens("daily_show"),
      .ShowProduct = &ShowProduct,
  });
}

}  // namespace

Ref<IProductControllerDelegate> SharedProducts::GetProductDelegate(ProductDelegateType type) const {
  // With operator[] a missing type would gain an empty entry, on which GetProductView would then
  // stumble.
  auto found = Delegates.find(type);
  return found == Delegates.end() ? nullptr : found->second;
}

Ref<IProductView> SharedProducts::GetProductView(int64_t productId) const {
  // The delegates are asked in the order in which they were added, and the first view found ends
  // the search.
  for (auto& [type, delegate] : Delegates) {
    if (auto view = delegate->GetProductView(productId)) return view;
  }
  return {};
}

Ref<BuildingControllerDelegate> SharedProducts::Buildings() const {
  return GetProductDelegate(ProductDelegateType::Building).As<BuildingControllerDelegate>();
}

void ShowProduct(const ProductContext& product) {
  // The product is set before the menu changes, so that the card knows what to show when it opens.
  TheScreen<ProductScreenUI>()->LastClickedProduct = product;
  ShowMenu("product_screen_show");
}

void AddProducts(RegionMap& map) {
  AddBuildings(map);
  // The lambda looks into Delegates when it is called, so delegates that are added after this step
  // are found too.
  auto refresh = map.Add<ProductsRefreshEntity>({
      .GetProductDelegate = [&map](ProductDelegateType type) { return map.Products.GetProductDelegate(type); },
      .LoadAsset = [](const std::string& key) { return The<ResourcesStatic>().LoadAsync<SceneObject>(key); },
      .SpawnInitialProducts = map.Products.SpawnInitialProducts,
      .SpawnNewProduct = map.Products.SpawnNewProduct,
  });
  // Until this line IsRefreshed refers to nothing. Steps that hand it on, such as AddDailyQuests,
  // have to come later.
  map.Products.IsRefreshed = refresh->IsProductsRefreshed();
  // The decor type follows the building being placed: a description with the type "bench" gives
  // "bench", and no description gives an empty text, so no old type stays behind.
  map.Keep(map.Products.ActiveBuildingMeta->Subscribe(
      [type = map.Products.ActiveBuildingDecorType](auto& meta) { type->Set(meta ? meta->DecorType : ""); }));
}

}  // namespace legacy::wiring
