/*
 * Sends a copy of a reward's picture to the inventory, the energy or the coins, and removes it on
 * arrival. Obtain leads the way: it chooses the target, makes the copy as a child of this view,
 * waits for the flight and lets the coins bounce. Positions are worked out in the local space of
 * this view, so pictures and targets may have different parents.
 */
#include "game/minigames/merge/ui/RewardObtainUiView.h"

#include "engine/scene/Instantiate.h"
#include "engine/tweens/TransformTweens.h"
#include "game/minigames/merge/metas/ItemMeta.h"

namespace minigames::merge {

COMPONENT(RewardObtainUiView)

void RewardObtainUiView::Fields(engine::Fields& f) {
  f("Inventory", Inventory);
  f("Energy", Energy);
  f("Coins", Coins);
  f("CoinsBounce", CoinsBounce);
  f("BouncePower", BouncePower);
  f("BounceTime", BounceTime);
  f("FlyMinSpeed", FlyMinSpeed);
  f("FlyMaxSpeed", FlyMaxSpeed);
  f("FarDistance", FarDistance);
  f("PumpRate", PumpRate);
  f("ScaleEase", ScaleEase);
}

Task<> RewardObtainUiView::Obtain(Ref<RectTransform> picture, Ref<const ItemMeta> reward) {
  auto target = TargetOf(*reward);
  // Without a picture or a target the task ends at once and nothing flies.
  if (!picture || !target) co_return;
  auto copy = Copy(picture);
  co_await Fly(copy, target);
  // The copy may have been destroyed during the flight.
  if (copy) copy->Owner().Destroy();
  constexpr int SwingsPerSecond = 5;
  if (target == Coins && CoinsBounce) PunchScale(CoinsBounce, Vec3(BouncePower), BounceTime, SwingsPerSecond);
}

Ref<RectTransform> RewardObtainUiView::TargetOf(const ItemMeta& reward) const {
  // Ordinary items, and special ones that are marked for the board, go to the inventory. Of the
  // rest, energy has its own counter and any other type goes to the coins.
  if (!reward.SpecialItem || reward.Board) return Inventory;
  return reward.SpecialItem->Type == LootNetworkType::ENERGY ? Energy : Coins;
}

Vec3 RewardObtainUiView::MiddleOf(const RectTransform& rect) const {
  return GetTransform().ToLocal(rect.ToWorld(Vec3(rect.GetRect().Center(), 0)));
}

Ref<RectTransform> RewardObtainUiView::Copy(const Ref<RectTransform>& picture) const {
  auto copy = Instantiate(picture, &GetTransform());
  // With both anchors at one point the size no longer depends on the parent, and with the pivot in
  // the middle the local position is that of the centre. The world scale is set because the new
  // parent may be scaled differently from the old one.
  copy->SetAnchors(Vec2(0.5f));
  copy->SetPivot(Vec2(0.5f));
  copy->SetSize(picture->Size());
  copy->SetLocalPosition(MiddleOf(*picture));
  copy->SetWorldScale(picture->WorldScale());
  return copy;
}

// The target may move meanwhile.
Ref<Tween> RewardObtainUiView::Fly(const Ref<RectTransform>& copy, const Ref<RectTransform>& target) {
  Vec3 start = copy->LocalPosition(), scale = copy->LocalScale();
  float distance = glm::distance(start, MiddleOf(*target));
  // A way of 350 is half of FarDistance, so with the default values the speed is 975 and the
  // flight takes about 0.36 seconds. From 700 on the speed stays at 1300.
  float speed = Mix(FlyMinSpeed, FlyMaxSpeed, std::min(distance / FarDistance, 1.0f));
  auto move = [=, this](float progress) {
    if (!copy || !target) return;
    // The end is read anew at each step, so the copy still meets a target that moves, though the
    // duration stays as first planned.
    Vec3 end = MiddleOf(*target);
    float height = std::abs(end.x - start.x) * PumpRate.At(progress);
    copy->SetLocalPosition(Mix(start, end, progress) + Vec3(0, height, 0));
    copy->SetLocalScale(scale * ScaleEase.At(progress));
  };
  return Tween::FromTo(this, 0, 1, distance / speed, move);
}

}  // namespace minigames::merge
