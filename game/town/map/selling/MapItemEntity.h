#pragma once

#include "game/town/map/selling/MapItemUiEntity.h"
#include "game/town/rewards/RewardEvents.h"
#include "game/town/shop/cards/ShopItemCache.h"
#include "game/town/ui/IUiCommon.h"

namespace network {
class INetworkClient;
}

namespace town::UiWidgetIds {
inline constexpr auto MapItem = "MapItem";
}

namespace town::map {

// Opens the card of whatever the player taps on the map. Selling and moving are done by those who keep the items; once
// one of them has sold, the refund flies to the player.
class MapItemEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<MapItemUiView> ViewTemplate;
    Ref<IUiCommon> UiCommon;
    Ref<Command<bool>> SetInputLocked;

    map::SetupCard SetupCard;
    Ref<network::INetworkClient> NetworkClient;
    Ref<shop::IShopItemCache> ShopItemCache;

    Observable<Ref<data::MapItem>> MapItemClick;
    Ref<Command<Ref<data::MapItem>>> SellMapItem;
    Ref<Command<Ref<data::MapItem>>> MoveMapItem;
    Observable<> MapItemSold;
    Ref<ReadOnlyProperty<bool>> IsAwaitConfirm;

    Ref<town::RewardsConfig> RewardsConfig;
    Ref<Command<RewardFxSceneEvent>> PlayRewardFx;
    Ref<Command<RewardReceivedEvent>> RewardReceived;
    Ref<analytics::IReportAnalytics> Analytics;
    Ref<Command<SoundType>> PlaySound;
    std::function<void(host::NativeHapticType)> PlayHaptic;
  };

  explicit MapItemEntity(Ctx ctx);

 private:
  void ShowMapItemUi(const Ref<data::MapItem>& item);
  void Sell(const Ref<data::MapItem>& item);
  void OnSold();
  void PlayRefund(data::GameCurrency refund);

  Ctx _ctx;
  Ref<MapItemUiEntity> _card;
  // Of the sale that was asked for last.
  std::optional<data::GameCurrency> _expectedRefund;
};

}  // namespace town::map
