/*
 * Switches the animator on for a clip and off again on Cancel.
 */
#include "game/town/map/decors/units/DecorAnimator.h"

#include "engine/animation/Animator.h"

namespace town::map {

COMPONENT(DecorAnimator)

void DecorAnimator::Fields(engine::Fields& f) {
  f("Animator", _animator);
  f.Action("OnAnimationComplete", [this] { OnAnimationComplete(); });
}

void DecorAnimator::Play(std::string_view clipName, std::function<void()> onComplete) {
  _animator->SetEnabled(true);
  // Set before the clip starts, as Show already updates the animator.
  SetCallback(std::move(onComplete));
  Show(clipName);
}

void DecorAnimator::Cancel() {
  // Applies the idle pose while the animator still runs, or the decor would freeze in mid-clip.
  if (Owner().IsActiveInScene()) Show(Idle);
  _animator->SetEnabled(false);
}

void DecorAnimator::Show(std::string_view clipName) {
  _animator->Play(clipName);
  _animator->Update(0);
}

}  // namespace town::map
