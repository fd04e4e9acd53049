/*
 * Derives height, size, axis and speed from drops and gusts, and writes them to the shared
 * variables. A drop updates the first three, and a change of size or wind recomputes the speed.
 * Restart sets them back for a new tower.
 */
#include "game/minigames/stack/rules/StackNumbers.h"

namespace minigames::stack {

StackNumbers::StackNumbers(Ctx ctx) : _ctx(std::move(ctx)) {
  auto& variables = *_ctx.Variables;
  variables.Axis->Set(AlongZ);
  AddTo(this, _ctx.BlockDropped.Subscribe([this](const BlockDropInfo& drop) { OnDropped(drop); }));
  AddTo(this, variables.StackSize->Subscribe([this] { UpdateSpeed(); }));
  AddTo(this, variables.WindActive->Subscribe([this] { UpdateSpeed(); }));
  // SwitchAxis does nothing during a gust, so the turn is made up for when it ends.
  AddTo(this, variables.WindActive->Changes().Subscribe([this](bool isActive) {
    if (!isActive) SwitchAxis();
  }));
}

void StackNumbers::Restart() {
  auto& variables = *_ctx.Variables;
  variables.StackHeight->Set(0);
  variables.StackSize->Set(0);
  variables.Axis->Set(AlongZ);
  // Needed even if the size was 0 already, since the new level may have another speed.
  UpdateSpeed();
}

void StackNumbers::OnDropped(const BlockDropInfo& drop) {
  auto& variables = *_ctx.Variables;
  bool hasLanded = drop.Result != BlockDropResult::NonOverlap;
  if (hasLanded) variables.StackHeight->Set(variables.StackHeight->Value() + drop.View->Height);
  // Happens for a miss as well, while height and size grow for landed blocks alone.
  SwitchAxis();
  if (hasLanded) variables.StackSize->Set(variables.StackSize->Value() + 1);
}

void StackNumbers::SwitchAxis() {
  auto& variables = *_ctx.Variables;
  if (variables.WindActive->Value()) return;
  // Both choices point to the negative side, matching the positive side where blocks start; a
  // bounce before it leaves no trace.
  variables.Axis->Set(variables.Axis->Value().x != 0 ? AlongZ : AlongX);
}

void StackNumbers::NegateAxis() { _ctx.Variables->Axis->Set(-_ctx.Variables->Axis->Value()); }

void StackNumbers::UpdateSpeed() {
  auto& variables = *_ctx.Variables;
  const StackLevel& level = _ctx.Level->Value();
  float gust = variables.WindActive->Value() && level.Wind ? level.Wind->SpeedMultiplier : 1;
  // With an initial speed of 3, an increment of 0.1, 10 blocks and a gust multiplier of 2, the
  // speed is 2 * (3 + 1) = 8.
  variables.Speed->Set(gust * (level.Speed.Initial + level.Speed.Increment * float(variables.StackSize->Value())));
}

}  // namespace minigames::stack
