/*
 * Turns the shop's signals into analytics events. The constructor subscribes to the ways back, the
 * pages and the items; the handlers combine a signal's data with the player's balances and the
 * cards of a category, and report at once, except that the event for an opened category may wait
 * for its cards. The last click on a card is kept, so that a card shown later can be matched with
 * it. The current category and card are read from the shared signals when an event is sent.
 */
#include "game/town/shop/analytics/ShopAnalyticsLogic.h"

#include "engine/tasks/AwaitStream.h"
#include "game/analytics/typed/TallyxAnalytics.h"
#include "game/town/resources/IUserResources.h"
#include "game/town/shop/ShopWidgets.h"
#include "game/town/shop/categories/ICategoryData.h"
#include "game/town/ui/UiWidgetIds.h"

namespace town::shop {

namespace {

constexpr auto NoneName = "None";

// The enumerators' names are what is reported, so renaming one changes the analytics data.
std::string Named(auto member) { return std::string(NameOf(member)); }

bool IsBought(const CardData& card) { return card.Status == CardStatus::Opened || card.Status == CardStatus::Placed; }

// As the backend calls it, which some events go by.
std::optional<std::string> PartnerCategoryOf(const CardData& card) {
  return card.Meta ? std::optional(Named(card.Meta->PartnerCategory)) : std::nullopt;
}

// Sums up a category for the page events. For Profit with two cards that can be bought, one locked
// and one placed, it gives a total of 4, 4 for action, 2 to purchase and 3 opened: whatever isn't
// locked counts as opened.
struct CategoryCounts {
  CategoryCounts(ShopCategory category, const std::vector<CardData>& cards)
      : Total(int(cards.size())),
        ForAction(category == ShopCategory::Entertainment || category == ShopCategory::Profit ? Total : 0),
        CanPurchase(int(std::ranges::count(cards, CardStatus::CanBuy, &CardData::Status))),
        Opened(Total - int(std::ranges::count(cards, CardStatus::Locked, &CardData::Status))) {}

  // Total has to be declared first. Members are initialised in this order, and ForAction and
  // Opened are computed from it. The structured bindings below take them in the same order.
  int Total, ForAction, CanPurchase, Opened;
};

}  // namespace

ShopAnalyticsLogic::ShopAnalyticsLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.BackButtonClicked.Subscribe([this](auto& click) { OnBackButton(click); }));
  AddTo(this, _ctx.Signals->UiUndo->Subscribe([this](const ShopUiUndoEvent& undo) {
    // Steps back that the shop takes by itself aren't reported as the player's exit.
    if (undo.ByUserAction) OnLeft(undo.NavigationSource, BackButtonType::Background);
  }));
  FollowPages();
  FollowItems();
}

void ShopAnalyticsLogic::FollowPages() {
  auto& signals = *_ctx.Signals;
  auto tallyx = _ctx.TallyxAnalytics;
  AddTo(this, signals.CategoryShown->Subscribe([=, this](ShopCategory category, const std::vector<CardData>& cards) {
    auto [total, forAction, canPurchase, opened] = CategoryCounts(category, cards);
    tallyx->ShopPageMainShowed(ResourcesAmount(), Named(category), total, forAction, canPurchase, opened);
  }));
  AddTo(this, signals.CategoryScrolled->Subscribe([=, this](ShopCategory category) {
    // This signal carries just the category, so the cards come from the data that was fetched
    // last.
    auto [total, forAction, canPurchase, opened] =
        CategoryCounts(category, _ctx.CategoryData->GetCategoryCurrData(category));
    tallyx->ShopPageMainNavigated(Named(category), total, forAction, canPurchase, opened);
  }));
  AddTo(this, signals.OpenCategory->Subscribe([this](auto& opening, bool) { OnCategoryOpened(opening); }));
  AddTo(this, signals.PartnerFilter->Changes().Subscribe([=, this](CardPartner partner) {
    tallyx->ShopPageTabbarClicked(ResourcesAmount(), CurrentCategoryName(), Named(partner), true);
  }));
  AddTo(this, signals.PartnersScrolled->Subscribe([=] { tallyx->ShopPageTabbarNavigated(); }));
  AddTo(this, signals.BoughtItemsShown->Subscribe([=](const ShopBoughtShownEvent& shown) {
    tallyx->ShopPageBoughtShowed(Named(shown.Category), Named(shown.Partner));
  }));
}

