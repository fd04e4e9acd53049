#pragma once

#include "engine/math/Curve.h"
#include "engine/tasks/Task.h"
#include "engine/tweens/Tween.h"
#include "game/core/view/UiComponent.h"

namespace minigames::merge {

struct ItemMeta;

// Lets copies of rewards fly in an arc to where such things are counted.
class RewardObtainUiView final : public core::UiComponent {
 public:
  Ref<RectTransform> Inventory, Energy, Coins;
  // What bounces when coins arrive, how much larger it gets, and for how long.
  Ref<RectTransform> CoinsBounce;
  float BouncePower = 0.3f, BounceTime = 0.2f;
  // In points a second. The farther it has to go the faster it is, up to this distance.
  float FlyMinSpeed = 650, FlyMaxSpeed = 1300, FarDistance = 700;
  // Over the flight: how high the arc is, as a part of the way to the side, and how large the copy.
  Curve PumpRate, ScaleEase;

  void Fields(engine::Fields& f) override;

  // Takes a copy of what is seen of a reward to the counter that the reward belongs to. The original may go at once.
  // Ends when the copy is there.
  Task<> Obtain(Ref<RectTransform> picture, Ref<const ItemMeta> reward);

 private:
  Ref<RectTransform> TargetOf(const ItemMeta& reward) const;
  // In the middle of a rectangle, seen from here.
  Vec3 MiddleOf(const RectTransform& rect) const;
  Ref<RectTransform> Copy(const Ref<RectTransform>& picture) const;
  Ref<Tween> Fly(const Ref<RectTransform>& copy, const Ref<RectTransform>& target);
};

}  // namespace minigames::merge
