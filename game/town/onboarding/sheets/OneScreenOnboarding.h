#pragma once

#include "engine/streams/SerialDisposable.h"
#include "game/town/gameevents/IGameEvent.h"
#include "game/town/onboarding/sheets/OnboardingUiView.h"
#include "game/town/ui/IUiCommon.h"
#include "game/town/ui/widgets/RoutedSheet.h"

namespace town::onboarding {

// The base of the sheets that come in every town until the player has pressed their button once on this device.
class OneScreenOnboarding : public BaseGameEvent {
 public:
  struct Basics {
    Ref<OnboardingConfig> Config;
    Ref<IUiCommon> UiCommon;
    Ref<Command<SoundType>> PlaySound;
    std::function<void(host::NativeHapticType)> PlayHaptic;
  };

 protected:
  OneScreenOnboarding(Basics basics, const char* widgetId, const char* preferenceKey)
      : _sheet(std::move(basics)), _widgetId(widgetId), _preferenceKey(preferenceKey) {}

  // Until it runs, it is ready just while the host has nothing over the game.
  void FollowOverlay(const Ref<ReadOnlyProperty<bool>>& isNativeOverlayActive);
  void StopFollowingOverlay() { _overlaySubscription->Set(nullptr); }

  // Has developers see it again in the next town.
  void OfferReset(std::string_view option);

  bool WasShown() const;
  void ShowSheet();
  // The press is remembered by then.
  virtual void OnButtonClicked() = 0;

  const Basics _sheet;

 private:
  void OnDispose() override { _sheet.UiCommon->Widgets()->Remove(_widgetId); }

  const char* _widgetId;
  const char* _preferenceKey;
  bool _wasPressed = false;
  Ref<SerialDisposable> _overlaySubscription = AddTo(this, New<SerialDisposable>());
};

}  // namespace town::onboarding
