/*
 * Puts the object in each late update on the camera's ray through the middle of a canvas
 * rectangle, Distance along it.
 */
#include "game/minigames/merge/ui/SpotBehind.h"

#include "engine/canvas/RectTransform.h"
#include "engine/draw/Camera.h"

namespace minigames::merge {

COMPONENT(SpotBehind)

void SpotBehind::Fields(engine::Fields& f) {
  f("Seen", Seen);
  f("Camera", Camera);
  f("Distance", Distance);
}

void SpotBehind::OnLateUpdate() {
  // The world position of the rectangle is taken as a point on the screen, so its canvas has to be
  // one whose world units are screen pixels.
  Vec2 middle(Seen->ToWorld(Vec3(Seen->GetRect().Center(), 0)));
  GetTransform().SetPosition(Camera->ScreenToRay(middle).At(Distance));
}

}  // namespace minigames::merge
