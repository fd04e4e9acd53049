#include "game/legacy/account/PromoCodesPopupUI.h"

#include "engine/device/Machine.h"
#include "game/analytics/named/Extensions.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/content/TemplatePool.h"
#include "game/core/time/TimeScaler.h"
#include "game/host/older/NativeBridge.h"
#include "game/host/older/NativeBridgeJsonBuilder.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/ShowMenu.h"
#include "game/town/promocodes/PromocodesUiView.h"
#include "game/ui/quor/common/UiButton.h"
#include "game/ui/zorvik/screens/popup/ZorvikPopupScreen.h"

namespace legacy {

COMPONENT(PromoCodesPopupUI)
COMPONENT(PromoCodesShowState)

using core::TimeScaler;
using town::promocodes::PromocodesCellView;
using enum analytics::AnalyticsEvents;

void PromoCodesPopupUI::Fields(engine::Fields& f) {
  ZorvikScreenUI::Fields(f);
  f("CellTemplate", _cellTemplate);
  f("CellsRoot", _cellsRoot);
  f("Header", _header);
  f("ExpiredHeader", _expiredHeader);
  f("EmptyHeader", _emptyHeader);
}

void PromoCodesPopupUI::OnAwake() {
  _cells = AddTo(this, New<content::TemplatePool<PromocodesCellView>>(_cellTemplate, _cellsRoot.Get(), false));
}

void PromoCodesPopupUI::Load(Callback onComplete) {
  for (auto& click : std::exchange(_buttonDisposables, {})) click->Dispose();
  _cells->ReleaseAll();
  auto& promoCodes = _logic->PromoCodes();
  for (auto& promoCode : promoCodes) AddCell(promoCode);

  bool hasActive = _logic->ActivePromoCodes()->Value() > 0;
  _header->SetActive(hasActive);
  _expiredHeader->SetActive(!hasActive && !promoCodes.empty());
  _emptyHeader->SetActive(promoCodes.empty());
  TryInvoke(onComplete);
  if (!hasActive) The<analytics::AnalyticsApi>().ReportEvent(promocode_empty_screen_shown);
}

void PromoCodesPopupUI::AddCell(const PromoCodesViewData& promoCode) {
  auto cell = _cells->Get();
  cell->GetTransform().MoveToLastSibling();
  cell->SetPromocode(promoCode);
  bool isOfNobody = promoCode.Service == data::PromocodeOwnerService::NONE;
  auto report =
      [category = std::string(isOfNobody ? "UNDEFINED" : NameOf(promoCode.Service))](analytics::AnalyticsEvents event) {
        SendPromoCodeButtonClicked(The<analytics::AnalyticsApi>(), event, category);
      };
  _buttonDisposables.push_back(AddTo(this, cell->CopyButton->Clicked().Subscribe([cell, report, code = promoCode.Code] {
    cell->PlayCopyAnimation();
    The<Machine>().SetClipboard(code);
    report(promocode_copy_button_clicked);
  })));
  _buttonDisposables.push_back(AddTo(this, cell->ServiceButton->Clicked().Subscribe([report, link = promoCode.Link] {
    The<host::NativeBridgeInstance>().SendToNative(host::NativeBridgeJsonBuilder::CreateBrowserData(link, true));
    report(promocode_service_button_clicked);
  })));
}

void PromoCodesPopupUI::OnCloseCallbackDefault() { BackToTown(); }

void PromoCodesShowState::OnEnter() {
  State::OnEnter();
  The<TimeScaler>().Pause();
  auto promoCodes = TheScreen<PromoCodesPopupUI>();
  auto popup = promoCodes->GetScreen<ui::zorvik::ZorvikPopupScreen>();
  promoCodes->SetPromoCodesViewed();
  popup->SendToFront();
  popup->PlayShowAnimation({}, OnBehalfOf(this, [popup] { popup->SettleIn("promo_codes_idle"); }));
  popup->ScrollToTop();
}

}  // namespace legacy
