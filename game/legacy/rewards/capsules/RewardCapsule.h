#pragma once

#include "engine/canvas/Layout.h"
#include "game/ui/zorvik/common/UIElement.h"
#include "game/ui/zorvik/rewards/RewardType.h"

namespace town {
class CapsuleView;
}
namespace ui {
class RewardCapsuleHintAnimator;
}

namespace legacy {

class RewardCapsuleAnimator;
using ui::zorvik::RewardType;

// A reward in its capsule of glass, as large as its rectangle. `RewardBuilder` has them in stock.
class RewardCapsule final : public ui::zorvik::UIElement, public ISizeListener {
 public:
  // Gets the kind and the count, which is below 1 while none is shown. It is forgotten with the reward.
  std::function<void(RewardType, int)> Clicked;

  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  // Its size may have changed while it was hidden.
  void OnEnable() override { OnSizeChanged(); }
  void OnSizeChanged() override;

  RewardType Type() const { return _type; }
  int Count() const { return _count; }

  // Closed, still and without its count. One that is empty has nothing in it.
  void SetReward(RewardType type, bool isEmpty = false);
  void SetCount(int count);
  void DisableCounter();

  // How near its page is to the middle, from 0 to 1: an empty one opens as it comes.
  void SetPosition(float nearness);
  // From closed, at 0, to open, at 1. Each time that it is closed it chooses another way to open.
  void SetOpen(float value);

  // One that waits for the player sways, and jumps when it is tapped.
  void SetLively(bool isLively);

 private:
  // What the size scales.
  Ref<RectTransform> _body;
  Ref<town::CapsuleView> _view;
  Ref<ui::RewardCapsuleHintAnimator> _opening;
  Ref<RewardCapsuleAnimator> _animator;

  RewardType _type = RewardType::Resources;
  int _count = -1;
  bool _isEmpty = false;
};

}  // namespace legacy
