#include "game/unused/minigames/OnboardingAnimator.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/scene/Register.h"
#include "engine/tweens/Sequence.h"
#include "game/core/invoke/TryInvoke.h"

namespace minigames::frame {

COMPONENT(OnboardingAnimator)

void OnboardingAnimator::Fields(engine::Fields& f) {
  f("Background", Background);
  f("Header", Header);
  f("Body", Body);
  f("BodyYPosition", BodyYPosition);
  f("FooterButton", FooterButton);
  f("Footer", Footer);
  f("FooterYPosition", FooterYPosition);
}

void OnboardingAnimator::Hide(float duration, std::function<void()> callback) {
  New<Sequence>()
      ->Append(FadeTo(Background, 0, duration))
      ->Join(FadeTo(Header, 0, duration))
      ->Join(FadeTo(Body, 0, duration))
      ->Join(MoveAnchoredTo(Body, AxisY, BodyYPosition, duration))
      ->Join(FadeTo(FooterButton, 0, duration))
      ->Join(MoveAnchoredTo(Footer, AxisY, FooterYPosition, duration))
      ->OnComplete(this, [callback] { TryInvoke(callback); });
}

}  // namespace minigames::frame
