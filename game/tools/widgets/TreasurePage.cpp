/*
 * Puts a reward before a blurred backdrop when Dig is clicked, and takes both away at a click on
 * Anywhere. Showing is a task, since it has to wait for the snapshot; _focus holds the blur's
 * tween, so that hiding can stop it.
 */
#include "game/tools/widgets/TreasurePage.h"

#include "engine/canvas/Image.h"
#include "engine/particles/CanvasParticles.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/tweens/Tweens.h"
#include "game/ui/quor/common/UiButton.h"
#include "game/ui/town-common/GroupShowHideAnimation.h"
#include "game/ui/town-common/UiBlurLogic.h"
#include "game/ui/town-common/UiClickCatcher.h"

namespace tools::widgets {

COMPONENT(TreasurePage)

void TreasurePage::Fields(engine::Fields& f) {
  f("Dig", Dig);
  f("Backdrop", Backdrop);
  f("Strength", Strength);
  f("Duration", Duration);
  f("Reward", Reward);
  f("Sparks", Sparks);
  f("Anywhere", Anywhere);
}

void TreasurePage::OnStart() {
  _blur = AddTo(this, New<ui::town::UiBlurLogic>({.Owner = Backdrop,
                                                  .BlurMaterial = Backdrop->GetMaterial(),
                                                  .BlurImage = Backdrop,
                                                  .BlurStrength = Strength,
                                                  .BlurDuration = Duration}));
  AddTo(this, Dig->Clicked().Subscribe([this] { ShowReward(); }));
  AddTo(this, Anywhere->OnClick().Subscribe([this] { HideReward(); }));
}

Task<> TreasurePage::ShowReward() {
  // The reward becomes active only after the snapshot, so it isn't part of the blurred picture.
  co_await _blur->MakeSnapshot();
  // The page may have been destroyed during the wait, and its members must not be used then.
  if (IsDestroyed()) co_return;
  _focus = _blur->GetShowTween();
  Reward->Owner().SetActive(true);
  Reward->PlayShow();
  Sparks->Play();
}

void TreasurePage::HideReward() {
  // The object stays active until its animation is over, or the hiding would not be seen.
  Reward->PlayHide([this] { Reward->Owner().SetActive(false); });
  Cancel(_focus);
  _focus = _blur->GetHideTween()->OnComplete(this, [this] { _blur->ResetToHide(); });
}

}  // namespace tools::widgets
