/*
 * Looks up slots by the names of their scene objects and turns the veil's fade on and off.
 */
#include "game/town/hud/HudUiView.h"

#include "engine/scene/Register.h"
#include "game/ui/town-common/FadeAnimation.h"

namespace town {

COMPONENT(HudLayoutView)
COMPONENT(HudUiView)

Ref<RectTransform> HudLayoutView::SlotOf(std::string_view widgetId) const {
  // The search is linear and the first match wins, so slot names should be unique within a layout.
  auto slot = std::ranges::find(_slots, widgetId, [](auto& rect) { return std::string_view(rect->Owner().Name()); });
  return slot != _slots.end() ? *slot : nullptr;
}

void HudUiView::Fields(engine::Fields& f) {
  f("UserProfile", UserProfile);
  f("Shop", Shop);
  f("Missions", Missions);
  f("MiniGames", MiniGames);
  f("Promocodes", Promocodes);
  f("Daily", Daily);
  f("Moments", Moments);
  f("GlintraPlaque", GlintraPlaque);
  f("Universal", Universal);
  f("EnergyWidgetMountPoint", EnergyWidgetMountPoint);
  f("MainLayout", MainLayout);
  f("HighlightedLayout", HighlightedLayout);
  f("ObscurerFadeAnimation", _obscurerFadeAnimation);
}

// Starts the veil from the state that false stands for, the same flag that SetObscured passes on
// when nothing is pointed out.
void HudUiView::OnAwake() { _obscurerFadeAnimation->ResetAnimation(false); }

void HudUiView::SetObscured(bool isObscured) { _obscurerFadeAnimation->Play(isObscured); }

}  // namespace town
