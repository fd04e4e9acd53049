/*
 * Shows one goal's picture and number, and puts a tick in place of the number when counted
 * progress reaches zero. SetCount drops a repeated value before it touches the text or starts a
 * pulse.
 */
#include "game/minigames/match3/goals/LevelTasksUiTask.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/scene/Register.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"

namespace match3 {

COMPONENT(LevelTasksUiTask)

void LevelTasksUiTask::Fields(engine::Fields& f) {
  f("Count", Count);
  f("Icon", Icon);
  f("CheckMark", CheckMark);
}

void LevelTasksUiTask::SetIcon(const Ref<Sprite>& icon, float scale) {
  _iconScale = scale;
  Icon->SetSprite(icon);
  Icon->GetTransform().SetLocalScale({scale, scale, 1});
}

void LevelTasksUiTask::SetCount(int count, bool checkMark) {
  constexpr float TickDuration = 0.35f;
  // The new value is stored in the same step, so after 3 another 3 changes nothing, while 2
  // rewrites the text.
  if (std::exchange(_countVal, count) == count) return;
  Count->SetText(std::to_string(count));
  if (!checkMark) return;
  if (count < 1) {
    Count->Owner().SetActive(false);
    CheckMark->Owner().SetActive(true);
    FillTo(CheckMark, 1, TickDuration);
  }
  Pulse();
}

void LevelTasksUiTask::Pulse() {
  constexpr float Swell = 1.25f, Beat = 0.1f;
  // Two pulses at once would both scale the picture. With an icon scale of 0.8 it grows to 1.0 in
  // 0.08 s, rests 0.1 s and shrinks back in 0.08 s.
  Cancel(_pulse);
  _pulse = New<Sequence>()
               ->Append(ScaleTo(Icon, _iconScale * Swell, _iconScale * Beat))
               ->AppendInterval(Beat)
               ->Append(ScaleTo(Icon, _iconScale, _iconScale * Beat));
}

}  // namespace match3
