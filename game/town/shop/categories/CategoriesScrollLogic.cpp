/*
 * Lays out one category as a flat list of row templates and fills the views as they come into
 * sight. ShowOrRefresh has AddRows build the rows and pick the cards, then hands the templates and
 * a scroll position to the view. When the scroller reports a cell, SetupCell finds its row again
 * by data index, so _rows, _offered and _obtained have to match the list on show. The one _card
 * context also remembers for which category and filters they were made.
 */
#include "game/town/shop/categories/CategoriesScrollLogic.h"

#include "game/town/shop/categories/CategoryCardsLogic.h"
#include "game/town/shop/categories/CellUiViews.h"
#include "game/town/shop/categories/GridPattern.h"
#include "game/town/shop/categories/NavigationLogic.h"
#include "game/town/shop/filters/FilterRowsLogic.h"
#include "game/town/shop/filters/FilterUiViews.h"
#include "game/town/shop/shelf/NoticeUiView.h"
#include "game/town/shop/shelf/ShelfUiView.h"

namespace town::shop {

CategoriesScrollLogic::CategoriesScrollLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  _card.NavigationSource = _card.CurrentScreen = ShopNavigationSource::ShopCategory;
  AddTo(this, _ctx.View->Scroller->CellViewVisibilityChanged().Subscribe([this](auto& cell) { SetupCell(cell); }));
}

void CategoriesScrollLogic::ShowOrRefresh(CategoriesScrollSave save, Options options) {
  auto& list = *_ctx.View->Scroller;
  // A thumb that flicks to another category also pulls a little up or down.
  if (_card.Category != _ctx.Shop.Signals->CurrentCategory->Value()) list.Scroll().StopMovement();
  // A place remembered by ClearData goes before the scroller's own, as the list has been emptied
  // since. The exchange makes it count for one showing.
  float position = std::exchange(_positionBeforeClearing, {}).value_or(list.ScrollPosition());
  // Read before AddRows, which overwrites it.
  float navigationBefore = _navigationPosition;
  AddRows(options);
  if (save == CategoriesScrollSave::None) position = 0;
  // Moves the list by as much as the rows above have grown or shrunk. If the navigation row goes
  // from 900 to 1200, a position of 700 becomes 1000, and the row stays 200 below it.
  if (save == CategoriesScrollSave::Navigation) position += _navigationPosition - navigationBefore;

  constexpr float GlintraLookAhead = 100;
  list.LookAheadBefore = list.LookAheadAfter = _card.Category == ShopCategory::Glintra ? GlintraLookAhead : 0;
  std::vector<Ref<BaseCellUiView>> templates;
  for (auto& row : _rows) templates.push_back(row.Template);
  _ctx.View->ShowRows(std::move(templates), position);
}

void CategoriesScrollLogic::ClearData() {
  // A second clearing before the next showing must not replace the remembered place with that of
  // an emptied list.
  if (!_positionBeforeClearing) _positionBeforeClearing = _ctx.View->Scroller->ScrollPosition();
  _ctx.View->Scroller->ClearAll();
}

