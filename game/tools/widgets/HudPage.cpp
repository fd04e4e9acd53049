/*
 * Moves the panels over a town in and out together, and opens a dialogue with a veil over them.
 * Touching the town flips one flag, which decides the direction for the panels and the hint. The
 * dialogue has a flag of its own, and its objects are active only from its opening until its
 * hiding animation has ended.
 */
#include "game/tools/widgets/HudPage.h"

#include "engine/scene/Register.h"
#include "game/ui/quor/animation/Targets.h"
#include "game/ui/quor/common/UiButton.h"
#include "game/ui/town-common/FadeAnimation.h"
#include "game/ui/town-common/GroupShowHideAnimation.h"
#include "game/ui/town-common/SimpleShowHideAnimation.h"
#include "game/ui/town-common/UiClickCatcher.h"
#include "game/ui/town-common/WidgetShowHideAnimationLogic.h"

namespace tools::widgets {

COMPONENT(HudPage)

void HudPage::Fields(engine::Fields& f) {
  f("Town", Town);
  f("Panels", Panels);
  f("Hint", Hint);
  f("Open", Open);
  f("Close", Close);
  f("Veil", Veil);
  f("Dialogue", Dialogue);
  f("DialogueTargets", DialogueTargets);
  f("ShowCurve", ShowCurve);
  f("Duration", Duration);
}

void HudPage::OnStart() {
  _dialogue = AddTo(this, New<ui::town::WidgetShowHideAnimationLogic>({.ShowDuration = Duration,
                                                                       .ShowCurve = ShowCurve,
                                                                       .HideDuration = Duration,
                                                                       .AnimationTargets = DialogueTargets}));
  AddTo(this, Town->OnClick().Subscribe([this] { ShowHud(!_isShown); }));
  AddTo(this, Open->Clicked().Subscribe([this] { ShowDialogue(); }));
  for (auto& button : Close) AddTo(this, button->Clicked().Subscribe([this] { HideDialogue(); }));

  // Puts the panels out of sight at once, so that the call after it has them slide in from there.
  for (auto& panel : Panels) panel->ResetToHide();
  ShowHud(true);
}

void HudPage::ShowHud(bool isShown) {
  _isShown = isShown;
  for (auto& panel : Panels) isShown ? panel->PlayShow() : panel->PlayHide();
  isShown ? Hint->PlayShow() : Hint->PlayHide();
}

void HudPage::ShowDialogue() {
  _isOpen = true;
  // The dialogue and the veil are activated along with their animations, as hiding leaves both
  // inactive. The veil is first set back to its hidden state, so that it fades in from the
  // beginning.
  Dialogue->SetActive(true);
  _dialogue->PlayShow();
  Veil->Owner().SetActive(true);
  Veil->ResetAnimation(false);
  Veil->Play(true);
}

void HudPage::HideDialogue() {
  // Takes the flag back as it reads it, so a second click on a closing button, while the dialogue
  // leaves, doesn't start the hiding again.
  if (!std::exchange(_isOpen, false)) return;
  Veil->Play(false);
  // Both objects are turned off in the callback, since turning them off here would cut the
  // animation short.
  _dialogue->PlayHide([this] {
    Dialogue->SetActive(false);
    Veil->Owner().SetActive(false);
  });
}

}  // namespace tools::widgets
