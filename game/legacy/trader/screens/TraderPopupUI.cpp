/*
 * Drives the popup's button, which opens the exchange only while the trader is active and has
 * offers. OnEnable subscribes to the tap and to both conditions until the popup is disabled, so
 * Initialize has to come before it. The look of the button and the tap rest on the same
 * CanExchange.
 */
#include "game/legacy/trader/screens/TraderPopupUI.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/text/Text.h"
#include "game/analytics/named/Extensions.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/core/localization/Localize.h"
#include "game/ui/zorvik/common/UIButton.h"

namespace legacy {

COMPONENT(TraderPopupUI)

namespace {

constexpr auto ButtonLocaleKey = "{@ui_se_trader_landing_button}";
constexpr auto DisabledButtonLocaleKey = "{@ui_se_trader_landing_button_disabled}";

}  // namespace

void TraderPopupUI::Fields(engine::Fields& f) {
  BaseSeasonalPopupUI::Fields(f);
  f("Button", _button);
  f("ButtonText", _buttonText);
  f("ButtonCanvasGroup", _buttonCanvasGroup);
}

void TraderPopupUI::Initialize(Ctx ctx) {
  // IsTraderActive doubles as the mark that a context is there.
  if (!_ctx.IsTraderActive) _ctx = std::move(ctx);
}

void TraderPopupUI::OnEnable() {
  BaseSeasonalPopupUI::OnEnable();
  if (!_ctx.IsTraderActive) return;
  AddUntilDisabled(_button->Clicked().Subscribe([this] {
    // A change of state only alters the button's text and alpha, so the tap has to ask for itself.
    if (CanExchange()) TryInvoke(_ctx.ShowExchangeScreen);
  }));
  for (auto& condition : {_ctx.IsTraderActive, _ctx.HasTraderOffers})
    AddUntilDisabled(condition->Subscribe([this] { SetButtonState(); }));
}

void TraderPopupUI::SetButtonState() const {
  bool canExchange = CanExchange();
  _buttonText->SetText(core::Localize(canExchange ? ButtonLocaleKey : DisabledButtonLocaleKey).ToString());
  _buttonCanvasGroup->Alpha = canExchange ? 1 : DisabledButtonAlpha;
}

void TraderPopupUI::SendOpenScreenAnalytics() {
  Send(The<analytics::AnalyticsApi>(), "seasonal_landing_open",
       {{"event_id", SeasonalBusinessId()}, {"landing_id", GameBusinessId()}});
}

}  // namespace legacy
