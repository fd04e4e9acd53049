/*
 * Places a card beside a spot on the screen and keeps it there. Text and icon are set first, then
 * Show stores the spot as a function; Follow asks it again on each late update, so the card moves
 * with whatever the spot describes. HideInstant takes the card away without playing an animation.
 */
#include "game/minigames/merge/tutorial/TutorialBubbleView.h"

#include "engine/canvas/Image.h"
#include "engine/text/Text.h"
#include "game/core/ext/ButtonExtensions.h"
#include "game/minigames/merge/display/BaseItemTimerView.h"
#include "game/minigames/merge/metas/ItemPicture.h"
#include "game/minigames/merge/ui/items/ItemPictureView.h"
#include "game/ui/town-common/GroupShowHideAnimation.h"

namespace minigames::merge {

COMPONENT(TutorialBubbleView)

void TutorialBubbleView::Fields(engine::Fields& f) {
  f("Card", Card);
  f("Tip", Tip);
  f("ShowHideAnimation", ShowHideAnimation);
  f("HideButton", HideButton);
  f("Title", Title);
  f("Description", Description);
  f("Icon", Icon);
  f("Timer", Timer);
  f("Distance", Distance);
}

void TutorialBubbleView::SetText(std::string_view title, std::string_view description) const {
  Title->Owner().SetActive(!title.empty());
  Title->SetText(title);
  Description->SetText(description);
}

void TutorialBubbleView::SetIcon(const Ref<ItemPicture>& icon) const {
  Icon->Owner().SetActive(bool(icon));
  ShowPicture(Icon, icon);
}

void TutorialBubbleView::Show(TutorialSpot thing, std::function<void()> close) {
  _thing = std::move(thing);
  core::ButtonExtensions::SetHandler(HideButton, std::move(close));
  Owner().SetActive(true);
  // Placed before the animation starts, so that it does not appear where it was last time.
  Follow();
  ShowHideAnimation->ResetToHide();
  ShowHideAnimation->PlayShow();
}

// The card stays on the screen, and its tip goes to where the thing is. Once that is used up, the card has no tip.
void TutorialBubbleView::Follow() const {
  // Returning before Tip is touched lets a card that has none be shown without a thing.
  if (!_thing) return;
  auto area = _thing();
  Tip->Owner().SetActive(area.has_value());
  if (!area) return;
  Vec2 point(GetTransform().ToLocal(Vec3(area->Center(), 0)));
  // In a view 1000 wide, a card of 600 may shift by 188. A thing at 300 puts the card at 188 and
  // the tip at 300 - 188 = 112. The max keeps the range valid when the card is wider than the
  // view.
  float room = std::max(0.0f, (GetRect().Size().x - Card->Size().x) / 2 - 12);
  float x = std::clamp(point.x, -room, room), reach = Card->Size().x / 2 - 28;
  Card->SetAnchoredPosition({x, point.y + Distance});
  Tip->SetAnchoredPosition(AxisX, std::clamp(point.x - x, -reach, reach));
}

void TutorialBubbleView::HideInstant() {
  ShowHideAnimation->ResetToHide();
  if (Timer) Timer->StopTimer();
  Owner().SetActive(false);
}

}  // namespace minigames::merge
