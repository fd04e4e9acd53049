#include "game/town/ui/widgets/WaitSignView.h"

#include "engine/draw/Screen.h"
#include "engine/scene/Register.h"
#include "game/town/ui/widgets/LoadingSpinner.h"

namespace town {

COMPONENT(WaitSignView)

void WaitSignView::Fields(engine::Fields& f) {
  f("Disc", _disc);
  f("Spinner", _spinner);
}

void WaitSignView::Show(Vec2 screenPoint) {
  _spinner->PlayShowAnimation();
  // On an overlay, the world is the screen in pixels.
  auto corners = _disc->WorldCorners();
  Vec2 radius = Vec2(corners[2] - corners[0]) / 2.0f, screen = The<Screen>().Size();
  auto& area = The<Screen>().SafeArea();
  Vec2 seen = glm::clamp(screenPoint, area.Min * screen + radius, area.Max() * screen - radius);
  _disc->SetPosition(Vec3(seen, 0));
}

void WaitSignView::Hide() { _spinner->PlayHideAnimation(); }

}  // namespace town