void CategoriesScrollLogic::AddRows(Options options) {
  auto& config = *_ctx.Config;
  _card.Category = _ctx.Shop.Signals->CurrentCategory->Value();
  auto& all = _ctx.Cards->GetCardsData({_card.Category});
  // This also holds for a category with no cards at all. Cards from an earlier fetch aren't blank,
  // so they stay on show when a later one fails.
  bool hasFailed = options.HasFetchFailed && std::ranges::all_of(all, &CardData::IsBlank);
  _ctx.Filters->OfferFiltersFor(all);
  _card.Partner = _ctx.Filters->EffectivePartner();
  _card.FilterSort = _ctx.FilterSort->Value();
  // These are copies, so cells that come into sight later don't depend on the cache, which drops
  // its lists when the category is updated.
  _offered = _ctx.Cards->GetCardsData({_card.Category, _card.Partner, _card.FilterSort, false});
  _obtained = _ctx.Cards->GetCardsData({_card.Category, _card.Partner, _card.FilterSort, true});

  _rows = {{config.HeaderCellUiView}};
  if (_ctx.Filters->HasPartners()) _rows.push_back({config.PartnersCellUiView});
  _rows.push_back({config.FilterSplitterCell});
  _rows.push_back({config.MetaFilterSortCellUiView});
  if (hasFailed || _offered.empty()) {
    _rows.push_back({hasFailed ? config.FailedNotice : ChooseNotice(all.empty())});
  } else {
    AddCardRows(false);
  }
  // Taken before the navigation row is added, so it is the top edge of that row.
  _navigationPosition = Length();
  if (!options.IsSingle) _rows.push_back({config.NavigationCellUiView});
  if (hasFailed || _obtained.empty()) return;
  _rows.push_back({config.ObtainedHeaderCellUiView});
  AddCardRows(true);
}

void CategoriesScrollLogic::AddCardRows(bool isObtained) {
  size_t first = 0;
  for (auto& row : RowsFor(*_ctx.Config, _card.Category, (isObtained ? _obtained : _offered).size(), isObtained)) {
    // With capacities of 3, 2 and 3, the rows start at cards 0, 3 and 5.
    _rows.push_back({row, isObtained, first});
    first += row->CardCapacity();
  }
}

Ref<BaseCellUiView> CategoriesScrollLogic::ChooseNotice(bool isCategoryEmpty) const {
  if (isCategoryEmpty) return _ctx.Config->EmptyNotice;
  // With obtained cards left under these filters, it isn't the filters that leave the upper part
  // empty.
  return _obtained.empty() ? _ctx.Config->NoMatchNotice : _ctx.Config->AllObtainedNotice;
}

float CategoriesScrollLogic::Length() const {
  float length = 0;
  for (auto& row : _rows) length += row.Template->Height();
  return length;
}

void CategoriesScrollLogic::SetupCell(const Ref<ListCellView>& cell) {
  // Grid rows come before the check for activity, because they also have work to do when they
  // leave.
  if (auto grid = cell.As<GridCellUiView>()) return SetupCards(*grid);
  if (!cell->IsActive()) return;
  if (auto header = cell.As<HeaderCellUiView>()) return header->Look->Show(_card.Category);
  if (auto partners = cell.As<PartnersCellUiView>()) return _ctx.Filters->SetupCellView(*partners);
  if (auto filters = cell.As<MetaFilterSortCellUiView>()) return _ctx.Filters->SetupCellView(*filters);
  if (auto navigation = cell.As<NavigationCellUiView>()) return _ctx.Navigation->SetupCellView(*navigation);
  if (auto notice = cell.As<NoticeUiView>(); notice && notice->RetryButton) notice->RetryButton->Handler = _ctx.Retry;
  if (_rows.at(cell->DataIndex()).Template == _ctx.Config->ObtainedHeaderCellUiView) {
    _ctx.Shop.Signals->BoughtItemsShown->Execute({_card.Category, _ctx.Shop.Signals->PartnerFilter->Value()});
  }
}

void CategoriesScrollLogic::SetupCards(GridCellUiView& view) {
  // A row that leaves hands its badges on to those that come.
  if (!view.IsActive()) {
    view.ShowCards(0);
    return;
  }
  auto& row = _rows.at(view.DataIndex());
  auto& cards = row.IsObtained ? _obtained : _offered;
  _card.Index = int(row.FirstCard);
  // The last row may get fewer cards than it has places: with 7 cards and a first one of 5, it
  // asks for 2.
  for (auto& slot : view.ShowCards(cards.size() - row.FirstCard)) {
    _card.CardUiView = slot;
    _card.CardData = cards[_card.Index];
    TryInvoke(_ctx.Shop.SetupCard, _card);
    ++_card.Index;
  }
  _card.CardUiView = nullptr;
}

}  // namespace town::shop
