/*
 * Turns steps and substeps into JSON properties and sends them as named analytics events. The
 * public reporting methods choose the event and its properties, and Report does the sending,
 * unless the object has been disposed by then.
 */
#include "game/town/onboarding/OnboardingAnalyticsLogic.h"

#include "engine/data/Json.h"
#include "game/analytics/named/AnalyticsEvents.h"

namespace town::onboarding {

using analytics::AnalyticsEvents;

void OnboardingAnalyticsLogic::OnboardStep(Step step, SubStep subStep) const {
  // The number is the enum's value: place_mission goes out as 3, fish_onboard as 101.
  Report(AnalyticsEvents::onboard_step,
         {{"step", NameOf(step)}, {"step_number", int(step)}, {"sub_step", NameOf(subStep)}});
}

void OnboardingAnalyticsLogic::OnboardSituation(Step step, SubStep subStep) const {
  Report(AnalyticsEvents::onboard_situation, {{"step", NameOf(step)}, {"screen_name", NameOf(subStep)}});
}

void OnboardingAnalyticsLogic::OnboardButtonClicked(Step step, SubStep subStep, std::string_view button) const {
  Report(AnalyticsEvents::onboard_button_clicked,
         {{"step", NameOf(step)}, {"sub_step", NameOf(subStep)}, {"button", button}});
}

void OnboardingAnalyticsLogic::Report(AnalyticsEvents event, const Json& properties) const {
  if (!IsDisposed()) LogFailures([&] { _reports->ReportEvent(event, ToText(properties)); });
}

}  // namespace town::onboarding
