/*
 * Keeps the log switch in the preferences and offers it in the debug panel. The panel shows the
 * option that would change the current state.
 */
#include "game/analytics/named/AnalyticsOptions.h"

#include "engine/files/Preferences.h"

namespace analytics {

namespace {

constexpr std::string_view ShowOption = "Show Analytic in log", HideOption = "Hide Analytic in log";

}  // namespace

AnalyticsOptions::AnalyticsOptions() { OfferOption(); }

bool AnalyticsOptions::IsLogVisible() const { return The<Preferences>().Int(PrefsKey) == 1; }

void AnalyticsOptions::SetLogVisible(bool isVisible) {
  // Must be saved before OfferOption, which reads it back to choose the option.
  The<Preferences>().Set(PrefsKey, isVisible ? 1 : 0);
  RemoveOptions();
  OfferOption();
}

void AnalyticsOptions::OfferOption() {
  if (IsLogVisible()) return _wrapper->AddOption(HideOption, [this] { HideLogs(); }, "Default");
  _wrapper->AddOption(ShowOption, [this] { ShowLogs(); }, "Default");
}

// Removes both names, so that it needn't know which one is on offer.
void AnalyticsOptions::RemoveOptions() {
  _wrapper->RemoveOption(ShowOption);
  _wrapper->RemoveOption(HideOption);
}

}  // namespace analytics
