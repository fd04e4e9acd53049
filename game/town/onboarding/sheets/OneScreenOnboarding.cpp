/*
 * Shows a sheet, remembers the press of its button in the preferences, and leaves the rest to the
 * derived class. If another screen replaces the sheet before a press, the event finishes and
 * nothing is stored, so the next town shows it again.
 */
#include "game/town/onboarding/sheets/OneScreenOnboarding.h"

#include "engine/files/Preferences.h"
#include "game/core/debug/DebugPanelWrapper.h"
#include "game/town/onboarding/sheets/OnboardingScreenUiEntity.h"
#include "game/town/ui/UiWidgetIds.h"

namespace town::onboarding {

void OneScreenOnboarding::FollowOverlay(const Ref<ReadOnlyProperty<bool>>& isNativeOverlayActive) {
  _overlaySubscription->Set(isNativeOverlayActive->Subscribe([this](bool isActive) { SetReady(!isActive); }));
}

void OneScreenOnboarding::OfferReset(std::string_view option) {
  AddTo(this, New<DebugPanelWrapper>())
      ->AddOption(option, [key = _preferenceKey] { The<Preferences>().Remove(key); }, "Default");
}

bool OneScreenOnboarding::WasShown() const { return The<Preferences>().Int(_preferenceKey) != 0; }

void OneScreenOnboarding::ShowSheet() {
  auto onClicked = [this] {
    _wasPressed = true;
    // Stored before the derived class acts, so the press counts whatever follows.
    The<Preferences>().Set(_preferenceKey, 1);
    OnButtonClicked();
  };
  // Whatever takes the screen from it must not hold up the queue.
  AddTo(this, _sheet.UiCommon->StateEvent().Subscribe([this, hasArrived = false](const RouteStateEvent& event) mutable {
    // After a press, the derived class decides when to finish.
    if (!event.IsCompleted() || event.IsPassing || _wasPressed) return;
    if (event.Contains(_widgetId)) {
      // Routes completed before the sheet's own don't contain it, and must not count as leaving.
      hasArrived = true;
    } else if (hasArrived) {
      Finish();
    }
  }));
  auto sheet =
      RoutedSheet::Sheet::In(_sheet.UiCommon, _sheet.Config->ViewTemplate, _sheet.PlaySound, _sheet.PlayHaptic);
  auto screen = AddTo(this, New<OnboardingScreenUiEntity>({sheet, _sheet.Config->SpriteAssetKey, onClicked}));
  // The route names the widget by its id, so it has to be added first.
  _sheet.UiCommon->Widgets()->Add(_widgetId, screen);
  _sheet.UiCommon->Route({.Widgets = {UiWidgetIds::Backplate, UiWidgetIds::Background, _widgetId}});
}

}  // namespace town::onboarding
