/*
 * Binds the parts of the cards' screen to their field names, and moves the row of owners between
 * two places. Position key 0 is the hidden place and key 1 the shown one. One tween is kept at a
 * time and cancelled before the next move, so that showing and hiding don't pull at the row
 * together.
 */
#include "game/town/missions/details/MissionsDetailsUIView.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/scene/Register.h"
#include "engine/tweens/Tweens.h"
#include "game/ui/quor/scroll/ScrollSnapView.h"

namespace town::missions {

COMPONENT(OwnerCellView)
COMPONENT(MissionsDetailsViewAnimation)
COMPONENT(MissionsDetailsUIView)

void OwnerCellView::Fields(engine::Fields& f) {
  ListCellView::Fields(f);
  f("Owner", _owner);
}

void MissionsDetailsViewAnimation::Fields(engine::Fields& f) {
  f("OwnersTransform", _ownersTransform);
  f("OwnersPositionKeys", _ownersPositionKeys);
  f("ShowDuration", _showDuration);
  f("HideDuration", _hideDuration);
  f("Overshoot", _overshoot);
  f("ShowEase", _showEase);
  f("HideEase", _hideEase);
}

void MissionsDetailsViewAnimation::ResetToHide() {
  // A tween left running would carry the row away from the place set next.
  Cancel(_tween);
  _ownersTransform->SetAnchoredPosition(_ownersPositionKeys.at(0));
}

void MissionsDetailsViewAnimation::Play(size_t key, float duration, const ui::quor::TweenEase& ease) {
  Cancel(_tween);
  // Only the goal is given, so a hide in the midst of a show turns back from where the row stands.
  // The list needs both keys, as at() throws for a missing one.
  _tween = MoveAnchoredTo(_ownersTransform, _ownersPositionKeys.at(key), duration)->SetEase(ease, _overshoot);
}

void MissionsDetailsUIView::Fields(engine::Fields& f) {
  f("MasterScroller", MasterScroller);
  f("OwnersScroller", OwnersScroller);
  f("HeaderScroller", HeaderScroller);
  f("IndexersScroller", IndexersScroller);
  f("Snap", Snap);
  f("Animation", Animation);
  f("CardCellView", CardCellView);
  f("SpacerCellView", SpacerCellView);
  f("OwnerCellView", OwnerCellView);
  f("HeaderCellView", HeaderCellView);
  f("IndexerGroupCellView", IndexerGroupCellView);
}

}  // namespace town::missions
