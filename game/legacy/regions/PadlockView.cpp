/*
 * Shows a padlock in its locked or unlocked look and runs one animation on its body at a time.
 * Init ties the look to the player's level and, if there is a toggle, the whole object to that.
 * Both the idle hop and the fall begin with StartAnimation, which cancels what was running.
 */
#include "game/legacy/regions/PadlockView.h"

#include "engine/sound/Sounds.h"
#include "engine/text/Text.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"

namespace legacy {

COMPONENT(PadlockView)

void PadlockView::Fields(engine::Fields& f) {
  f("Locked", _locked);
  f("Unlocked", _unlocked);
  f("Body", _body);
  f("Number", _number);
  f("OpenEvent", _openEvent);
}

void PadlockView::Init(const Ctx& ctx) {
  _number->SetText(std::to_string(ctx.Number));
  AddTo(this, ctx.Unlocked->Subscribe([this](bool isUnlocked) { SetUnlocked(isUnlocked); }));
  if (!ctx.FeatureEnabled) return;
  AddTo(this, ctx.FeatureEnabled->Subscribe([this](bool isEnabled) { Owner().SetActive(isEnabled); }));
}

Ref<Sequence> PadlockView::StartAnimation() {
  // The old animation may stop in mid-hop, so the body goes back to its resting pose before new
  // tweens start from there.
  Cancel(_animation);
  _body->SetLocalPosition({0, 0, 0});
  _body->SetLocalAngles({0, 0, 0});
  _body->SetLocalScale({1, 1, 1});
  return _animation = New<Sequence>();
}

void PadlockView::SetUnlocked(bool isUnlocked) {
  _locked->SetActive(!isUnlocked);
  _unlocked->SetActive(isUnlocked);
  auto idle = StartAnimation();
  // A locked one keeps the empty sequence and so stands still.
  if (!isUnlocked) return;
  // A little hop now and then.
  idle->AppendInterval(1.4f)
      ->Append(ScaleTo(_body, {1.05f, 0.93f, 1.05f}, 0.12f)->SetEase(Ease::OutQuad))
      ->Append(ScaleTo(_body, {0.97f, 1.05f, 0.97f}, 0.14f)->SetEase(Ease::OutQuad))
      ->Join(MoveLocalTo(_body, {0, 1.1f, 0}, 0.16f)->SetEase(Ease::OutQuad))
      ->Append(MoveLocalTo(_body, {0, 0, 0}, 0.16f)->SetEase(Ease::InQuad))
      ->Append(ScaleTo(_body, 1, 0.3f)->SetEase(Ease::OutBack))
      ->SetLoops(Tween::Endless);
}

void PadlockView::PlayHide(std::function<void()> onHidden) {
  if (!_openEvent.empty()) The<Sounds>().Play(_openEvent);
  _number->Owner().GetTransform().Parent()->Owner().SetActive(false);
  // The steps take 0.4 + 0.18 + 0.3 + 0.15 + 0.3 = 1.33 seconds; the joined turn runs along with
  // the drop and adds nothing.
  StartAnimation()
      ->Append(ShakeRotation(_body, 0.4f, {.Strength = {0, 0, 7}, .Vibrato = 14}))
      ->Append(MoveLocalTo(_body, {0, 2.5f, 0}, 0.18f)->SetEase(Ease::OutQuad))
      ->Append(MoveLocalTo(_body, {0, 0, 0}, 0.3f)->SetEase(Ease::InQuad))
      ->Join(RotateLocalTo(_body, {78, 0, 0}, 0.3f)->SetEase(Ease::InQuad))
      ->AppendInterval(0.15f)
      ->Append(ScaleTo(_body, 0.01f, 0.3f)->SetEase(Ease::InBack))
      ->OnComplete(this, [this, onHidden = std::move(onHidden)] {
        // The object is off before the callback, so whatever that opens comes after the padlock is
        // gone.
        Owner().SetActive(false);
        TryInvoke(onHidden);
      });
}

}  // namespace legacy
