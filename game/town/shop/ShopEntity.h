#pragma once

#include "game/analytics/named/Extensions.h"
#include "game/network/endpoints/StaticConfigs.h"
#include "game/town/map/districts/units/IDistrictUnits.h"
#include "game/town/map/purchasing/PurchaseConfig.h"
#include "game/town/rewards/RewardEvents.h"
#include "game/town/shop/ShopScreenCtx.h"
#include "game/town/ui/routing/RouteState.h"

namespace analytics {
class ITallyxAnalytics;
}

namespace content {
class KeyedAssetLoader;
}

namespace town {
class IGlintraPlaque;
class IUiCommon;
class IUserResources;
}  // namespace town

namespace town::shop {

class CategoriesEntity;
class DetailEntity;
class GlintraPointsPaymentUIEntity;
class ICategoryData;

struct ShopConfig;

// The shop. It makes the four screens, and takes a purchase from a card to the map or to the payment in points.
class ShopEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<shop::ShopConfig> ShopConfig;
    network::TovnikUrlsConfig TovnikUrlsConfig;
    Ref<IUiCommon> UiCommon;
    Ref<content::KeyedAssetLoader> AssetLoader;
    Ref<network::INetworkClient> NetworkClient;
    Ref<analytics::IReportAnalytics> LegacyAnalytics;
    Ref<analytics::ITallyxAnalytics> TallyxAnalytics;
    Ref<Command<SoundType>> PlaySound;
    std::function<void(host::NativeHapticType)> PlayHaptic;
    Ref<Command<bool>> SetInputLocked;
    Observable<bool> ApplicationFocusChanged;

    // The ways in.
    Ref<Command<>> OpenShop;
    Ref<Command<ShopCategoryOpenEvent>> OpenCategories;
    Ref<Command<int64_t, ShopNavigationSource, bool>> OpenCard;
    Ref<Command<>> ResetSavedPurchase;

    // The ways out.
    std::function<void(const map::PurchaseConfig&)> PurchaseMapItem;
    // While the backend is asked.
    Ref<ReadOnlyProperty<bool>> IsAwaitConfirm;
    std::function<void()> OpenMiniGames;
    Ref<Command<RewardObtainConfig>> ShowRewardObtain;
    Ref<Command<analytics::WebviewNavigationSource, std::string>> OpenWebView;

    // What the player has, and what changes it.
    Ref<IUserResources> UserResources;
    Ref<IGlintraPlaque> GlintraPlaque;
    Ref<IShopItemCache> ShopItemCache;
    Ref<map::DistrictCounts> PlacedDistrictTypes;
    Ref<Command<>> MapItemPlaced, MapItemRemoved;
    Ref<Command<int64_t>> MissionAccomplished;
  };

  explicit ShopEntity(Ctx ctx);

  // For cards outside the shop, too.
  void SetupCard(const ShopCardCtx& card);
  // The cheapest of its type.
  Task<std::optional<CardData>> GetFirstDistrict(data::DistrictType type = data::DistrictType::Tovnik);
  bool CanAfford(const CardData& card) const;
  // Takes it off the counters, for what the backend has sold.
  void BookPrice(const CardData& card);

 private:
  void OnDispose() override;

  void AddBrowsing();
  void AddDetail();
  void AddPayment();
  void AddRouting();
  ShopScreenCtx ScreenCtx();
  template <class Screen>
  Ref<Screen> AddScreen(const char* id, typename Screen::Ctx ctx);

  void OnCardClicked(const ShopCardClickEvent& click);
  void Purchase(const ShopItemPurchaseEvent& purchase);
  void PlaceOnMap(const ShopItemPurchaseEvent& purchase, bool isPaid);
  // Answers whether the player still waits for what they have tapped there. Who has left that card, or tapped something
  // else, doesn't.
  std::function<bool()> WaitOn(int64_t cardId);
  void OnPaidInPoints(const CardData& card);
  void ObtainLootPack(const ShopItemPurchaseEvent& purchase);
  void ReadAgain(const CardData& card);
  Task<> TryPurchaseDistrict(data::DistrictType type, int64_t cardId);

  Ctx _ctx;
  Ref<ShopSignals> _signals;
  Ref<CardSetupLogic> _cardSetupLogic;
  Ref<ICategoryData> _categoryData;
  Ref<CategoriesEntity> _categories;
  Ref<DetailEntity> _detail;
  Ref<GlintraPointsPaymentUIEntity> _payment;
  // On which the player still waits for what they have tapped last.
  std::shared_ptr<int64_t> _awaitedCard;
  // With points, and not placed yet.
  std::set<int64_t> _paidItems;
  WidgetIds _screenIds;
};

}  // namespace town::shop
