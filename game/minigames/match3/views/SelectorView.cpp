/*
 * Puts the frame into its plain pose, and for an aim lets it grow, turn and fade in an endless
 * loop.
 */
#include "game/minigames/match3/views/SelectorView.h"

#include "engine/math/Vector.h"
#include "engine/scene/Register.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tween.h"

namespace match3 {

COMPONENT(SelectorView)

void SelectorView::Fields(engine::Fields& f) {
  f("Sprite", Sprite);
  f("AimColor", AimColor);
  f("DefaultScale", DefaultScale);
  f("AimScale", AimScale);
  f("AimAngle", AimAngle);
  f("ScaleCurve", ScaleCurve);
  f("RotationCurve", RotationCurve);
  f("Duration", Duration);
  f("FadeValue", FadeValue);
}

void SelectorView::AnimateSelector(bool isAim) {
  // The still frame returns before a new sequence would cancel the old, so the endless loop has to
  // be stopped here.
  Stop();
  Pose(Sprite, Vec3(DefaultScale));
  Sprite->Color = isAim ? AimColor : Color();
  if (!isAim) return;
  // By default alpha falls to 0.6 in the first 0.3 seconds and is back at 1 after 0.6, when the
  // loop starts over.
  Begin()
      ->Insert(0, ScaleTo(Sprite, AimScale, Duration)->SetEase(ScaleCurve))
      ->Insert(0, RotateLocalTo(Sprite, {0, 0, AimAngle}, Duration)->SetEase(RotationCurve))
      ->Insert(0, Fade(Sprite, FadeValue, Duration / 2))
      ->Insert(Duration / 2, Fade(Sprite, 1, Duration / 2))
      ->SetLoops(Tween::Endless);
}

}  // namespace match3
