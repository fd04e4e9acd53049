#pragma once

#include "engine/streams/Command.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/host/requests/Payloads.h"
#include "game/town/sounds/SoundType.h"
#include "game/town/ui/routing/RouteState.h"

namespace town {

// Treats what the host lays over the game as a screen: the town is dimmed under it, and comes back when it goes.
class NativeOverlayRouteLogic final : public BaseDisposable {
 public:
  struct Ctx {
    std::function<void(const RouteState&)> UiRoute;
    std::function<void()> UiUndo;
    Observable<> ShowOverlay;
    Observable<> HideOverlay;
    std::function<void()> OpenHud;
    std::function<void(bool)> NotifyOverlayStateChanged;
    // Both may be absent.
    Ref<Command<SoundType>> PlaySound;
    std::function<void(host::NativeHapticType)> PlayHaptic;
  };

  explicit NativeOverlayRouteLogic(Ctx ctx);

  // The state that it routes.
  static RouteState UnderOverlay();

  bool IsOverlayActive() const { return _isOverlayActive; }
  // For the next time that it goes.
  void SetOpensHud(bool opensHud) { _opensHud = opensHud; }

 private:
  void Show();
  void Hide();
  void Play(SoundType sound) const;

  Ctx _ctx;
  bool _isOverlayActive = false;
  bool _opensHud = false;
};

}  // namespace town
