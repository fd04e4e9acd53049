/*
 * Turns clicks on a button into analytics events while the component is enabled. Without a button
 * it does nothing.
 */
#include "game/unused/ui/UIButtonAnalytics.h"

#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/ui/zorvik/common/UIButton.h"

namespace ui::zorvik {

COMPONENT(UIButtonAnalytics)

void UIButtonAnalytics::Fields(engine::Fields& f) {
  f("Button", _button);
  f("Name", _name);
  f("ForceSend", _forceSend);
}

void UIButtonAnalytics::OnEnable() {
  if (_button) AddUntilDisabled(_button->Clicked().Subscribe([this] { Report(); }));
}

void UIButtonAnalytics::Report() {
  if (_name.empty()) return;
  // The name becomes part of the event: "Shop" is reported as "Clicked Shop".
  std::string event = "Clicked " + _name;
  Log::Info("{}", event);
  The<analytics::AnalyticsApi>().ReportEvent(event, "", _forceSend);
}

}  // namespace ui::zorvik
