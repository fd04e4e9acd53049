/*
 * Joins a feature's own state to a menu button: `Init` takes in the feature's answers and streams,
 * and `MSElement` weighs them against what the menu wants.
 */
#include "game/legacy/menus/FeatureButtonView.h"

#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/core/invoke/TryInvoke.h"

namespace legacy {

COMPONENT(FeatureButtonView)

void FeatureButtonView::Fields(engine::Fields& f) {
  MSElement::Fields(f);
  f("Star", _star);
  f("Timer", _timer);
  f("ClickEvent", _clickEvent);
}

void FeatureButtonView::OnEnable() {
  MSElement::OnEnable();
  if (_clickEvent.empty()) return;
  AddUntilDisabled(Clicked().Subscribe([this] { The<analytics::AnalyticsApi>().ReportEvent(_clickEvent); }));
}

void FeatureButtonView::Init(Ctx ctx) {
  _isAvailable = std::move(ctx.IsAvailable);
  // These subscriptions outlast disabling, because a hidden button must still hear that its
  // feature has come.
  AddTo(this, ctx.AvailabilityChanged.Subscribe([this] { UpdateAvailability(); }));
  if (ctx.HasNews && _star) AddTo(this, ctx.HasNews->Subscribe([this](bool hasNews) { _star->SetActive(hasNews); }));
  if (ctx.TimeText && _timer) {
    AddTo(this, ctx.TimeText->Subscribe([this](const std::string& time) { _timer->SetText(time); }));
  }
  // The menu may have enabled the button before `Init`; without this it would stay hidden until
  // the next change.
  UpdateAvailability();
}

bool FeatureButtonView::IsAvailable() const { return TryInvoke(_isAvailable); }

}  // namespace legacy
