/*
 * Swings the camera sideways about a rest point, which is taken once at the first shake and is
 * where the last swing ends.
 */
#include "game/minigames/match3/views/CameraShakeView.h"

#include "engine/scene/Register.h"
#include "engine/scene/Transform.h"
#include "engine/tweens/TransformTweens.h"

namespace match3 {

COMPONENT(CameraShakeView)

void CameraShakeView::Fields(engine::Fields& f) { f("Amplitude", Amplitude); }

void CameraShakeView::Shake(float intensity, float duration) {
  if (!_startPos) _startPos = GetTransform().LocalPosition();
  auto sequence = Begin();
  // A shake that this one cuts short leaves the camera off its rest point, so it first glides back
  // there.
  if (std::exchange(_isPlaying, true)) sequence->Append(MoveLocalTo(this, *_startPos, duration));
  for (float side : {1, -1, 1, -1, 0})
    sequence->Append(MoveLocalTo(this, *_startPos + Amplitude * intensity * side, duration));
  sequence->OnComplete(this, [this] { _isPlaying = false; });
}

}  // namespace match3
