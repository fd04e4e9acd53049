/*
 * Starts the opening of a locked item, of which the whole board may have one at a time. An item
 * that is opening or open answers with that before the board is looked at. A refusal comes before
 * the lock, the backend or the combo is touched.
 */
#include "game/minigames/merge/actions/ActivateItemGameActionLogic.h"

namespace minigames::merge {

ActivateItemStatus ActivateItemGameActionLogic::TryActivate(const ItemEntity& item) {
  auto& activation = *item.Activation();
  if (activation.Status() == ActivationStatus::Process) return ActivateItemStatus::Process;
  if (activation.Status() == ActivationStatus::Done) return ActivateItemStatus::Already;
  auto cell = _board.CellOf(item);
  if (!cell) return ActivateItemStatus::Fail;

  // The item can't find itself here, since its own Process status has already returned above.
  bool isAnotherOpening = std::ranges::any_of(*_board.Items, [](auto& entry) {
    auto& other = entry.second->Activation();
    return other && other->Status() == ActivationStatus::Process;
  });
  if (isAnotherOpening) {
    _channels.NoMoreChests->ExecuteEach(item.Id());
    return ActivateItemStatus::Fail;
  }
  activation.TryActivate();
  _game.Sync->ActivateItem(*cell, _game.GetCurrentUtcTime());
  _game.Combo->BreakCombo();
  _game.Analytics->SendItemActivated(item.Meta()->Id);
  return ActivateItemStatus::Success;
}

}  // namespace minigames::merge
