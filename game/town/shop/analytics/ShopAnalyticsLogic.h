/*
 * Listens to the shop's signals and the back button's clicks and reports them to the Tallyx
 * analytics that it is given. Ctx is kept, so the handlers can look up the player's resources and
 * the category data when an event comes. The last clicked card is the state that links one event
 * to a later one.
 */
#pragma once

#include "game/analytics/counts/AnalyticsExtensions.h"
#include "game/town/shop/ShopSignals.h"
#include "game/town/ui/buttons/BackButtonClickedEvent.h"

namespace analytics {
class TallyxAnalytics;
struct ShopItem;
}  // namespace analytics

namespace town {
class IReadOnlyUserResources;
}

namespace town::shop {

class ICategoryData;

// Reports what the player sees and does while browsing and buying. The payment in points reports its steps by itself.
class ShopAnalyticsLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<analytics::TallyxAnalytics> TallyxAnalytics;
    Ref<ShopSignals> Signals;
    Ref<IReadOnlyUserResources> UserResources;
    Ref<ICategoryData> CategoryData;
    Observable<BackButtonClickedEvent> BackButtonClicked;
  };

  explicit ShopAnalyticsLogic(Ctx ctx);

 private:
  void FollowPages();
  void FollowItems();

  // It returns a Task, so it takes the event by value: a coroutine keeps its own copy of such a
  // parameter, while a reference could dangle after a suspension.
  Task<> OnCategoryOpened(ShopCategoryOpenEvent opening);
  void OnBackButton(const BackButtonClickedEvent& click);
  void OnLeft(ShopNavigationSource screen, BackButtonType button);
  void OnCardClicked(const ShopCardClickEvent& click);
  void OnCardShown(const ShopCardShownEvent& shown);
  void OnCardButtonClicked(const ShopCardButtonClickEvent& click);
  void OnItemPurchased(const ShopItemPurchaseEvent& purchase);

  analytics::Counts ResourcesAmount() const;
  analytics::ShopItem Describe(const CardData& card, ShopNavigationSource screen, ShopCategory category) const;
  std::string CurrentCategoryName() const;

  Ctx _ctx;
  // Empty until a card has been clicked.
  std::optional<ShopCardClickEvent> _lastShopCardClick;
};

}  // namespace town::shop
