/*
 * Shows the dashboard's previews as a list with one section for each, or a single notice in their
 * place. The logic reports a change, which marks the list as stale; it is made anew at once if the
 * sheet is active, else at the next Enable. Cells are then filled as the scroller reports them, by
 * the index they share with the previews. A section is reported as shown only while the sheet is
 * active.
 */
#include "game/town/shop/dashboard/DashboardEntity.h"

#include "game/town/shop/dashboard/DashboardLogic.h"
#include "game/town/shop/dashboard/SectionUiViews.h"
#include "game/town/shop/shelf/CategoryLook.h"
#include "game/town/shop/shelf/NoticeUiView.h"
#include "game/town/shop/shelf/ShelfUiView.h"
#include "game/town/shop/spinner/ShopScreenSpinnerLogic.h"

namespace town::shop {

// The base class is set up first, so it reads ctx before ctx is moved into the member.
DashboardEntity::DashboardEntity(Ctx ctx)
    : RoutedSheet(ctx.Shop.SheetOf(ctx.Config->ScrollUiView, ShopNavigationSource::ShopDashboard)),
      _ctx(std::move(ctx)),
      _view(RootView<ShelfUiView>()) {
  _card.NavigationSource = _card.CurrentScreen = ShopNavigationSource::ShopDashboard;
  auto fetches = AddTo(this, New<Property<int>>(0));
  // The logic starts a fetch while it is being made and may call Changed before _data is set. That
  // does no harm as long as _isActive is still false, since OnPreviewsChanged then only marks the
  // list.
  _data = AddTo(this, New<DashboardLogic>({
                          .Shop = _ctx.Shop,
                          .IsScrollVisible = _isActive,
                          .RefreshCounter = fetches,
                          .Changed = [this] { OnPreviewsChanged(); },
                      }));
  AddTo(this, New<ShopScreenSpinnerLogic>(
                  {.IsScrollVisible = _isActive, .RefreshCounter = fetches, .Spinner = _view->Spinner}));
  AddTo(this, _view->Scroller->CellViewVisibilityChanged().Subscribe([this](auto& cell) { SetupCell(cell); }));
  AddTo(this,
        _ctx.Shop.Signals->ResetDashboardScrollPosition->Subscribe([this] { _view->Scroller->SetScrollPosition(0); }));
  // The first sections are made now, with blank cards, and not in the frame in which the shop opens.
  Reload();
}

void DashboardEntity::Enable() {
  // Comes before the check for staleness, because a new try after a failure calls Changed, and the
  // blank sections should replace the failure notice right away.
  _data->Refresh();
  if (_isStale) Reload();
  RoutedSheet::Enable();
  _isActive->Set(true);

  auto& list = *_view->Scroller;
  // Sections filled while the sheet was inactive weren't reported, so those in sight are reported
  // now. A notice is passed over, as its index stands for no preview.
  for (int i = list.FirstDataIndex(); i <= list.LastDataIndex(); ++i) {
    if (list.CellViewAt(i).As<BaseSectionUiView>()) ReportShown(_data->Previews().at(i));
  }
}

void DashboardEntity::Disable() {
  _isActive->Set(false);
  RoutedSheet::Disable();
}

void DashboardEntity::PlayShow(Callback onComplete) {
  RoutedSheet::PlayShow(std::move(onComplete));
  _ctx.Shop.Signals->DashboardOpened->Execute();
}

void DashboardEntity::OnPreviewsChanged() {
  _isStale = true;
  if (_isActive->Value()) Reload();
}

void DashboardEntity::Reload() {
  _isStale = false;
  auto& config = *_ctx.Config;
  std::vector<Ref<BaseCellUiView>> rows;
  // Each preview's category needs an entry in Sections, as at() throws without one. One row for
  // each preview, in the same order, is what lets SetupCell go by the index.
  for (auto& preview : _data->Previews()) rows.push_back(config.Sections.at(preview.Category).Template);
  if (rows.empty()) rows = {config.EmptyNotice};
  // Goes last, because the previews are blank rather than missing until the first answer, and
  // would otherwise count as sections.
  if (_data->HasFailed()) rows = {config.FailedNotice};
  _view->ShowRows(std::move(rows), _view->Scroller->ScrollPosition());
}

void DashboardEntity::SetupCell(const Ref<ListCellView>& cell) {
  // Until Reload, the cells on show belong to the older previews, and their indices may point to
  // another category or past the end.
  if (!cell->IsActive() || _isStale) return;
  if (auto notice = cell.As<NoticeUiView>()) {
    if (notice->RetryButton) notice->RetryButton->Handler = [this] { _data->Refresh(); };
    return;
  }
  auto& preview = _data->Previews().at(cell->DataIndex());
  SetupSection(*cell.As<BaseSectionUiView>(), preview);
  if (_isActive->Value()) ReportShown(preview);
}

void DashboardEntity::SetupSection(BaseSectionUiView& section, const CategoryPreview& preview) {
  _card.Category = preview.Category;
  _card.Index = 0;
  for (auto& view : section.ShowCards(preview.Cards.size())) {
    _card.CardUiView = view;
    _card.CardData = preview.Cards[_card.Index];
    TryInvoke(_ctx.Shop.SetupCard, _card);
    ++_card.Index;
  }
  _card.CardUiView = nullptr;

  SetupButtons(section, preview);
  section.Look->Show(preview.Category);
  section.SetCounter(preview.Cards.size());
  section.ResetScrollPosition();
  // The category is copied, as the preview may be replaced before the player drags.
  section.ScrollDragEndHandler = [this, category = preview.Category] {
    _ctx.Shop.Signals->CategoryScrolled->Execute(category);
  };
}

void DashboardEntity::SetupButtons(BaseSectionUiView& section, const CategoryPreview& preview) {
  auto& config = _ctx.Config->Sections.at(preview.Category);
  bool opens = config.OpensWhenEmpty || !preview.Cards.empty();
  auto bind = [&](const Ref<ActionButton>& button, ShopButtonAnalyticsId id) {
    if (!button) return;
    ShopCategoryOpenEvent event{preview.Category, false, id, ShopNavigationSource::ShopDashboard};
    // Without cards, and unless the settings allow it, the header button stays visible but does
    // nothing, while the button after the cards is hidden.
    button->Handler = [this, event, opens] {
      if (opens) _ctx.Shop.Signals->OpenCategory->Execute(event, true);
    };
  };
  bind(section.HeaderButton, ShopButtonAnalyticsId::ShopCategoryTile);
  bind(section.MoreButton, config.MoreButtonId);
  if (section.MoreButton) section.MoreButton->Owner().SetActive(opens);
}

void DashboardEntity::ReportShown(const CategoryPreview& preview) const {
  _ctx.Shop.Signals->CategoryShown->Execute(preview.Category, preview.Cards);
}

}  // namespace town::shop
