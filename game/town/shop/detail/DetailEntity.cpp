/*
 * Runs the carousel's sheet: it fills the list from the present setup, refreshes outdated cards
 * and tells the rest of the shop which card is in the middle. Enable starts Build, which shows the
 * cards at hand, waits for a refresh if they are dirty and shows them again. Scrolling changes the
 * blend, and OnBlend turns that into card heights and navigation events. An empty _currentIndex
 * marks the times when the list isn't ready, and the handlers for size, resources and blend then
 * do nothing.
 */
#include "game/town/shop/detail/DetailEntity.h"

#include "game/core/scroll/ContentRaycaster.h"
#include "game/core/view/SizeReporter.h"
#include "game/town/resources/IUserResources.h"
#include "game/town/shop/detail/DetailDataLogic.h"
#include "game/town/shop/spinner/ShopScreenSpinnerLogic.h"
#include "game/ui/quor/scroll/ScrollBlendLogic.h"
#include "game/ui/quor/scroll/ScrollSnapView.h"
#include "game/ui/town-common/SimpleScrollerDelegate.h"

namespace town::shop {

// The base class is built first and reads ctx before it is moved into _ctx, so this order must
// stay. _buttons is made before the list, because filling a cell uses it.
DetailEntity::DetailEntity(Ctx ctx)
    : RoutedSheet(ctx.Screen.SheetOf(ctx.Config->ScrollUiView, ShopNavigationSource::ShopCard)),
      _ctx(std::move(ctx)),
      _view(RootView<DetailScrollUiView>()) {
  _data = AddTo(this, New<DetailDataLogic>({
                          .CategoryData = _ctx.CategoryData,
                          .GetCachedCardsData = _ctx.GetCachedCardsData,
                          .RefreshRequest = _ctx.Screen.Signals->RefreshRequest,
                          .NetworkClient = _ctx.Screen.NetworkClient,
                          .ItemCache = _ctx.Screen.ShopItemCache,
                      }));
  AddButtons();
  AddList();
  AddTo(this, New<ShopScreenSpinnerLogic>({_isShown, _refreshCounter, _view->Spinner}));
}

void DetailEntity::AddButtons() {
  auto signals = _ctx.Screen.Signals;
  // Both callbacks read _setup when they are called, so a click is reported with the category and
  // source of the setup that holds then.
  auto purchase = [this](const CardData& card) {
    TryInvoke(_ctx.Purchase, {card, _setup->Category, _setup->NavigatedFrom});
  };
  auto reportClick = [this, signals](const CardData& card, ShopButtonAnalyticsId button) {
    signals->CardButtonClicked->Execute({card, _setup->Category, button, _setup->NavigatedFrom});
  };
  _buttons = AddTo(this, New<DetailCardSetupLogic>({_ctx.Offers, _ctx.Config, signals, purchase, reportClick}));
  // A new balance can turn Earn into Buy, or the other way round, without the cards being filled
  // again.
  AddTo(this, _ctx.Offers.UserResources->OnChange().Subscribe([this] { RefreshButtons(); }));
}

void DetailEntity::AddList() {
  auto& list = _view->DetailScroller;
  Ref<engine::ListCellView> cell = _ctx.Config->CardCellView;
  list->SetDelegate(New<ui::town::SimpleScrollerDelegate>({
      .GetCellViewTemplate = [cell](int) { return cell; },
      .GetCellsCount = [count = _cardCount] { return count->Value(); },
      .GetCellSize = [cell](int) { return RectOf(*cell).Size().x; },
  }));
  AddContentRaycaster(list->Scroll());
  AddTo(this, list->CellViewVisibilityChanged().Subscribe([this](auto& view) { SetupCell(view); }));
  AddTo(this, SizeReporter::Of(*list).Subscribe([this] { FitCards(); }));
  AddTo(this, New<ui::quor::ScrollBlendLogic>({list, _blend, _cardCount}));
  AddTo(this,
        _cardClicked->Subscribe([this](const ShopCardClickEvent& click) { _view->Snap->JumpTo(click.CardIndex); }));
  AddTo(this, _blend->Changes().Subscribe([this] { OnBlend(); }));
}

std::function<void()> DetailEntity::SetUpAgain() {
  // This keeps the setup object itself, not a copy. Later setups are new objects, so they leave it
  // alone, while swipes made under it are written into it and are found again on return.
  return OnBehalfOf(this, [this, setup = _setup] { _setup = setup; });
}

void DetailEntity::Enable() {
  RoutedSheet::Enable();
  Build();
}

void DetailEntity::Disable() {
  _isShown->Set(false);
  _currentIndex.reset();
  _ctx.Screen.Signals->CurrentCard.reset();
  RoutedSheet::Disable();
}

void DetailEntity::PlayShow(Callback onComplete) {
  // The sheet may have been disabled before the animation ends, so the flag follows IsEnabled
  // rather than being set to true.
  RoutedSheet::PlayShow([markShown = OnBehalfOf(this, [this] { _isShown->Set(IsEnabled()); }), onComplete] {
    markShown();
    TryInvoke(onComplete);
  });
}

void DetailEntity::PlayHide(Callback onComplete) {
  // An answer that comes on the way out must not take a further step back.
  ++_builds;
  RoutedSheet::PlayHide(std::move(onComplete));
  _isShown->Set(false);
}

Task<> DetailEntity::Build() {
  int build = ++_builds;
  // The cards at hand are shown before the wait, so the player can swipe through them meanwhile.
  // The second ShowCards reads ItemId anew and so stays at the card they swiped to.
  ShowCards();
  if (!_data->IsDirty(*_setup)) co_return;
  // A number and not a flag, since builds can overlap: with two under way it is 2, and the first
  // to end leaves 1.
  _refreshCounter->Set(_refreshCounter->Value() + 1);
  bool isKnown = co_await _data->Refresh(*_setup);
  // This must come before the check below. A build that is no longer the latest would otherwise
  // leave the count raised for good.
  _refreshCounter->Set(_refreshCounter->Value() - 1);
  if (IsDisposed() || build != _builds) co_return;
  isKnown ? ShowCards() : TryInvoke(_ctx.LeaveUnknownItem);
}

void DetailEntity::ShowCards() {
  // From here until the index is set again, scroll changes caused by the refill are ignored and
  // not reported as swipes.
  _currentIndex.reset();
  _cards = _data->GetCards(*_setup);
  _card = {.Category = _setup->Category,
           .Partner = _setup->Partner,
           .FilterSort = _setup->FilterSort,
           .NavigationSource = _setup->NavigatedFrom,
           .CurrentScreen = ShopNavigationSource::ShopCard};
  _shown = {.Category = _setup->Category, .ShownFrom = _setup->NavigatedFrom};
  auto chosen = std::ranges::find(_cards, _setup->ItemId, &CardData::Id);
  int index = chosen == _cards.end() ? 0 : int(chosen - _cards.begin());

  auto& list = *_view->DetailScroller;
  // The delegate reads its count from here, so it is set before the reload. The reload's position
  // is a share of the way: index 2 of five cards gives 2 / 4 = 0.5, and a single card gives 0 / 1,
  // where the max avoids dividing by zero.
  _cardCount->Set(int(_cards.size()));
  _view->FitMargins(RectOf(*_ctx.Config->CardCellView).Size().x);
  // At once at the chosen card, so that those at the start are neither filled nor reported.
  list.ReloadData(float(index) / float(std::max(_cardCount->Value() - 1, 1)));
  _view->Snap->JumpTo(index, 0);

  // Set before the blend is announced, so that OnBlend sizes the cells. A blend of 1 picks the
  // right index, which equals the current one, so no swipe is reported.
  _currentIndex = index;
  _ctx.Screen.Signals->CurrentCard = chosen == _cards.end() ? std::nullopt : std::optional(*chosen);
  _blend->SetAndNotify({1, index, index});
}

void DetailEntity::FitCards() {
  if (!_currentIndex) return;
  _view->FitMargins(RectOf(*_ctx.Config->CardCellView).Size().x);
  // It takes over the margins.
  _view->DetailScroller->OnSizeChanged();
  _view->Snap->JumpTo(*_currentIndex, 0);
}

// Called whenever a cell's visibility changes, so it clears the card first and stops there if the
// cell has gone inactive or its index lies past the present cards.
void DetailEntity::SetupCell(const Ref<engine::ListCellView>& view) {
  auto cell = view.As<CardCellView>();
  int index = cell->DataIndex();
  cell->CardUiView->Clear();
  if (!cell->IsActive() || index >= std::ssize(_cards)) return;

  auto& card = _cards[size_t(index)];
  _card.CardUiView = cell->CardUiView;
  _card.Index = index;
  _card.CardData = card;
  TryInvoke(_ctx.Screen.SetupCard, _card);
  // _card outlives this call, and without this it would hold on to the last cell's view.
  _card.CardUiView = nullptr;
  cell->CardUiView->SetClickListeners(_cardClicked);
  cell->SetCardBlend(_blend->Value().ShareOf(index));
  // The index is kept rather than the card, so a click acts on the data that _cards holds at that
  // time.
  cell->ButtonHandler = [this, index](auto button) {
    if (!IsDisposed()) _buttons->HandleClick(button, _cards.at(size_t(index)));
  };
  _buttons->SetupButton(*cell, card);
  // An outdated card isn't reported as shown. That happens when the cell is filled again with a
  // card that has a status.
  if (card.Status == CardStatus::None) return;
  _shown.CardData = card;
  _ctx.Screen.Signals->CardShown->Execute(_shown);
}

// Only the buttons of the cells in view are redone. Going through SetupCell would report each card
// as shown once more.
void DetailEntity::RefreshButtons() {
  if (!_currentIndex) return;
  auto& list = *_view->DetailScroller;
  for (int index = list.FirstDataIndex(); index <= list.LastDataIndex(); ++index) {
    _buttons->SetupButton(*list.CellViewAt(index).As<CardCellView>(), _cards.at(size_t(index)));
  }
}

void DetailEntity::OnBlend() {
  if (!_currentIndex) return;
  auto& blend = _blend->Value();
  auto& list = *_view->DetailScroller;
  for (int index = list.FirstDataIndex(); index <= list.LastDataIndex(); ++index) {
    if (auto cell = list.CellViewAt(index).As<CardCellView>()) cell->SetCardBlend(blend.ShareOf(index));
  }

  // Between cards 3 and 4, a value of 0.4 still means 3, and 0.5 means 4. The exchange stores the
  // new index and returns the old one, so that step counts as a swipe of 1, and further changes
  // near card 4 count as 0.
  int nearest = blend.Value < 0.5f ? blend.LeftIndex : blend.RightIndex;
  int swiped = std::abs(nearest - std::exchange(*_currentIndex, nearest));
  if (swiped == 0) return;
  auto& card = _cards.at(size_t(nearest));
  // Written into the shared setup, so a refresh or a return to this screen starts from this card.
  _setup->ItemId = card.Id;
  _ctx.Screen.Signals->CurrentCard = card;
  _navigated.CardData = card;
  _navigated.SwipedCount = swiped;
  _ctx.Screen.Signals->CardNavigated->Execute(_navigated);
}

}  // namespace town::shop
