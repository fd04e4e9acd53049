/*
 * Fits a view into the capsule's rectangle and passes taps on to whoever has set the callback.
 * SetReward starts a capsule afresh: it drops the callback, the count and the sway, so these have
 * to be set after it and not before.
 */
#include "game/legacy/rewards/capsules/RewardCapsule.h"

#include "engine/scene/Register.h"
#include "game/core/ext/FloatRemapExtensions.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/legacy/rewards/capsules/RewardBuilder.h"
#include "game/legacy/rewards/capsules/RewardCapsuleAnimator.h"
#include "game/town/rewards/CapsuleView.h"
#include "game/ui/capsule/RewardCapsuleHintAnimator.h"

namespace legacy {

COMPONENT(RewardCapsule)

void RewardCapsule::Fields(engine::Fields& f) {
  f("Body", _body);
  f("View", _view);
  f("Opening", _opening);
  f("Animator", _animator);
}

void RewardCapsule::OnAwake() {
  AddTo(this, _view->Clicked().Subscribe([this] {
    if (_animator->IsEnabled()) _animator->Jump();
    TryInvoke(Clicked, _type, _count);
  }));
}

void RewardCapsule::OnSizeChanged() {
  // The smaller ratio keeps the proportions: a view of 80 by 100 in a rectangle of 40 by 54 gets
  // min(0.5, 0.54) = 0.5.
  Vec2 fit = GetRect().Size() / RectOf(*_view).Size();
  _body->SetLocalScale(Vec3(std::min(fit.x, fit.y)));
}

void RewardCapsule::SetReward(RewardType type, bool isEmpty) {
  _type = type;
  _isEmpty = isEmpty;
  Clicked = {};
  SetLively(false);
  _opening->Setup();

  auto* known = RewardBuilder::GetLook(type);
  // Works on a copy, since the look behind the pointer is shared and has to keep its picture.
  RewardLook look = known ? *known : RewardLook();
  if (isEmpty) look.RewardSprite = nullptr;
  _view->SetReward(look);
  _view->SetState(false);
  DisableCounter();
}

void RewardCapsule::SetCount(int count) {
  _count = count;
  _view->SetCount(count);
  _view->ToggleCounter(true);
}

void RewardCapsule::DisableCounter() {
  _count = -1;
  _view->ToggleCounter(false);
}

void RewardCapsule::SetPosition(float nearness) {
  constexpr float OpensFrom = 0.4f;
  // A nearness of 0.7 gives (0.7 - 0.4) / (1 - 0.4) = 0.5, and at 0.4 it is still closed.
  if (_isEmpty) SetOpen(RemapTo01(nearness, OpensFrom, 1));
}

void RewardCapsule::SetOpen(float value) { _opening->SetValue(value); }

void RewardCapsule::SetLively(bool isLively) { _animator->SetEnabled(isLively); }

}  // namespace legacy
