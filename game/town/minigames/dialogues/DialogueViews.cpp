/*
 * Ties the fields of the dialogues' views to the names under which a scene stores them, and writes
 * the price and the bonus on the play card. The views with fields of their own call the base's
 * Fields first, because without that call the animation and the back button would stay unset.
 */
#include "game/town/minigames/dialogues/DialogueViews.h"

#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/core/localization/Localize.h"

namespace town::minigames {

COMPONENT(NoEnergyDialogueView)
COMPONENT(Match3LevelsCompletedDialogueView)
COMPONENT(PlayMiniGameDialogueView)

void MiniGameDialogueView::Fields(engine::Fields& f) {
  f("AnimationTargets", AnimationTargets);
  f("AnimationDuration", AnimationDuration);
  f("ShowCurve", ShowCurve);
  f("HideCurve", HideCurve);
  f("BackButton", BackButton);
}

void Match3LevelsCompletedDialogueView::Fields(engine::Fields& f) {
  MiniGameDialogueView::Fields(f);
  f("ConfirmButton", ConfirmButton);
}

void PlayMiniGameDialogueView::Fields(engine::Fields& f) {
  MiniGameDialogueView::Fields(f);
  f("PlayButton", PlayButton);
  f("EnergyCostText", _energyCostText);
  f("AdditionalCoinsText", _additionalCoinsText);
  f("HardLevelMarker", _hardLevelMarker);
}

void PlayMiniGameDialogueView::SetPlayEnergyCost(int cost) {
  _energyCostText->SetText(Localize("{@ui_minigames_spend1}").With(cost));
}

void PlayMiniGameDialogueView::SetHardMarkerVisible(bool isVisible, int additionalCoins) {
  // A level that isn't hard leaves the bonus text as it was, so the count is ignored then. For a
  // hard one, 50 is shown as "+50".
  _hardLevelMarker->SetActive(isVisible);
  if (isVisible) _additionalCoinsText->SetText(fmt::format("+{}", additionalCoins));
}

}  // namespace town::minigames
