/*
 * Turns and recolours the two halves of the sell button towards the look stored under a key. Play
 * replaces the running tween with a new one, and ResetToClose uses it to jump to key 0.
 */
#include "game/town/map/selling/SellButtonAnimation.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/canvas/Image.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"

namespace town::map {

COMPONENT(SellButtonAnimation)

void SellButtonAnimation::Fields(engine::Fields& f) {
  f("TopRect", _topRect);
  f("BottomRect", _bottomRect);
  f("TopImage", _topImage);
  f("BottomImage", _bottomImage);
  f("TopRotateKeys", _topRotateKeys);
  f("BottomRotateKeys", _bottomRotateKeys);
  f("ColorKeys", _colorKeys);
  f("Duration", _duration);
}

// Otherwise the tween could go on changing the parts of a button that is switched off.
void SellButtonAnimation::OnDisable() { Cancel(_tween); }

void SellButtonAnimation::ResetToClose() {
  Play(0);
  // Completing the new tween at once puts the closed look in place without showing the move.
  _tween->Complete();
}

void SellButtonAnimation::Play(int key) {
  // Two tweens at once would pull the same parts towards different keys.
  Cancel(_tween);
  // The four run side by side for the same duration. Each half has its own angle, while both take
  // the same colour.
  _tween = New<Sequence>()
               ->Join(RotateTo(_topRect, _topRotateKeys->Get(key), _duration))
               ->Join(ColorTo(_topImage, _colorKeys->Get(key), _duration))
               ->Join(RotateTo(_bottomRect, _bottomRotateKeys->Get(key), _duration))
               ->Join(ColorTo(_bottomImage, _colorKeys->Get(key), _duration));
}

}  // namespace town::map
