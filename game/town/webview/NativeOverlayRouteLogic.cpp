/*
 * Routes the UI under a host overlay and back again, with a sound each way. _isOverlayActive is
 * switched before anything is called, so repeated messages do nothing and a listener that asks for
 * it gets the new state.
 */
#include "game/town/webview/NativeOverlayRouteLogic.h"

#include "game/core/invoke/TryInvoke.h"
#include "game/town/ui/UiWidgetIds.h"

namespace town {

NativeOverlayRouteLogic::NativeOverlayRouteLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.ShowOverlay.Subscribe([this] { Show(); }));
  AddTo(this, _ctx.HideOverlay.Subscribe([this] { Hide(); }));
}

RouteState NativeOverlayRouteLogic::UnderOverlay() {
  return {.Widgets = {UiWidgetIds::Backplate, UiWidgetIds::Background}, .Options = {.IsPassing = true}};
}

void NativeOverlayRouteLogic::Show() {
  if (std::exchange(_isOverlayActive, true)) return;
  TryInvoke(_ctx.NotifyOverlayStateChanged, true);
  TryInvoke(_ctx.UiRoute, UnderOverlay());
  Play(SoundType::ScreenShow);
  TryInvoke(_ctx.PlayHaptic, host::NativeHapticType::SOFT);
}

void NativeOverlayRouteLogic::Hide() {
  if (!std::exchange(_isOverlayActive, false)) return;
  // The wish for the HUD is used up by one hide.
  TryInvoke(std::exchange(_opensHud, false) ? _ctx.OpenHud : _ctx.UiUndo);
  Play(SoundType::ScreenHide);
  // Told after the route back has begun, so a listener that also watches routing sees no gap
  // between the two.
  TryInvoke(_ctx.NotifyOverlayStateChanged, false);
}

void NativeOverlayRouteLogic::Play(SoundType sound) const {
  if (_ctx.PlaySound) _ctx.PlaySound->Execute(sound);
}

}  // namespace town
