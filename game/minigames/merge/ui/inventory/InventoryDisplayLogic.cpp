/*
 * Ties the inventory of the game to its slot on the screen. Changes of the item list redraw the
 * view, and a click on the slot goes to the rules, whose removal comes back here as a change. A
 * reward announces its flight first, and the item added next waits for that flight to arrive.
 */
#include "game/minigames/merge/ui/inventory/InventoryDisplayLogic.h"

#include "engine/canvas/Button.h"
#include "game/minigames/merge/actions/TakeFromInventoryGameActionLogic.h"
#include "game/minigames/merge/ui/inventory/InventoryUiView.h"

namespace minigames::merge {

InventoryDisplayLogic::InventoryDisplayLogic(Ctx ctx) : _ctx(std::move(ctx)), _game(_ctx.Rules->Parts()) {
  auto& items = *_game.Inventory->InventoryItems();
  _ctx.View->SetItems(NextIcon(), items.Count());
  AddTo(this, _game.Channels->RewardObtained->Subscribe([this](auto& flight) { _incoming = flight; }));
  // The exchange empties the field, so a later item that comes without a flight doesn't wait for
  // this one.
  AddTo(this, items.Added().Subscribe([this] { ShowAfter(std::exchange(_incoming, {}).Lock()); }));
  AddTo(this, items.Removed().Subscribe([this] { Show(); }));
  AddTo(this, _ctx.View->Slot->Clicked().Subscribe([this] { _ctx.Rules->TakeFromInventory->Take(); }));
}

Ref<ItemPicture> InventoryDisplayLogic::NextIcon() const {
  auto next = _game.Inventory->Peek();
  return next ? next->LargeIconSprite : nullptr;
}

Task<> InventoryDisplayLogic::ShowAfter(Ref<RewardFlight> flight) {
  if (flight) co_await flight->Arrive();
  // The flight can outlast this logic, which must leave the view alone once it is disposed.
  if (!IsDisposed()) Show();
}

void InventoryDisplayLogic::Show() const {
  _ctx.View->SetItemsAnimated(NextIcon(), _game.Inventory->InventoryItems()->Count());
}

}  // namespace minigames::merge
