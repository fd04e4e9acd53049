/*
 * Slides two captions on one button between a shared visible and a shared hidden position, so that
 * one leaves as the other comes.
 */
#include "game/minigames/frame/widgets/elements/ContinueButton.h"

#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/ui/quor/common/UiButton.h"

namespace minigames::frame {

COMPONENT(ContinueButton)

void ContinueButton::Fields(engine::Fields& f) {
  f("TitleNext", TitleNext);
  f("TitleDone", TitleDone);
  f("Button", Button);
  f("TitleVisiblePosition", TitleVisiblePosition);
  f("TitleHiddenPosition", TitleHiddenPosition);
}

Observable<> ContinueButton::Clicked() const { return Button->Clicked(); }

void ContinueButton::SetTextBlend(float blend) {
  blend = std::clamp(blend, 0.0f, 1.0f);
  // At a blend of 0.5 and with the default positions, both captions stand at y = 25. The clamp
  // above keeps them from sliding past either end.
  RectOf(*TitleNext).SetAnchoredPosition(glm::mix(TitleVisiblePosition, TitleHiddenPosition, blend));
  RectOf(*TitleDone).SetAnchoredPosition(glm::mix(TitleHiddenPosition, TitleVisiblePosition, blend));
}

}  // namespace minigames::frame
