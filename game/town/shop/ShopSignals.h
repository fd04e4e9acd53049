#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/town/shop/cards/CardSetupLogic.h"

namespace town::shop {

// Asks for the carousel, with the cards that a grid shows for this partner, filter and order.
struct ShopCardOpenEvent {
  int64_t ItemId = 0;
  ShopCategory Category = ShopCategory::None;
  CardPartner Partner = CardPartner::None;
  MetaFilterSort FilterSort;
  ShopNavigationSource NavigatedFrom = ShopNavigationSource::Unknown;
  bool SaveCategoryNavigation = false;
};

struct ShopItemPurchaseEvent {
  shop::CardData CardData;
  std::optional<ShopCategory> Category;
  ShopNavigationSource OpenedFrom = ShopNavigationSource::Unknown;
};

// Takes the router so many steps back.
struct ShopUiUndoEvent {
  ShopNavigationSource NavigationSource = ShopNavigationSource::Unknown;
  int Depth = 1;
  bool ByUserAction = true;
};

struct ShopCardNavigatedEvent {
  shop::CardData CardData;
  ShopNavigationSource NavigationSource = ShopNavigationSource::Unknown;
  int SwipedCount = 0;
};

struct ShopCardShownEvent {
  shop::CardData CardData;
  ShopCategory Category = ShopCategory::None;
  ShopNavigationSource ShownFrom = ShopNavigationSource::Unknown;
};

struct ShopCardButtonClickEvent {
  shop::CardData CardData;
  ShopCategory Category = ShopCategory::None;
  ShopButtonAnalyticsId ButtonId = ShopButtonAnalyticsId::Unknown;
  ShopNavigationSource NavigationSource = ShopNavigationSource::Unknown;
};

struct ShopBoughtShownEvent {
  ShopCategory Category = ShopCategory::None;
  CardPartner Partner = CardPartner::None;
};

// All that the parts of the shop tell each other. None of them knows another.
class ShopSignals final : public BaseDisposable {
  template <class T, class... Initial>
  Ref<T> Share(Initial... value) {
    return AddTo(this, New<T>(std::move(value)...));
  }

 public:
  // Where to go. The flag tells that the player is in the shop already.
  const Ref<Command<ShopCategoryOpenEvent, bool>> OpenCategory = Share<Command<ShopCategoryOpenEvent, bool>>();
  const Ref<Command<ShopCardOpenEvent>> OpenCards = Share<Command<ShopCardOpenEvent>>();
  const Ref<Command<ShopItemPurchaseEvent>> OpenGlintraPointsPayment = Share<Command<ShopItemPurchaseEvent>>();
  const Ref<Command<ShopUiUndoEvent>> UiUndo = Share<Command<ShopUiUndoEvent>>();
  const Ref<Command<bool>> RestoreScrollNavigation = Share<Command<bool>>();
  const Ref<Command<>> ResetDashboardScrollPosition = Share<Command<>>();

  // Where the player is.
  const Ref<Property<ShopCategory>> CurrentCategory = Share<Property<ShopCategory>>(ShopCategory::None);
  const Ref<Property<CardPartner>> PartnerFilter = Share<Property<CardPartner>>(CardPartner::None);
  // The one in the middle of the carousel.
  std::optional<CardData> CurrentCard;
  const Ref<Command<>> DashboardOpened = Share<Command<>>();

  // What was fetched is outdated.
  const Ref<Command<>> RefreshRequest = Share<Command<>>();
  // How many categories are being fetched.
  const Ref<Property<int>> RefreshCounter = Share<Property<int>>(0);
  // In the order of the dashboard, which fills it.
  std::vector<ShopCategory> AvailableCategories;

  // What the player has seen and done.
  const Ref<Command<ShopCategory, std::vector<CardData>>> CategoryShown =
      Share<Command<ShopCategory, std::vector<CardData>>>();
  const Ref<Command<ShopCategory>> CategoryScrolled = Share<Command<ShopCategory>>();
  const Ref<Command<>> PartnersScrolled = Share<Command<>>();
  const Ref<Command<ShopBoughtShownEvent>> BoughtItemsShown = Share<Command<ShopBoughtShownEvent>>();
  const Ref<Command<ShopCardClickEvent>> CardClicked = Share<Command<ShopCardClickEvent>>();
  const Ref<Command<ShopCardShownEvent>> CardShown = Share<Command<ShopCardShownEvent>>();
  const Ref<Command<ShopCardNavigatedEvent>> CardNavigated = Share<Command<ShopCardNavigatedEvent>>();
  const Ref<Command<ShopCardButtonClickEvent>> CardButtonClicked = Share<Command<ShopCardButtonClickEvent>>();
  // With the points that the player has.
  const Ref<Command<CardData, int>> EarnGlintraPointsClicked = Share<Command<CardData, int>>();
  const Ref<Command<ShopItemPurchaseEvent>> ItemPurchased = Share<Command<ShopItemPurchaseEvent>>();
};

}  // namespace town::shop
