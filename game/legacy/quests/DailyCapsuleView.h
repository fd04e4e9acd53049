#pragma once

#include "engine/streams/Observable.h"
#include "game/core/view/UiComponent.h"
#include "game/data/loot/RewardType.h"

namespace town {
class CapsuleView;
}
namespace ui {
class RewardCapsuleHintAnimator;
}

namespace legacy {

// One of the two kinds of capsules that quests bring: stars of the day, and points. It is open once the player has got
// what was in it.
class DailyCapsuleView final : public core::UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  // Below 1 there is no capsule.
  void SetCount(int count, bool isCollected);
  int Count() const;
  Observable<> Clicked() const;

 private:
  data::RewardType _type = data::RewardType::DailyStar;
  Ref<town::CapsuleView> _view;
  Ref<ui::RewardCapsuleHintAnimator> _opening;
};

}  // namespace legacy
