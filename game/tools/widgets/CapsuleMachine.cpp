/*
 * Plays a capsule's opening as one sequence of tweens, in which the lid rises, the content
 * shrinks, is exchanged, grows again and the lid falls. The prizes come in their listed order and
 * start over after the last.
 */
#include "game/tools/widgets/CapsuleMachine.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/scene/Register.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "game/core/view/CanvasMesh.h"
#include "game/ui/quor/common/UiButton.h"

namespace tools::widgets {

COMPONENT(CapsuleMachine)

void CapsuleMachine::Prize::Fields(engine::Fields& f) {
  f("Mesh", Mesh);
  f("Sprite", Sprite);
  f("Color", Color);
}

void CapsuleMachine::Fields(engine::Fields& f) {
  f("Prizes", Prizes);
  f("Content", Content);
  f("Lid", Lid);
  f("Button", Button);
}

void CapsuleMachine::OnAwake() {
  ShowNext();
  AddTo(this, Button->Clicked().Subscribe([this] { Open(); }));
}

void CapsuleMachine::Open() {
  constexpr float Lift = 70, Duration = 0.25f;
  Button->SetInteractable(false);
  // Taken while the lid is at rest, because the button stays off until the sequence is complete. A
  // click halfway would otherwise take a raised lid for a closed one. The exchange comes at scale
  // 0, where it can't be seen.
  float closed = Lid->AnchoredPosition().y;
  New<Sequence>()
      ->Append(MoveAnchoredTo(Lid, AxisY, closed + Lift, Duration)->SetEase(Ease::OutBack))
      ->Append(ScaleTo(Content, 0, Duration)->SetEase(Ease::InBack))
      ->Append(this, [this] { ShowNext(); })
      ->Append(ScaleTo(Content, 1, Duration)->SetEase(Ease::OutBack))
      ->Append(MoveAnchoredTo(Lid, AxisY, closed, Duration)->SetEase(Ease::OutBounce))
      ->SetTarget(this)
      ->OnComplete(this, [this] { Button->SetInteractable(true); });
}

void CapsuleMachine::ShowNext() {
  // There must be at least one prize, as the remainder by a size of 0 is undefined. With three
  // prizes the order is 0, 1, 2, 0; the first is shown on awaking, so the first click brings prize
  // 1.
  auto& prize = Prizes[_next++ % Prizes.size()];
  Content->SetSourceMesh(prize.Mesh);
  Content->SetSprite(prize.Sprite);
  Content->SetColor(prize.Color);
}

}  // namespace tools::widgets
