/*
 * Shows and hides the sign by its spinner's animations, and keeps the disc whole within the safe
 * area when it is moved.
 */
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

void WaitSignView::Show() { _spinner->PlayShowAnimation(); }
void WaitSignView::Hide() { _spinner->PlayHideAnimation(); }

void WaitSignView::MoveTo(Vec2 screenPoint) {
  // On an overlay, the world is the screen in pixels.
  auto corners = _disc->WorldCorners();
  // Corners 0 and 2 lie opposite, so half their difference is half the width and height.
  Vec2 radius = Vec2(corners[2] - corners[0]) / 2.0f, screen = The<Screen>().Size();
  auto& area = The<Screen>().SafeArea();
  // The area is in fractions of the screen, hence the product.
  Vec2 seen = glm::clamp(screenPoint, area.Min * screen + radius, area.Max() * screen - radius);
  _disc->SetPosition(Vec3(seen, 0));
}

}  // namespace town