void ShopAnalyticsLogic::FollowItems() {
  auto& signals = *_ctx.Signals;
  auto tallyx = _ctx.TallyxAnalytics;
  AddTo(this, signals.CardClicked->Subscribe([this](auto& click) { OnCardClicked(click); }));
  AddTo(this, signals.CardShown->Subscribe([this](auto& shown) { OnCardShown(shown); }));
  AddTo(this, signals.CardButtonClicked->Subscribe([this](auto& click) { OnCardButtonClicked(click); }));
  AddTo(this, signals.ItemPurchased->Subscribe([this](auto& purchase) { OnItemPurchased(purchase); }));
  AddTo(this, signals.CardNavigated->Subscribe([=, this](const ShopCardNavigatedEvent& swipe) {
    tallyx->ShopItemNavigated(IsBought(swipe.CardData) ? "True" : "False", Named(swipe.NavigationSource),
                              CurrentCategoryName(), Named(swipe.CardData.Partner), swipe.SwipedCount);
  }));
  AddTo(this, signals.EarnGlintraPointsClicked->Subscribe([=](const CardData& card, int points) {
    tallyx->ShopPointsPaymentTapEarnGlintraPoints({card.Id, card.AssetKey, card.Price}, points);
  }));
}

// Takes the event by value, since a reference might not outlive the wait inside.
Task<> ShopAnalyticsLogic::OnCategoryOpened(ShopCategoryOpenEvent opening) {
  auto category = opening.Category;
  _ctx.TallyxAnalytics->ShopPageMainClicked(ResourcesAmount(), Named(category), Named(opening.ButtonId));
  // The click above is reported right away, but the counts of outdated cards would be wrong, so
  // the second event waits for the update.
  if (_ctx.CategoryData->IsCategoryDirty(category)) co_await _ctx.CategoryData->CategoryUpdated();
  // The shop may have been closed during the wait.
  if (IsDisposed()) co_return;
  auto [total, forAction, canPurchase, opened] =
      CategoryCounts(category, _ctx.CategoryData->GetCategoryCurrData(category));
  _ctx.TallyxAnalytics->ShopPageCategoryShowed(ResourcesAmount(), Named(category), NoneName, true,
                                               Named(opening.NavigatedFrom), total, forAction, canPurchase, opened);
}

void ShopAnalyticsLogic::OnBackButton(const BackButtonClickedEvent& click) {
  static const std::map<std::string, ShopNavigationSource> screens = {
      {UiWidgetIds::ShopDashboard, ShopNavigationSource::ShopDashboard},
      {UiWidgetIds::ShopCategories, ShopNavigationSource::ShopCategory},
      {UiWidgetIds::ShopCards, ShopNavigationSource::ShopCard},
      {UiWidgetIds::GlintraPointsPayment, ShopNavigationSource::GlintraPointsPayment},
  };
  // A state also lists what is around the page, such as the background, so the first id that
  // belongs to a shop screen decides. A state without one reports nothing.
  for (auto& id : click.StateFrom.Widgets) {
    if (screens.contains(id)) return OnLeft(screens.at(id), click.ButtonType);
  }
}

void ShopAnalyticsLogic::OnLeft(ShopNavigationSource screen, BackButtonType button) {
  auto& card = _ctx.Signals->CurrentCard;
  // Only the carousel has a card to describe. If none is set there, the exit is reported as that
  // of a page.
  if (screen == ShopNavigationSource::ShopCard && card) {
    _ctx.TallyxAnalytics->ShopItemExitButtonClicked(Describe(*card, screen, _ctx.Signals->CurrentCategory->Value()));
  } else {
    _ctx.TallyxAnalytics->ShopPageExitButtonClicked(Named(screen), CurrentCategoryName(), NoneName, Named(button));
  }
}

