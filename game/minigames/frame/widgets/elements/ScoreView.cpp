/*
 * Shows a count that jumps when its text changes, and gives it one of two looks. Jump and look
 * both write the text's scale, so the kept tween is asked before either goes on.
 */
#include "game/minigames/frame/widgets/elements/ScoreView.h"

#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "engine/tweens/TransformTweens.h"

namespace minigames::frame {

COMPONENT(ScoreView)

void ScoreView::Look::Fields(engine::Fields& f) {
  f("Color", Color);
  f("Rotation", Rotation);
  f("Scale", Scale);
}

void ScoreView::Fields(engine::Fields& f) {
  f("CountText", CountText);
  f("InProgress", InProgress);
  f("Completed", Completed);
  f("PunchScale", PunchScale);
}

void ScoreView::SetCount(int count) {
  auto text = std::to_string(count);
  // The shown text is the only memory of the last count, so the same count again causes no jump.
  if (CountText->GetText() == text) return;
  CountText->SetText(text);
  Punch();
}

void ScoreView::Punch() {
  // A count that changes in mid-jump is still written, but starts no second jump.
  if (_tween && _tween->IsPlaying()) return;
  _tween = engine::PunchScale(CountText, Vec3(PunchScale, 0), Duration);
}

void ScoreView::Wear(const Look& look) {
  CountText->SetColor(look.Color);
  auto& place = CountText->GetTransform();
  place.SetLocalAngles({0, 0, look.Rotation});
  // Another look in mid-jump would be jumped back from.
  if (_tween) _tween->Complete();
  place.SetLocalScale(Vec3(look.Scale));
}

}  // namespace minigames::frame
