/*
 * Turns the needle by a tween and names the direction in a text whenever Swipe reports a swipe.
 */
#include "game/tools/widgets/SwipeCompass.h"

#include "engine/base/Enum.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"
#include "game/ui/quor/common/UiSwipe.h"

namespace tools::widgets {

COMPONENT(SwipeCompass)

void SwipeCompass::Fields(engine::Fields& f) {
  f("Swipe", Swipe);
  f("Needle", Needle);
  f("Direction", Direction);
}

void SwipeCompass::OnAwake() {
  AddTo(this, Swipe->Swiped().Subscribe([this](const ui::quor::UiSwipe::SwipeEvent& swipe) {
    Cancel(_turning);
    // The angle changes its sign: a swipe at 90 turns the needle to -90 about z.
    _turning = RotateTo(Needle, {0, 0, -swipe.Angle}, 0.4f)->SetEase(Ease::OutBack);
    Direction->SetText(NameOf(swipe.Direction));
  }));
}

}  // namespace tools::widgets
