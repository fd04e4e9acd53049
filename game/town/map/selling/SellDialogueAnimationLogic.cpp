/*
 * Switches the sale question on a map item's card on or off, with input locked from the start of
 * the movement until Arrive. The dialogue object becomes active before it opens and inactive only
 * after closing has finished.
 */
#include "game/town/map/selling/SellDialogueAnimationLogic.h"

#include "game/town/map/selling/MapItemUiView.h"
#include "game/town/map/selling/SellButtonAnimation.h"
#include "game/ui/town-common/SimpleShowHideAnimation.h"

namespace town::map {

void SellDialogueAnimationLogic::PlaySwitchDialogue() {
  if (_animating) return;
  _animating.emplace(_ctx.SetInputLocked);
  auto& view = *_ctx.View;
  // The target is fixed here, while _dialogueVisible keeps its old value until Arrive.
  auto arrive = OnBehalfOf(this, [this, isVisible = !_dialogueVisible] { Arrive(isVisible); });
  if (_dialogueVisible) {
    view.SellButtonAnimation->PlayClose();
    view.CardAnimation->PlayHide(arrive);
  } else {
    view.SellDialogue->SetActive(true);
    view.SellButtonAnimation->PlayOpen();
    view.CardAnimation->PlayShow(arrive);
  }
}

void SellDialogueAnimationLogic::ResetToClose() {
  _ctx.View->SellButtonAnimation->ResetToClose();
  // The running movement is ended before the hidden pose is set.
  _ctx.View->CardAnimation->CompleteAnimation(false);
  _ctx.View->CardAnimation->ResetToHide();
  Arrive(false);
}

void SellDialogueAnimationLogic::Arrive(bool isVisible) {
  _dialogueVisible = isVisible;
  _ctx.View->SellDialogue->SetActive(isVisible);
  _animating.reset();
}

}  // namespace town::map
