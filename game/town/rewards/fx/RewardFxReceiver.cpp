/*
 * Makes a counter in the HUD bounce when a particle reaches it. The bounce grows to `_punchScale`
 * and returns to 1, in 0.2 s with the default durations.
 */
#include "game/town/rewards/fx/RewardFxReceiver.h"

#include "engine/scene/Register.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"

namespace town {

COMPONENT(RewardFxReceiver)

void RewardFxReceiver::Fields(engine::Fields& f) {
  f("Id", Id);
  f("MagnetRect", MagnetRect);
  f("ReceiveRect", _receiveRect);
  f("PunchScale", _punchScale);
  f("PunchUpDuration", _punchUpDuration);
  f("PunchDownDuration", _punchDownDuration);
}

void RewardFxReceiver::OnDisable() {
  // Finishes the bounce, so that a counter hidden halfway doesn't come back enlarged.
  if (_tween) _tween->Complete();
}

void RewardFxReceiver::PlayPunch() {
  // Particles can arrive faster than a bounce lasts. Without this, two tweens would pull at the
  // same scale.
  Cancel(_tween);
  _tween = New<Sequence>()
               ->Append(ScaleTo(_receiveRect, _punchScale, _punchUpDuration))
               ->Append(ScaleTo(_receiveRect, 1, _punchDownDuration));
}

}  // namespace town
