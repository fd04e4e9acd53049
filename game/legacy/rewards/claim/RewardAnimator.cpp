/*
 * Plays the opening of one reward: a shake, then sound and particles, then the picture grows while
 * the capsule parts and fades, and the count follows. Setup has to come first, as it fills in the
 * look and hides what the opening brings out. Without a capsule the shake and the parting are left
 * out, and the rest is the same.
 */
#include "game/legacy/rewards/claim/RewardAnimator.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/CanvasTweens.h"
#include "engine/canvas/Image.h"
#include "engine/particles/CanvasParticles.h"
#include "engine/scene/Register.h"
#include "engine/sound/SoundEmitter.h"
#include "engine/text/Text.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "game/legacy/rewards/capsules/RewardBuilder.h"
#include "game/legacy/rewards/capsules/RewardCapsule.h"
#include "game/ui/zorvik/screens/widgets/Numbers.h"

namespace legacy {

COMPONENT(RewardAnimator)

void RewardAnimator::Fields(engine::Fields& f) {
  f("Capsule", _capsule);
  f("CapsuleGroup", _capsuleGroup);
  f("TextBlock", _textBlock);
  f("Picture", _picture);
  f("CountText", _countText);
  f("Vfx", _vfx);
  f("OpenEvent", _openEvent);
  f("ShakeTime", _shakeTime);
  f("OpenTime", _openTime);
  f("LookTime", _lookTime);
}

void RewardAnimator::Setup(RewardType type, int count, bool isBonus) {
  _type = type;
  _count = count;
  _isBonus = isBonus;
  // A kind without a look keeps the picture and the colours that were there.
  if (auto* look = RewardBuilder::GetLook(type)) {
    _picture->SetSprite(look->RewardSprite);
    _vfx->Style.Colors = {look->CapsuleColor, look->FontColor};
  }
  _countText->SetText(ui::zorvik::SeparateDigits(count));
  // Starts at nothing because the opening scales it up to 1.
  _countText->GetTransform().SetLocalScale(Vec3(0));
  if (!_capsule) return;
  _capsule->SetReward(type);
  _textBlock->Owner().SetActive(false);
}

Task<> RewardAnimator::PlayClaimAnimation(int index) {
  if (_capsule) {
    co_await ShakeRotation(_capsule, _shakeTime, {.Strength = {0, 0, 8}, .Vibrato = 16, .FadesOut = false});
    // This object may have ended during the shake, and then none of its parts may be used.
    if (HasEnded()) co_return;
  }
  _openEvent->SetParameter("PitchValue", float(index));
  _openEvent->Play();
  _vfx->Play();
  co_await Open();
}

Ref<Tween> RewardAnimator::Open() {
  constexpr float FarApart = 2.6f, CountComesAfter = 0.15f;
  auto opening = New<Sequence>();
  _textBlock->Owner().SetActive(true);
  if (_capsule) {
    // Takes the picture out of the glass at the moment when the free one appears in its place, so
    // that it isn't seen twice.
    _capsule->SetReward(_type, true);
    _picture->GetTransform().SetLocalScale(Vec3(0.7f));
    opening->Insert(0, ScaleTo(_picture, 1, _openTime)->SetEase(Ease::OutBack));
    // Runs to 2.6, well past the 1 at which a capsule is open, so the halves keep moving apart
    // while they fade.
    opening->Insert(0, Tween::FromTo(_capsule, 0, FarApart, _openTime, [this](float open) {
                         _capsule->SetOpen(open);
                       })->SetEase(Ease::OutCubic));
    opening->Insert(0, FadeTo(_capsuleGroup, 0, _openTime)->SetEase(Ease::InQuad));
  }
  opening->Insert(CountComesAfter, ScaleTo(_countText, 1, _openTime)->SetEase(Ease::OutBack));
  // With the default times the count is done at 0.15 + 0.45 = 0.6 seconds, and the look makes it
  // 0.85 in all.
  return opening->AppendInterval(_lookTime);
}

}  // namespace legacy
