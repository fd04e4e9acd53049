/*
 * Copies the cooldown of the board's items into `InactiveItems`. Whatever the event, `Update`
 * looks up the item's present state and sets or removes its entry.
 */
#include "game/minigames/merge/items/InactiveItemsTrackLogic.h"

#include "game/minigames/merge/rules/Board.h"
#include "game/minigames/merge/rules/GameChannels.h"

namespace minigames::merge {

InactiveItemsTrackLogic::InactiveItemsTrackLogic(Ref<Board> board, Ref<GameChannels> channels)
    : _board(std::move(board)), _channels(std::move(channels)) {
  for (auto& [id, item] : *_board->Items) Update(id);
  AddTo(this, _board->Items->Added().Subscribe([this](int id, auto&) { Update(id); }));
  // An item can leave while it still recharges, and its entry has to go with it.
  AddTo(this, _board->Items->Removed().Subscribe([this](int id, auto&) { Update(id); }));
  AddTo(this, _channels->ItemUpdated->Subscribe([this](int id) { Update(id); }));
}

void InactiveItemsTrackLogic::Update(int itemId) const {
  auto item = _board->Find(itemId);
  if (auto cooldown = item ? item->Cooldown() : std::nullopt) {
    _channels->InactiveItems->Set(itemId, *cooldown);
  } else {
    // Also reached for items that never had an entry.
    _channels->InactiveItems->Remove(itemId);
  }
}

}  // namespace minigames::merge