void ShopAnalyticsLogic::OnCardClicked(const ShopCardClickEvent& click) {
  _lastShopCardClick = click;
  auto item = Describe(click.CardData, click.ClickedFrom, click.Category);
  // Replaces the partner from Describe with the category of the card's meta. A card without meta
  // gives an empty string here, while the button and purchase events leave the value unset.
  item.Partner = PartnerCategoryOf(click.CardData).value_or("");
  item.IsBought = true;
  item.DecorType = "";
  _ctx.TallyxAnalytics->ShopItemClicked(item, Named(click.CardSize), click.CardIndex);
}

void ShopAnalyticsLogic::OnCardShown(const ShopCardShownEvent& shown) {
  auto& click = _lastShopCardClick;
  // After a click on card 12 at index 3, showing 12 reports the size and index 3. A swipe on to 15
  // doesn't match, and reports None and -1.
  bool wasClicked = click && click->CardData.Id == shown.CardData.Id;
  _ctx.TallyxAnalytics->ShopItemShowed(Describe(shown.CardData, shown.ShownFrom, shown.Category),
                                       wasClicked ? Named(click->CardSize) : NoneName,
                                       wasClicked ? click->CardIndex : -1);
}

void ShopAnalyticsLogic::OnCardButtonClicked(const ShopCardButtonClickEvent& click) {
  auto item = Describe(click.CardData, click.NavigationSource, click.Category);
  item.Partner = PartnerCategoryOf(click.CardData);
  // The buy button has an event of its own; the others share one and differ by the button's name.
  if (click.ButtonId == ShopButtonAnalyticsId::ShopBuy) {
    _ctx.TallyxAnalytics->ShopItemBoughtTap(item, Named(click.ButtonId));
  } else {
    _ctx.TallyxAnalytics->ShopItemClickoutButton(item, Named(click.ButtonId));
  }
}

void ShopAnalyticsLogic::OnItemPurchased(const ShopItemPurchaseEvent& purchase) {
  auto item = Describe(purchase.CardData, purchase.OpenedFrom, purchase.Category.value_or(ShopCategory::None));
  item.Partner = PartnerCategoryOf(purchase.CardData);
  item.IsBought = true;
  item.DecorType = "";
  // Describe was given None to stand for the missing category and has written that name, which is
  // blanked here.
  if (!purchase.Category) item.CategoryName = "";
  _ctx.TallyxAnalytics->ShopItemBoughtSuccess(item);
}

analytics::Counts ShopAnalyticsLogic::ResourcesAmount() const {
  using enum data::RewardType;
  // Reads the counters at the time of the event, so what was booked before it is already taken
  // off.
  auto amount = [this](data::RewardType type) { return _ctx.UserResources->Get(type)->Value(); };
  return {{"coins", amount(Coins)},
          {"fish", amount(Fish)},
          {"birds", amount(Birds)},
          {"glintra_points", amount(GlintraPoints)}};
}

// Builds the item that the events share; some handlers then overwrite a few fields. ServiceName
// keeps the card's own partner even where Partner is replaced. An item on a grid of 2 by 3 gets
// the size 2x3, and one that isn't an ImmovableMeta gets None.
analytics::ShopItem ShopAnalyticsLogic::Describe(const CardData& card, ShopNavigationSource screen,
                                                 ShopCategory category) const {
  auto decor = card.Meta.As<data::ImmovableMeta>();
  return {
      .ResourcesAmount = ResourcesAmount(),
      .ShopItemId = card.Id,
      .Partner = Named(card.Partner),
      .Available = true,
      .IsBought = IsBought(card),
      .Type = card.Meta ? Named(card.Meta->Type) : NoneName,
      .DecorType = Named(category),
      .Size = decor ? fmt::format("{}x{}", decor->Grid.SizeX, decor->Grid.SizeY) : NoneName,
      .ForAction = card.Price == 0,
      .PurchaseAvailable = card.Status == CardStatus::CanBuy,
      .Price = analytics::Counts{{Named(card.Currency), int(card.Price)}},
      .ScreenName = Named(screen),
      .CategoryName = Named(category),
      .ServiceName = Named(card.Partner),
  };
}

std::string ShopAnalyticsLogic::CurrentCategoryName() const { return Named(_ctx.Signals->CurrentCategory->Value()); }

}  // namespace town::shop
