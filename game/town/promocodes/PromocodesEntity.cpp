/*
 * Runs the promo code sheet from the command that opens it to the taps on its cards. Opening
 * routes to the sheet, enabling it starts a fetch, and the answer is laid out as pooled cells with
 * one subscription for each button. Disabling takes cells and subscriptions away again.
 */
#include "game/town/promocodes/PromocodesEntity.h"

#include "engine/device/Machine.h"
#include "game/analytics/named/AnalyticsEvents.h"
#include "game/analytics/named/Extensions.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/town/ui/UiWidgetIds.h"
#include "game/town/ui/widgets/LoadingSpinner.h"
#include "game/ui/quor/common/UiButton.h"

namespace town::promocodes {

using enum analytics::AnalyticsEvents;

PromocodesEntity::PromocodesEntity(Ctx ctx)
    : RoutedSheet(Sheet::In(ctx.UiCommon, ctx.ViewTemplate, ctx.PlaySound, ctx.PlayHaptic)), _ctx(std::move(ctx)) {
  // Reads from _ctx, since the parameter has been moved from by now.
  _logic = AddTo(this, New<PromocodesLogic>(_ctx.Logic));
  _cellViews =
      AddTo(this, New<content::TemplatePool<PromocodesCellView>>(_view->CellTemplate, _view->CellsRoot.Get(), false));
  _ctx.UiCommon->Widgets()->Add(UiWidgetIds::Promocodes, Ref(this));
  AddTo(this, _ctx.OpenPromocodes.Subscribe([this](PromocodesOpenedFrom source) { Open(source); }));
  // Not awaited: the logic gets its codes before the sheet is first opened.
  _logic->UpdatePromocodes();
}

void PromocodesEntity::Enable() {
  RoutedSheet::Enable();
  Refresh();
}

void PromocodesEntity::Disable() {
  RoutedSheet::Disable();
  ClearCells();
}

void PromocodesEntity::OnDispose() { _ctx.UiCommon->Widgets()->Remove(UiWidgetIds::Promocodes); }

void PromocodesEntity::Open(PromocodesOpenedFrom source) {
  _ctx.UiCommon->Route({{UiWidgetIds::Backplate, UiWidgetIds::Background, UiWidgetIds::Promocodes}});
  if (source == PromocodesOpenedFrom::Hud) _ctx.Analytics->ReportEvent(promocode_button_clicked);
  // Other sources open the sheet without a report.
  if (source == PromocodesOpenedFrom::UserMenu) _ctx.Analytics->ReportEvent(promocode_user_menu_clicked);
}

Task<> PromocodesEntity::Refresh() {
  int opening = ++_openings;
  _view->NoPromocodesHeader->SetActive(false);
  _view->Spinner->PlayShowAnimation();
  co_await _logic->UpdatePromocodes();
  // Each opening has its own number. If the sheet is closed and opened during a fetch, the first
  // wait finds 1 against 2 and stops, and the second one hides the spinner and fills the list.
  if (IsDisposed() || !IsEnabled() || opening != _openings) co_return;

  _view->Spinner->PlayHideAnimation();
  auto promocodes = _logic->GetPromocodesData();
  ClearCells();
  for (auto& promocode : promocodes) {
    // A service that the template can't show gets no cell, but its code still counts for the
    // headers below.
    if (_view->CellTemplate->CanShow(promocode.Service)) SpawnCell(promocode);
  }
  // An expired one shows no code that could be tapped.
  bool areAllExpired = std::ranges::all_of(promocodes, &PromocodesCellViewData::IsExpired);
  _view->AnyPromocodesHeader->SetActive(!areAllExpired);
  // all_of is true for an empty list, so emptiness is checked apart to keep this header and the
  // one for no codes from showing together.
  _view->AllExpiredHeader->SetActive(areAllExpired && !promocodes.empty());
  _view->NoPromocodesHeader->SetActive(promocodes.empty());
  if (promocodes.empty()) _ctx.Analytics->ReportEvent(promocode_empty_screen_shown);
}

void PromocodesEntity::SpawnCell(const PromocodesCellViewData& promocode) {
  auto cell = _cellViews->Get();
  // A cell from the pool may sit anywhere among its siblings; moving it last keeps the order of
  // the data.
  cell->GetTransform().MoveToLastSibling();
  cell->SetPromocode(promocode);
  // The code is captured by value, because the list it comes from ends with Refresh.
  _cellHandlers.push_back(AddTo(this, cell->ServiceButton->Clicked().Subscribe([this, promocode] {
    TryInvoke(_ctx.OpenWebView, promocode.Link);
    analytics::SendPromoCodeButtonClicked(*_ctx.Analytics, promocode_service_button_clicked, NameOf(promocode.Service));
  })));
  _cellHandlers.push_back(AddTo(this, cell->CopyButton->Clicked().Subscribe([this, cell, promocode] {
    cell->PlayCopyAnimation();
    The<Machine>().SetClipboard(promocode.Code);
    analytics::SendPromoCodeButtonClicked(*_ctx.Analytics, promocode_copy_button_clicked, NameOf(promocode.Service));
  })));
}

void PromocodesEntity::ClearCells() {
  // The handlers go before the cells return to the pool. Otherwise a reused cell would also open
  // the link of its former code.
  for (auto& handler : std::exchange(_cellHandlers, {})) handler->Dispose();
  _cellViews->ReleaseAll();
}

}  // namespace town::promocodes
