/*
 * Builds the shop's logic and screens, wires them together through shared signals, and carries a
 * purchase to its end. A tap on a card goes out as a signal, and the detail screen calls back into
 * Purchase, which leads to the map or to the payment in points. The price is booked once: when the
 * map confirms, or when the points are paid. One shared token, _awaitedCard, stands for the
 * player's wait; those who ask about it hold it weakly, so that replacing or resetting it ends the
 * wait.
 */
#include "game/town/shop/ShopEntity.h"

#include "game/analytics/typed/ITallyxAnalytics.h"
#include "game/core/localization/Localize.h"
#include "game/data/loot/RewardsExtensions.h"
#include "game/town/resources/IUserResources.h"
#include "game/town/shop/ShopConfig.h"
#include "game/town/shop/ShopWidgets.h"
#include "game/town/shop/analytics/ShopAnalyticsLogic.h"
#include "game/town/shop/cards/ShopAssetsLoadLogic.h"
#include "game/town/shop/categories/CategoriesDataLogic.h"
#include "game/town/shop/categories/CategoriesEntity.h"
#include "game/town/shop/dashboard/DashboardEntity.h"
#include "game/town/shop/detail/DetailEntity.h"
#include "game/town/shop/payments/GlintraPointsPaymentUIEntity.h"
#include "game/town/shop/routes/ShopRefreshLogic.h"
#include "game/town/shop/routes/ShopUiRouteLogic.h"
#include "game/town/ui/IUiCommon.h"
#include "game/town/ui/widgets/WaitSign.h"

