#pragma once

#include "engine/streams/Property.h"
#include "engine/tasks/Task.h"
#include "game/data/map/MapItem.h"
#include "game/town/rewards/RewardsConfig.h"
#include "game/town/shop/ShopEvents.h"
#include "game/town/shop/cards/CardData.h"
#include "game/town/ui/widgets/RoutedSheet.h"

namespace analytics {
class IReportAnalytics;
}

namespace town::shop {
class CardUiView;
}

namespace town::map {

class MapItemUiView;
class SellDialogueAnimationLogic;

// Fills a card as the shop does.
using SetupCard = std::function<void(const Ref<shop::CardUiView>&, const shop::CardData&, shop::ShopCategory)>;

// The sheet with an item's card. Its buttons work whether or not the shop has told what the card is to show.
class MapItemUiEntity final : public RoutedSheet {
 public:
  struct Ctx {
    // Its template has a `MapItemUiView`.
    RoutedSheet::Sheet Sheet;
    std::function<void(const Ref<data::MapItem>&)> Sell;
    Ref<ReadOnlyProperty<bool>> IsAwaitConfirm;
    Ref<Command<Ref<data::MapItem>>> MoveMapItem;
    std::function<Task<std::optional<shop::CardData>>(int64_t shopItemId)> GetCardDataAsync;
    map::SetupCard SetupCard;
    Ref<town::RewardsConfig> RewardsConfig;
    Ref<Command<bool>> SetInputLocked;
    Ref<analytics::IReportAnalytics> Analytics;
  };

  explicit MapItemUiEntity(Ctx ctx);

  // It is shown from now on, whenever the sheet opens.
  void Setup(Ref<data::MapItem> item) { _selectedMapItem = std::move(item); }
  // From `PlayShow` until it begins to leave.
  bool IsOpen() const { return _isOpen; }

  void Enable() override;
  void Disable() override;
  void PlayShow(Callback onComplete) override;
  void PlayHide(Callback onComplete) override;

 private:
  Task<> ShowCard(Ref<data::MapItem> item);
  void OnGarbageClicked();
  void OnSellClicked();

  Ctx _ctx;
  Ref<MapItemUiView> _view;
  Ref<SellDialogueAnimationLogic> _dialogueLogic;
  Ref<data::MapItem> _selectedMapItem;
  bool _isOpen = false;
};

}  // namespace town::map
