/*
 * Shows named amounts on badges and hides a badge's parts while its amount is zero. SetValue
 * stores an amount by name and passes it to the matching badges, which write the number and let
 * their posed parts play in or out. HideBadges sets the badges to zero but leaves the stored
 * amounts, from which ShowBadges brings them back.
 */
#include "game/ui/zorvik/screens/widgets/NotificationBlock.h"

#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "engine/tweens/Tweens.h"
#include "game/ui/zorvik/animation/AnimationTargets.h"

namespace ui::zorvik {

COMPONENT(NotificationBlock)

void PosedPart::Show(bool isShown, float time) {
  // The former tween would go on setting the pose and switch the object at its end, so it goes
  // first.
  Cancel(_tween);
  if (isShown) _object->SetActive(true);
  bool hasPoses = bool(_object->GetComponent<zorvik::AnimationTargetsBase>());
  // Starts from the current pose, so a part called back halfway out turns round there instead of
  // jumping.
  _tween = Tween::FromTo(this, _pose, isShown ? 1 : 0, hasPoses ? time : 0, [this](float pose) { SetPose(pose); });
  _tween->OnComplete(this, [this, isShown] { _object->SetActive(isShown); });
  if (!hasPoses || time <= 0) _tween->Complete();
}

void PosedPart::SetPose(float pose) {
  _pose = pose;
  for (auto& component : _object->Components()) {
    if (auto targets = component.As<zorvik::AnimationTargetsBase>()) targets->ApplyTime(pose, true);
  }
}

void NotificationBadge::Fields(engine::Fields& f) {
  f("BadgeName", _badgeName);
  f("AmountField", _amountField);
  f("Background", _background);
  f("DisableTextFieldOnZeroes", _disableTextFieldOnZeroes);
  f("DisableBackgroundOnZeroes", _disableBackgroundOnZeroes);
  f("TransitionTime", _transitionTime);
}

void NotificationBadge::Init() {
  auto hideOnZero = [this](const Ref<SceneObject>& part) { _hiddenOnZeroes.push_back(New<PosedPart>(part)); };
  if (_amountField && _disableTextFieldOnZeroes) hideOnZero(&_amountField->Owner());
  if (_background && _disableBackgroundOnZeroes) hideOnZero(_background);
  SetValue(0, 0);
}

void NotificationBadge::SetValue(int amount, float time) {
  bool wasShown = _amount != 0, isShown = amount != 0;
  _amount = amount;
  // A 5 that goes out with its badge stays a 5: zero is written only where the number remains in
  // sight.
  if (_amountField && (isShown || !HidesNumber())) _amountField->SetText(fmt::to_string(amount));
  // With no time it goes on even without a change, which Init needs: the amount starts at 0, yet
  // the parts must still be hidden.
  if (isShown == wasShown && time > 0) return;
  for (auto& part : _hiddenOnZeroes) part->Show(isShown, time);
}

// What goes away takes its last number with it.
bool NotificationBadge::HidesNumber() const {
  if (_disableTextFieldOnZeroes) return true;
  return _background && _disableBackgroundOnZeroes &&
         _amountField->GetTransform().IsWithin(_background->GetTransform());
}

void NotificationBlock::Fields(engine::Fields& f) { f("NotificationBadges", _notificationBadges); }

void NotificationBlock::OnAwake() { Init(); }

void NotificationBlock::Init() {
  // SetValue and HideBadges may come before OnAwake, and a second run would add the parts again.
  if (std::exchange(_isInitialized, true)) return;
  for (auto& badge : _notificationBadges) badge.Init();
}

void NotificationBlock::SetValue(const std::string& name, int amount) {
  Init();
  _values[name] = amount;
  if (_showBadges) Show(name, amount);
}

void NotificationBlock::ShowBadges() {
  _showBadges = true;
  for (auto& [name, amount] : _values) Show(name, amount);
}

void NotificationBlock::HideBadges() {
  Init();
  _showBadges = false;
  for (auto& badge : _notificationBadges) badge.SetValue(0);
}

void NotificationBlock::Show(const std::string& name, int amount) {
  for (auto& badge : _notificationBadges) {
    if (badge.BadgeName() == name) badge.SetValue(amount);
  }
}

}  // namespace ui::zorvik