namespace town::shop {

ShopEntity::ShopEntity(Ctx ctx) : _ctx(std::move(ctx)), _signals(AddTo(this, New<ShopSignals>())) {
  // Without a config no screens are made, and _cardSetupLogic and _categoryData stay null.
  // SetupCard and GetFirstDistrict check for that; CanAfford and BookPrice need neither of them.
  if (!_ctx.ShopConfig) {
    Log::Error("can't get shop config");
    return;
  }
  // The order matters. AddBrowsing makes _categoryData, which the detail screen and the analytics
  // are given by value, and AddRouting passes on _detail. The lambdas read _categories and
  // _payment through this, when they are called.
  AddBrowsing();
  AddDetail();
  AddTo(this, New<ShopRefreshLogic>({
                  .MapItemPlaced = _ctx.MapItemPlaced,
                  .MapItemRemoved = _ctx.MapItemRemoved,
                  .MissionAccomplished = _ctx.MissionAccomplished,
                  .UserResourceChanged = _ctx.UserResources->OnChange(),
                  .UiStateEvent = _ctx.UiCommon->StateEvent(),
                  .RefreshRequest = _signals->RefreshRequest,
              }));
  AddTo(this, New<ShopAnalyticsLogic>({
                  .TallyxAnalytics = _ctx.TallyxAnalytics->GetTallyx(),
                  .Signals = _signals,
                  .UserResources = _ctx.UserResources,
                  .CategoryData = _categoryData,
                  .BackButtonClicked = _ctx.UiCommon->BackButtonClicked(),
              }));
  AddPayment();
  AddRouting();

  // The erase both asks and forgets. For a card paid with coins it returns 0 and the sound plays;
  // for one paid with points it returns 1, and the next purchase of that id starts afresh.
  AddTo(this, _signals->ItemPurchased->Subscribe([this](const ShopItemPurchaseEvent& purchase) {
    // One that was paid with points has rung then.
    if (_paidItems.erase(purchase.CardData.Id) == 0) _ctx.PlaySound->Execute(SoundType::Buy);
    TryInvoke(_ctx.PlayHaptic, host::NativeHapticType::SOFT);
  }));
}

void ShopEntity::OnDispose() {
  // The widgets were added to a registry outside this entity, so they have to be taken out by id.
  // After a constructor that stopped early the list is empty.
  for (auto& id : _screenIds) _ctx.UiCommon->Widgets()->Remove(id);
}

ShopScreenCtx ShopEntity::ScreenCtx() {
  return {
      .Signals = _signals,
      .WidgetParent = _ctx.UiCommon->WidgetMountPoint(),
      .UiPoolParent = _ctx.UiCommon->PoolParent(),
      .SetupCard = [this](const ShopCardCtx& card) { SetupCard(card); },
      .NetworkClient = _ctx.NetworkClient,
      .ShopItemCache = _ctx.ShopItemCache,
      .PlaySound = _ctx.PlaySound,
      .PlayHaptic = _ctx.PlayHaptic,
  };
}

// The context's type can't be deduced from Screen::Ctx, so callers name the screen and may pass a
// braced list. The definition can stay here because the method is private and used in this file.
template <class Screen>
Ref<Screen> ShopEntity::AddScreen(const char* id, typename Screen::Ctx ctx) {
  auto screen = AddTo(this, New<Screen>(std::move(ctx)));
  _ctx.UiCommon->Widgets()->Add(id, screen);
  _screenIds.push_back(id);
  return screen;
}

void ShopEntity::AddBrowsing() {
  auto& config = *_ctx.ShopConfig;
  auto pictures = AddTo(this, New<ShopAssetsLoadLogic>({.AssetLoader = _ctx.AssetLoader}));
  _cardSetupLogic =
      AddTo(this, New<CardSetupLogic>({
                      .Config = config.CardsConfig,
                      .TryLoadSprite = [pictures](std::string key) { return pictures->TryLoadSprite(std::move(key)); },
                      .UiPoolParent = _ctx.UiCommon->PoolParent(),
                      .ShopCardClicked = [this](const ShopCardClickEvent& click) { OnCardClicked(click); },
                  }));
  _categoryData = AddTo(this, New<CategoriesDataLogic>({_signals, _ctx.NetworkClient, _ctx.ShopItemCache}));
  AddScreen<DashboardEntity>(UiWidgetIds::ShopDashboard, {ScreenCtx(), config.DashboardConfig});
  _categories = AddScreen<CategoriesEntity>(
      UiWidgetIds::ShopCategories, {ScreenCtx(), config.CategoriesConfig, _categoryData, _ctx.LegacyAnalytics});
}

void ShopEntity::AddDetail() {
  DetailCardSetupLogic::Offers offers{
      .UserResources = _ctx.UserResources,
      .HasAnyDistrictOfType = [this](data::DistrictType type) { return _ctx.PlacedDistrictTypes->Contains(type); },
      .TryPurchaseDistrict = [this](data::DistrictType type, int64_t cardId) { TryPurchaseDistrict(type, cardId); },
      .OpenMiniGames = _ctx.OpenMiniGames,
      .OpenWebView =
          [this](const std::string& url) {
            _ctx.OpenWebView->Execute(analytics::WebviewNavigationSource::ShopItemDetailsScreen, url);
          },
      .GlintraPointsInfoUrl = _ctx.TovnikUrlsConfig.GlintraPointsInfoUrl,
      .CurrenciesInfoUrl = _ctx.TovnikUrlsConfig.CurrenciesInfoUrl,
      .LegacyAnalytics = _ctx.LegacyAnalytics,
  };
  DetailEntity::Ctx detail{
      .Screen = ScreenCtx(),
      .Config = _ctx.ShopConfig->DetailConfig,
      .CategoryData = _categoryData,
      .GetCachedCardsData =
          [this](const ShopCardOpenEvent& grid) {
            // The carousel gets its cards from the grid's own screen, by the same category,
            // partner and filter, so both show the same selection.
            return _categories->GetCardsData(grid.Category, grid.Partner, grid.FilterSort);
          },
      .Purchase = [this](const ShopItemPurchaseEvent& purchase) { Purchase(purchase); },
      .Offers = offers,
      .LeaveUnknownItem =
          [this] {
            // First leaves the card's screen, then tells why.
            _ctx.UiCommon->Undo();
            _ctx.UiCommon->TellFailure(Localize("{@ui_shop_gone}").ToString());
          },
  };
  _detail = AddScreen<DetailEntity>(UiWidgetIds::ShopCards, detail);
}

void ShopEntity::AddPayment() {
  // PlaceMapItem passes true for isPaid because OnPaidInPoints books the price. With false it
  // would be taken off the counters a second time when the map confirms.
  GlintraPointsPaymentUIEntity::Ctx payment{
      .Screen = ScreenCtx(),
      .ViewTemplate = _ctx.ShopConfig->GlintraPointsPaymentUIView,
      .SetInputLocked = _ctx.SetInputLocked,
      .WaitSign = _ctx.UiCommon->WaitSign(),
      .ApplicationFocusChanged = _ctx.ApplicationFocusChanged,
      .TallyxAnalytics = _ctx.TallyxAnalytics->GetTallyx(),
      .GlintraPlaque = _ctx.GlintraPlaque,
      .OnPaid = [this](const CardData& card) { OnPaidInPoints(card); },
      .OnFailed = [this](const CardData& card) { ReadAgain(card); },
      .PlaceMapItem = [this](const ShopItemPurchaseEvent& purchase) { PlaceOnMap(purchase, true); },
      .ObtainLootPack = [this](const ShopItemPurchaseEvent& purchase) { ObtainLootPack(purchase); },
  };
  _payment = AddScreen<GlintraPointsPaymentUIEntity>(UiWidgetIds::GlintraPointsPayment, payment);
}

void ShopEntity::AddRouting() {
  // The route stays as it is, so only a link or a swipe tells that they have gone on to another card. That may be the
  // one that they buy, as its button can be reached at the edge.
  auto goOnTo = [this](int64_t id) {
    // While card 12 is awaited, going to 12 keeps the wait and going to 15 ends it.
    if (_awaitedCard && *_awaitedCard != id) _awaitedCard = nullptr;
  };
  AddTo(this, _ctx.OpenCard->Subscribe([goOnTo](int64_t id, auto, bool) { goOnTo(id); }));
  AddTo(this, _signals->CardNavigated->Subscribe([this, goOnTo](const ShopCardNavigatedEvent& swipe) {
    // The carousel may still be on its way when the backend is asked, and what is paid then is shown.
    if (!_ctx.IsAwaitConfirm->Value()) goOnTo(swipe.CardData.Id);
  }));
  // Made before the route logic, which is given it.
  auto savedPurchase = AddTo(this, New<ShopPurchaseStateSaveLogic>({_signals->ItemPurchased, _ctx.ResetSavedPurchase}));
  AddTo(this, _ctx.UiCommon->BackButtonClicked().Subscribe([this] { _ctx.ResetSavedPurchase->Execute(); }));
  AddTo(this,
        New<ShopUiRouteLogic>({
            .OpenShop = _ctx.OpenShop,
            .OpenCard = _ctx.OpenCard,
            .Signals = _signals,
            .UiCommon = _ctx.UiCommon,
            .SetInputLocked = _ctx.SetInputLocked,
            .SavedPurchase = savedPurchase,
            .SetupCategoriesScreen = [this](ShopCategory category,
                                            bool isSingle) { _categories->Setup(category, isSingle); },
            .SetupGlintraPointsPayment = [this](const ShopItemPurchaseEvent& purchase) { _payment->Setup(purchase); },
            .Detail = _detail,
        }));
  // The request comes from outside the shop, hence the false.
  AddTo(this,
        _ctx.OpenCategories->Subscribe([this](auto& opening) { _signals->OpenCategory->Execute(opening, false); }));
  AddTo(this, _signals->UiUndo->Subscribe([this](const ShopUiUndoEvent& undo) { _ctx.UiCommon->Undo(undo.Depth); }));
  AddTo(this, _ctx.UiCommon->StateEvent().Subscribe([this](const RouteStateEvent& event) {
    using namespace UiWidgetIds;
    // Acts once for a state that has started, and skips those that are just passed through.
    if (!event.IsStarted() || event.IsPassing) return;
    // The wait outlives a change between the carousel and the payment, since a purchase goes on
    // across both. In a state with neither of them it ends.
    if (!event.Contains(ShopCards) && !event.Contains(GlintraPointsPayment)) _awaitedCard = nullptr;
  }));
}

void ShopEntity::SetupCard(const ShopCardCtx& card) {
  // Also called for cards outside the shop, where the shop may have no config or the card no view
  // yet; then nothing is filled.
  if (!_cardSetupLogic || !card.CardUiView) return;
  _cardSetupLogic->FillCardView(card);
  // A large card is where a tap would lead.
  if (card.CurrentScreen == ShopNavigationSource::ShopCard) card.CardUiView->SetClickListeners(nullptr);
}

void ShopEntity::OnCardClicked(const ShopCardClickEvent& click) {
  // Goes out before the cards open, so that the analytics have stored the click by the time the
  // card is shown and can match the two.
  _signals->CardClicked->Execute(click);
  _signals->OpenCards->Execute({click.CardData.Id, click.Category, click.Partner, click.FilterSort, click.ClickedFrom,
                                click.ClickedFrom == ShopNavigationSource::ShopCategory});
}

void ShopEntity::Purchase(const ShopItemPurchaseEvent& purchase) {
  // Another one's model may still be on its way while this one is paid.
  _awaitedCard = nullptr;
  auto& card = purchase.CardData;
  // Opened already, so it just has to be placed, and nothing is booked.
  if (card.Status == CardStatus::Opened && card.Meta) return PlaceOnMap(purchase, true);
  // A card in this currency with a price of 0 skips the payment and goes on to the map like any
  // other.
  if (card.Currency == ShopCurrency::Glintra && card.Price > 0) {
    return _signals->OpenGlintraPointsPayment->Execute(purchase);
  }
  // The map needs the meta to place something. The payment above doesn't ask for it, so a loot
  // pack can be bought without one.
  if (!card.Meta) return Log::Error("can't purchase map item with no meta, card {} has no meta", card.Id);
  PlaceOnMap(purchase, false);
}

void ShopEntity::PlaceOnMap(const ShopItemPurchaseEvent& purchase, bool isPaid) {
  auto& card = purchase.CardData;
  // Runs when the map confirms, perhaps long after this call, so it holds its own copy of the
  // purchase. Until then nothing is booked or announced, and a placing that is given up costs
  // nothing.
  auto onConfirmed = OnBehalfOf(this, [this, purchase, isPaid] {
    if (!isPaid) BookPrice(purchase.CardData);
    _signals->ItemPurchased->Execute(purchase);
  });
  TryInvoke(_ctx.PurchaseMapItem, {.Meta = card.Meta,
                                   .ShopItemId = card.Id,
                                   .OnPurchaseConfirmed = onConfirmed,
                                   .IsWanted = WaitOn(card.Id),
                                   .DistrictProgress = card.DisplayedDistrictProgress});
}

std::function<bool()> ShopEntity::WaitOn(int64_t cardId) {
  // A new token for every tap, even on the same card, so an earlier answer turns to false as soon
  // as this one replaces it. The weak pointer in the answer doesn't keep the token alive.
  _awaitedCard = std::make_shared<int64_t>(cardId);
  return [wish = std::weak_ptr(_awaitedCard)] { return !wish.expired(); };
}

bool ShopEntity::CanAfford(const CardData& card) const {
  // Compares with the local counter, without asking the backend. A balance equal to the price is
  // enough.
  return card.Price <= _ctx.UserResources->Get(ShopCurrencyToRewardType(card.Currency))->Value();
}

void ShopEntity::BookPrice(const CardData& card) {
  // Changes the local counter first, so that those who refresh on the request below find the new
  // balance. It doesn't check the balance; CanAfford is the place for that.
  _ctx.UserResources->Subtract(ShopCurrencyToRewardType(card.Currency), int(card.Price));
  _signals->RefreshRequest->Execute();
}

void ShopEntity::OnPaidInPoints(const CardData& card) {
  BookPrice(card);
  _ctx.PlaySound->Execute(SoundType::Buy);
  // Kept until the map confirms, when the handler of ItemPurchased finds the id and leaves out the
  // second sound.
  _paidItems.insert(card.Id);
}

void ShopEntity::ObtainLootPack(const ShopItemPurchaseEvent& purchase) {
  // The card must have a loot pack, as it is dereferenced unchecked.
  auto rewards = data::ToRewardTypesDictionary(*purchase.CardData.LootPack);
  if (!_payment->IsShown()) {
    // A link has led elsewhere during the payment, and the way back would offer to place the pack.
    _ctx.UiCommon->EndPassingState(StateWith(UiWidgetIds::GlintraPointsPayment));
    // The player is elsewhere by now, so the rewards are shown without a way back to the card.
    return _ctx.ShowRewardObtain->Execute({.Rewards = rewards, .IsLate = true});
  }
  auto backToItsCard = OnBehalfOf(this, [this, purchase] {
    // If the payment's state can't be undone, the player has moved on, and the card isn't opened
    // over what they see now.
    if (!_ctx.UiCommon->UndoPassing(UiWidgetIds::GlintraPointsPayment)) return;
    _signals->OpenCards->Execute({.ItemId = purchase.CardData.Id,
                                  .Category = purchase.Category.value_or(ShopCategory::None),
                                  .FilterSort = _categories->FilterSort(),
                                  .NavigatedFrom = ShopNavigationSource::GlintraPointsPayment});
  });
  _ctx.ShowRewardObtain->Execute({rewards, backToItsCard});
}

// A payment that seems to have failed may have gone through.
void ShopEntity::ReadAgain(const CardData& card) {
  // Asks for the true balances instead of booking anything. A pack with 50 coins and 0 fish adds
  // coins to the list and leaves fish out, as a payment couldn't have changed it.
  std::vector types{data::RewardType::GlintraPoints};
  if (card.LootPack) {
    for (auto [type, amount] : data::ToRewardTypesDictionary(*card.LootPack)) {
      if (amount > 0) types.push_back(type);
    }
  }
  _ctx.UserResources->Update(types);
  _signals->RefreshRequest->Execute();
}

Task<std::optional<CardData>> ShopEntity::GetFirstDistrict(data::DistrictType type) {
  std::optional<CardData> cheapest;
  // Without a config there is no data to ask, and the caller gets an empty result, as it does when
  // no card has this type.
  if (!_categoryData) co_return cheapest;
  co_await _categoryData->RefreshCategory(ShopCategory::Districts);
  for (auto& card : _categoryData->GetCategoryCurrData(ShopCategory::Districts)) {
    auto district = card.Meta.As<data::DistrictMeta>();
    // The comparison is strict, so the first of equal prices stays: with 300, 200 and 200 the
    // second card is returned.
    if (district && district->GetDistrictType() == type && (!cheapest || card.Price < cheapest->Price)) cheapest = card;
  }
  co_return cheapest;
}

Task<> ShopEntity::TryPurchaseDistrict(data::DistrictType type, int64_t cardId) {
  // Taken before the fetch, so that whatever the player does meanwhile can end the wait.
  auto isWanted = WaitOn(cardId);
  auto card = co_await _ctx.UiCommon->WaitSign()->During(GetFirstDistrict(type), isWanted);
  // Either may have changed during the fetch. Without this check a card would open over the screen
  // that the player has gone to since.
  if (IsDisposed() || !isWanted()) co_return;
  if (!card) co_return Log::Error("can't get any district data for district type {}", NameOf(type));
  // The cheapest district, which may be another card than the one that was tapped.
  _ctx.OpenCard->Execute(card->Id, ShopNavigationSource::ShopCard, true);
}

}  // namespace town::shop
