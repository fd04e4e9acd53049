/*
 * Opens a capsule along ways chosen at random. Setup picks a shift and an angle for each part, and
 * SetValue applies a share of both: positions move by the change since the last value, while
 * angles are set outright.
 */
#include "game/ui/capsule/RewardCapsuleHintAnimator.h"

#include "engine/random/Random.h"
#include "engine/scene/Register.h"

namespace ui {

COMPONENT(RewardCapsuleHintAnimator)

void RewardCapsuleHintAnimator::Part::Fields(engine::Fields& f) {
  f("Rects", Rects);
  f("PosMinMax", PosMinMax);
  f("RotMinMax", RotMinMax);
}

void RewardCapsuleHintAnimator::Fields(engine::Fields& f) {
  f("Glass", _glass);
  f("Base", _base);
  f("Reward", _reward);
  f("SideOffsetMinMax", _sideOffsetMinMax);
}

void RewardCapsuleHintAnimator::Setup() {
  // Must come before new ways are chosen, since only the old ones lead the parts back to where
  // they started.
  SetValue(0);
  auto within = [](Vec2 range) { return The<Random>().Float(range.x, range.y); };
  float side = within(_sideOffsetMinMax);
  for (auto* part : {&_glass, &_base, &_reward}) {
    bool isHalf = part != &_reward;
    part->Way = {isHalf ? -side : 0, within(part->PosMinMax)};
    part->Angle = within(part->RotMinMax) * (isHalf ? -1 : 1);
  }
}

void RewardCapsuleHintAnimator::SetValue(float value) {
  // Going from 0.25 to 1 makes a step of 0.75.
  float step = value - std::exchange(_value, value);
  for (auto* part : {&_glass, &_base, &_reward}) {
    for (auto& rect : part->Rects) {
      rect->SetAnchoredPosition(rect->AnchoredPosition() + part->Way * step);
      rect->SetLocalAngles({0, 0, part->Angle * value});
    }
  }
}

}  // namespace ui
