/*
 * Shortens the wait of one item on the board by using up another. SpeedUp is the last of the
 * checks because it already changes the target, and only its success costs the booster. Both cells
 * are looked up while both items are still on the board, as the backend is told of them after the
 * removal.
 */
#include "game/minigames/merge/actions/BoostItemGameActionLogic.h"

#include "game/minigames/merge/actions/RemoveItemGameActionLogic.h"
#include "game/minigames/merge/actions/SelectItemGameActionLogic.h"

namespace minigames::merge {

namespace {

// A chest is a generator as well, but what keeps it waiting is its lock.
bool SpeedUp(const ItemEntity& target, const GeneratorTimeBoosterMeta& booster) {
  // The lock alone decides where there is one: if it can't be shortened the answer is false, and
  // the generator isn't tried.
  if (target.Activation()) return target.Activation()->TryReduceDuration(booster);
  return target.Generator() && target.Generator()->TryReduceCooldown(booster);
}

}  // namespace

void BoostItemGameActionLogic::Execute(Ref<ItemEntity> booster, Ref<ItemEntity> target) {
  if (!booster || !target || !booster->Meta()->Booster) return;
  auto from = _board.CellOf(*booster), to = _board.CellOf(*target);
  if (!from || !to || !SpeedUp(*target, *booster->Meta()->Booster)) return;

  _channels.BoosterApplied->ExecuteEach(target->Id());
  _game.Removal->Remove(booster, IntVec2(to->Coord));
  _game.Sync->ApplyBooster(*from, *to);
  _game.Selection->Deselect();
  _game.Combo->BreakCombo();
}

}  // namespace minigames::merge
