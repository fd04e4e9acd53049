/*
 * Plays one blow on a nut: the picture for the hit points left tilts and scales while the
 * particles fly, and is then hidden.
 */
#include "game/minigames/match3/obstacles/NutFxView.h"

#include "engine/scene/Register.h"
#include "engine/tweens/TransformTweens.h"
#include "game/minigames/match3/config/Directions.h"

namespace match3 {

COMPONENT(NutFxView)

void NutFxView::Fields(engine::Fields& f) {
  f("Picture", Picture);
  f("Sprites", Sprites);
  f("NutParticle", NutParticle);
  f("ScaleCurve", ScaleCurve);
  f("EndScale", EndScale);
  f("Tilt", Tilt);
  f("Duration", Duration);
}

void NutFxView::AnimateNut(int hpLeft, IntVec2 gravity) {
  // Index 0 is the broken nut, so the list needs one picture more than the highest count left.
  // `at` throws if it is too short.
  Picture->Sprite = Sprites.at(hpLeft);
  Pose(Picture);
  Pose(NutParticle, Vec3(1), DirectionToFloat(gravity));
  NutParticle->Play();
  // Three turns of a third each, by default 0.1 seconds to 15 degrees, to -15 and back to 0, with
  // the scaling laid over all of them.
  Begin()
      ->Append(RotateLocalTo(Picture, Tilt, Duration / 3))
      ->Append(RotateLocalTo(Picture, -Tilt, Duration / 3))
      ->Append(RotateLocalTo(Picture, Vec3(0), Duration / 3))
      ->Insert(0, ScaleTo(Picture, EndScale, Duration)->SetEase(ScaleCurve))
      ->Append(this, [this] { Picture->Owner().SetActive(false); });
}

}  // namespace match3
