/*
 * Draws one reward with its icon, count and colours, either in the look of its type or greyed out
 * as locked. Reward and lock can be set in any order, as both setters repaint from the current
 * state of the two.
 */
#include "game/town/rewards/CapsuleView.h"

#include "engine/canvas/Image.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/ui/quor/common/UiButton.h"

namespace town {

COMPONENT(CapsuleView)

void CapsuleView::Fields(engine::Fields& f) {
  f("Icon", _icon);
  f("Cup", _cup);
  f("Rim", _rim);
  f("Counter", _counter);
  f("Padlock", _padlock);
  f("CountText", _countText);
  f("Button", _button);
  f("LockedColor", _lockedColor);
}

Observable<> CapsuleView::Clicked() const { return _button->Clicked(); }

void CapsuleView::SetReward(const RewardLook& look) {
  _look = look;
  _icon->SetSprite(look.RewardSprite);
  // Without a sprite the image is switched off, so no blank picture is drawn.
  _icon->SetEnabled(bool(look.RewardSprite));
  Paint();
}

void CapsuleView::SetCount(int count) {
  _count = count;
  _countText->SetText(std::to_string(count));
}

void CapsuleView::ToggleCounter(bool isVisible) { _counter->SetActive(isVisible); }

void CapsuleView::SetState(bool isLocked) {
  _padlock->SetActive(isLocked);
  Paint();
}

void CapsuleView::Paint() {
  // The padlock's own active flag is the only record of the lock, so SetState has to switch it
  // before it paints.
  bool isLocked = _padlock->IsActive();
  _cup->SetColor(isLocked ? _lockedColor : _look.CapsuleColor);
  _rim->SetColor(isLocked ? _lockedColor : _look.FontColor);
  _countText->SetColor(isLocked ? _lockedColor : _look.FontColor);
}

}  // namespace town
