/*
 * Fades a hand in over a cell, lets it press and drag in an endless loop, and fades it out before
 * its object is destroyed.
 */
#include "game/minigames/match3/tutorial/GuideView.h"

#include "engine/scene/Register.h"
#include "engine/tweens/TransformTweens.h"

namespace match3 {

COMPONENT(GuideView)

void GuideView::Fields(engine::Fields& f) {
  f("Hand", Hand);
  f("Presses", Presses);
  f("Way", Way);
  f("Shade", Shade);
  f("Pictures", Pictures);
}

void GuideView::ShowAt(IntVec2 cell, float degrees) {
  constexpr float Pressed = 0.82f, Press = 0.14f, Drag = 0.45f, Rest = 0.45f;
  // FadeTo starts from the present alpha, so this makes it start from nothing.
  SetAlpha(0);
  FadeTo(1);
  GetTransform().SetPosition(Vec3(cell, 0));
  GetTransform().SetLocalAngles({0, 0, degrees});
  // Undoes the parent's turn: at 90 degrees the drag runs along y, while the hand stands at 90 -
  // 90 = 0.
  Pose(Hand, Vec3(1), -degrees);

  auto loop = Begin()->AppendInterval(Rest);
  for (int i = 0; i < Presses; ++i) {
    loop->Append(ScaleTo(Hand, Pressed, Press));
    if (Way > 0) loop->Append(MoveLocalTo(Hand, {Way, 0, 0}, Drag)->SetEase(Ease::InOutCubic));
    loop->Append(ScaleTo(Hand, 1, Press));
  }
  loop->Append(MoveLocalTo(Hand, Vec3(0), Drag)->SetEase(Ease::InOutSine))->SetLoops(Tween::Endless);
}

void GuideView::Leave() {
  FadeTo(0)->OnComplete(this, [this] { Owner().Destroy(); });
}

Ref<Tween> GuideView::FadeTo(float alpha) {
  constexpr float Duration = 0.2f;
  // Otherwise two fades would write the same alpha.
  Cancel(_fade);
  return _fade = Tween::FromTo(this, Shade->Alpha, alpha, Duration, [this](float now) { SetAlpha(now); });
}

void GuideView::SetAlpha(float alpha) {
  Shade->Alpha = alpha;
  for (auto& picture : Pictures) picture->Color.A = alpha;
}

}  // namespace match3
