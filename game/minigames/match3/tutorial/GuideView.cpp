#include "game/minigames/match3/tutorial/GuideView.h"

#include "engine/scene/Register.h"
#include "engine/tweens/TransformTweens.h"

namespace match3 {

COMPONENT(GuideView)

void GuideView::Fields(engine::Fields& f) {
  f("Hand", Hand);
  f("Presses", Presses);
  f("Way", Way);
}

void GuideView::ShowAt(IntVec2 cell, float degrees) {
  constexpr float Pressed = 0.82f, Press = 0.14f, Drag = 0.45f, Rest = 0.45f;
  Owner().SetActive(true);
  GetTransform().SetPosition(Vec3(cell, 0));
  GetTransform().SetLocalAngles({0, 0, degrees});
  Pose(Hand, Vec3(1), -degrees);

  auto loop = Begin()->AppendInterval(Rest);
  for (int i = 0; i < Presses; ++i) {
    loop->Append(ScaleTo(Hand, Pressed, Press));
    if (Way > 0) loop->Append(MoveLocalTo(Hand, {Way, 0, 0}, Drag)->SetEase(Ease::InOutCubic));
    loop->Append(ScaleTo(Hand, 1, Press));
  }
  loop->Append(MoveLocalTo(Hand, Vec3(0), Drag)->SetEase(Ease::InOutSine))->SetLoops(Tween::Endless);
}

}  // namespace match3
