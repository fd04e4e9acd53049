/*
 * Shows how many rewards of one type a quest brings, as a capsule that is open or closed. `_type`
 * picks the look, while the count and the clicks are those of the inner view.
 */
#include "game/legacy/quests/DailyCapsuleView.h"

#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "game/legacy/rewards/capsules/RewardBuilder.h"
#include "game/town/rewards/CapsuleView.h"
#include "game/ui/capsule/RewardCapsuleHintAnimator.h"

namespace legacy {

COMPONENT(DailyCapsuleView)

void DailyCapsuleView::Fields(engine::Fields& f) {
  f("Type", _type);
  f("View", _view);
  f("Opening", _opening);
}

void DailyCapsuleView::SetCount(int count, bool isCollected) {
  // Only hides the capsule: the rest is still set, so `Count` gives the new number also at 0.
  Owner().SetActive(count > 0);
  _view->SetReward(*RewardBuilder::GetLook(_type));
  _view->SetState(false);
  _view->SetCount(count);
  _opening->Setup();
  _opening->SetValue(isCollected ? 1 : 0);
}

int DailyCapsuleView::Count() const { return _view->Count(); }
Observable<> DailyCapsuleView::Clicked() const { return _view->Clicked(); }

}  // namespace legacy
