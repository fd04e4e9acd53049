/*
 * Sets a lasting flag in the preferences for each kind of item that has been seen. The constructor
 * first marks what is on the board and in orders, then follows additions, lock changes and new
 * orders.
 */
#include "game/minigames/merge/items/EncounteredItemsTrackLogic.h"

#include "engine/files/Preferences.h"
#include "game/minigames/merge/rules/Board.h"
#include "game/minigames/merge/rules/GameChannels.h"

namespace minigames::merge {

namespace {

// These keys stay on the device, so another prefix would make every kind count as unseen again.
std::string GetItemPrefsKey(const std::string& metaId) { return "item_encountered_" + metaId; }

}  // namespace

EncounteredItemsTrackLogic::EncounteredItemsTrackLogic(Ref<Board> board, Ref<GameChannels> channels)
    : _board(std::move(board)), _channels(std::move(channels)) {
  for (auto& [id, item] : *_board->Items) MarkItem(id);
  for (auto& [metaId, count] : *_channels->ItemsInOrders) Mark(metaId);
  AddTo(this, _board->Items->Added().Subscribe([this](int id, auto&) { MarkItem(id); }));
  // An item that was added hidden was passed over by `MarkItem`; this gives it another chance when
  // its lock changes.
  AddTo(this, _channels->ItemLockStateChanged->Subscribe([this](int id) { MarkItem(id); }));
  AddTo(this, _channels->ItemsInOrders->Added().Subscribe([this](const std::string& metaId, int) { Mark(metaId); }));
}

bool EncounteredItemsTrackLogic::IsItemEncountered(const std::string& metaId) const {
  return The<Preferences>().Has(GetItemPrefsKey(metaId));
}

void EncounteredItemsTrackLogic::Mark(const std::string& metaId) const {
  // Only the key's presence is ever asked for here, so a kind that has one needs no second write.
  if (!IsItemEncountered(metaId)) The<Preferences>().Set(GetItemPrefsKey(metaId), 1);
}

void EncounteredItemsTrackLogic::MarkItem(int itemId) const {
  auto item = _board->Find(itemId);
  if (item && !item->IsHidden()) Mark(item->Meta()->Id);
}

}  // namespace minigames::merge
