/*
 * Runs the sheet that shows one shop category at a time. Changes of category, filter or sorting
 * don't draw at once: they note in _reload how the scroll is to be kept, and CheckForRefresh draws
 * at the end of the frame, so that several changes cost one drawing. FetchIfDirty asks for a
 * reload the same way when its answer is in. Enable is the exception and draws directly.
 */
#include "game/town/shop/categories/CategoriesEntity.h"

#include "engine/streams/Timers.h"
#include "game/town/shop/categories/CategoryCardsLogic.h"
#include "game/town/shop/categories/NavigationLogic.h"
#include "game/town/shop/filters/FilterRowsLogic.h"
#include "game/town/shop/filters/ShopFilterAnalytics.h"
#include "game/town/shop/shelf/ShelfUiView.h"
#include "game/town/shop/spinner/ShopScreenSpinnerLogic.h"
#include "game/ui/quor/popup/PopupEntity.h"

namespace town::shop {

// The base is initialised first and reads ctx before it is moved into _ctx; whatever follows has
// to use _ctx.
CategoriesEntity::CategoriesEntity(Ctx ctx)
    : RoutedSheet(ctx.Shop.SheetOf(ctx.Config->ScrollUiView, ShopNavigationSource::ShopCategory)),
      _ctx(std::move(ctx)),
      _cards(AddTo(this, New<CategoryCardsLogic>(_ctx.CategoryData))),
      _navigation(AddTo(this, New<NavigationLogic>(_ctx.Shop.Signals))) {
  auto view = RootView<ShelfUiView>();
  _list =
      AddTo(this, New<CategoriesScrollLogic>({
                      .Shop = _ctx.Shop,
                      .Config = _ctx.Config,
                      .View = view,
                      .Cards = _cards,
                      .Filters = AddTo(
                          this, New<FilterRowsLogic>({.Signals = _ctx.Shop.Signals, .FilterSorting = _metaFilterSort})),
                      .Navigation = _navigation,
                      .FilterSort = _metaFilterSort,
                      .Retry = [this] { FetchIfDirty(CategoriesScrollSave::Header); },
                  }));
  AddTo(this, New<ShopScreenSpinnerLogic>({
                  .IsScrollVisible = _isViewActive,
                  .RefreshCounter = _ctx.Shop.Signals->RefreshCounter,
                  .Spinner = view->Spinner,
              }));
  AddTo(this, New<ShopFilterAnalytics>({.LegacyAnalytics = _ctx.LegacyAnalytics, .FilterSorting = _metaFilterSort}));
  Listen();
}

void CategoriesEntity::Listen() {
  using enum CategoriesScrollSave;
  auto& signals = *_ctx.Shop.Signals;
  AddTo(this, signals.CurrentCategory->Changes().Subscribe([this] {
    _categoryChanged = true;
    _options.HasFetchFailed = false;
    // One that a link has opened has no neighbours to stay in place.
    _reload = _options.IsSingle ? None : Navigation;
  }));
  AddTo(this, Popup().Snapped().Subscribe([this](auto direction) {
    bool isBack = direction == ui::quor::PopupEntity::SnappedDirection::Right;
    // Set after Go has returned, so that it replaces whatever a change of category during the call
    // has asked for.
    if (_navigation->Go(isBack ? NavigationLogic::Way::Previous : NavigationLogic::Way::Next)) _reload = Header;
  }));
  AddTo(this, signals.PartnerFilter->Changes().Subscribe([this] {
    _ctx.Shop.PlaySound->Execute(SoundType::SwipeForward);
    AskForReload(Header);
  }));
  AddTo(this, _metaFilterSort->Changes().Subscribe([this] { AskForReload(Header); }));
  AddTo(this, signals.RestoreScrollNavigation->Subscribe([this](bool need) { _needRestoreScrollNavigation = need; }));
  AddTo(this, signals.DashboardOpened->Subscribe([this] { _needRestoreScrollNavigation = false; }));
  AddTo(this, EveryEndOfFrame().Subscribe([this] { CheckForRefresh(); }));
}

void CategoriesEntity::Setup(ShopCategory category, bool isSingle) {
  // Has to come before the category is set, because the handler of that change reads IsSingle.
  _options.IsSingle = isSingle;
  _ctx.Shop.Signals->CurrentCategory->Set(category);
}

std::vector<CardData> CategoriesEntity::GetCardsData(ShopCategory category, CardPartner partner,
                                                     MetaFilterSort filterSort, std::optional<bool> obtained) const {
  return _cards->GetCardsData({category, partner, filterSort, obtained});
}

void CategoriesEntity::Enable() {
  using enum CategoriesScrollSave;
  RoutedSheet::Enable();
  _isViewActive->Set(true);
  // The wish to restore holds for one opening; the exchange uses it up.
  bool restores = std::exchange(_needRestoreScrollNavigation, false);
  _categoryChanged = _options.HasFetchFailed = false;
  // Whatever was asked for while the sheet was closed is covered by the drawing and the fetch
  // below.
  _reload.reset();
  _list->ShowOrRefresh(restores ? Navigation : None, _options);
  FetchIfDirty(restores ? Navigation : Header);
}

void CategoriesEntity::Disable() {
  _isViewActive->Set(false);
  _list->ClearData();
  RoutedSheet::Disable();
}

void CategoriesEntity::AskForReload(CategoriesScrollSave save) {
  // The first request of a frame stands: a filter changed after the category doesn't alter how the
  // scroll is kept.
  if (!_reload) _reload = save;
}

void CategoriesEntity::CheckForRefresh() {
  // While the sheet is disabled, the request stays noted and nothing is drawn.
  if (!IsEnabled() || !_reload) return;
  if (std::exchange(_categoryChanged, false))
    FetchIfDirty(*_reload == CategoriesScrollSave::None ? CategoriesScrollSave::Header : *_reload);
  // _reload is emptied before the drawing starts, so a reload asked for during it is left for the
  // next frame.
  _list->ShowOrRefresh(*std::exchange(_reload, {}), _options);
}

Task<> CategoriesEntity::FetchIfDirty(CategoriesScrollSave save) {
  auto& current = *_ctx.Shop.Signals->CurrentCategory;
  ShopCategory category = current.Value();
  if (!_ctx.CategoryData->IsCategoryDirty(category)) co_return;
  // A new attempt takes the failure back at once and has the list drawn without it, before the
  // answer is known.
  if (std::exchange(_options.HasFetchFailed, false)) AskForReload(save);

  co_await _ctx.CategoryData->RefreshCategory(category);
  // The player may have moved on during the wait. The cards are kept by CategoryData all the same,
  // but the outcome must not be shown on another category's screen.
  if (IsDisposed() || current.Value() != category) co_return;
  // RefreshCategory swallows its errors, so a category that is still dirty is the sign of a failed
  // fetch.
  _options.HasFetchFailed = _ctx.CategoryData->IsCategoryDirty(category);
  AskForReload(save);
}

}  // namespace town::shop
