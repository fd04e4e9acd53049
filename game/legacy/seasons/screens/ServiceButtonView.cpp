/*
 * Turns a click on the button into an optional analytics report and then opens the page. The
 * button, link and event name are read through Fields, and the click subscription is tied to the
 * component.
 */
#include "game/legacy/seasons/screens/ServiceButtonView.h"

#include "engine/scene/Register.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/host/older/WebPage.h"
#include "game/ui/zorvik/common/UIButton.h"

namespace legacy {

COMPONENT(ServiceButtonView)

void ServiceButtonView::Fields(engine::Fields& f) {
  f("Button", _button);
  f("ServiceLink", _serviceLink);
  f("Event", _event);
}

void ServiceButtonView::OnAwake() {
  AddTo(this, _button->Clicked().Subscribe([this] {
    if (!_event.empty()) The<analytics::AnalyticsApi>().ReportEvent(_event);
    host::OpenWebPage(_serviceLink);
  }));
}

}  // namespace legacy
