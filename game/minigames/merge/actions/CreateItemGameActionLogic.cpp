/*
 * Puts items on the board, new ones and saved ones alike, through Place. A new item gets the id
 * after LastStateId, while a saved one keeps its own. Place checks the room before it changes
 * anything, then enters the item in the list and the grid and announces it. The item gets
 * callbacks that lead back here, among them the one that removes it when it is used up.
 */
#include "game/minigames/merge/actions/CreateItemGameActionLogic.h"

#include "game/minigames/merge/actions/RemoveItemGameActionLogic.h"
#include "game/minigames/merge/actions/SelectItemGameActionLogic.h"

namespace minigames::merge {

Ref<ItemEntity> CreateItemGameActionLogic::CreateNewOnBoard(const Ref<const ItemMeta>& meta, IntVec2 coord,
                                                            const ItemSource& source) {
  if (!meta) return nullptr;
  int id = _channels.LastStateId->Value() + 1;
  auto item = Place(meta, {.Id = id, .MetaId = meta->Id}, coord, source);
  if (item) Play(MergeSound::NewItemCreated);
  return item;
}

Ref<ItemEntity> CreateItemGameActionLogic::CreateExistingOnBoard(const ItemState& state, IntVec2 coord) {
  auto meta = _game.Metas->FindItem(state.MetaId);
  // An id that is already on the board is refused, since items are looked up by it.
  return meta && !_board.Find(state.Id) ? Place(meta, state, coord, {}) : nullptr;
}

Ref<ItemEntity> CreateItemGameActionLogic::Place(const Ref<const ItemMeta>& meta, const ItemState& state, IntVec2 coord,
                                                 const ItemSource& source) {
  if (!meta->Board || !_board.Grid->IsAreaFree(coord, meta->Board->Size)) {
    Log::Error("can't insert item {} to coord {}", meta->Id, ToText(Coord(coord)));
    return nullptr;
  }
  // Never goes down, so new ids stay clear of saved ones. From 7, a saved item 12 raises it to 12
  // and the next new one gets 13, while a saved item 3 leaves it at 7.
  _channels.LastStateId->Set(std::max(_channels.LastStateId->Value(), state.Id));
  // The callbacks hold the id and not the item, which would otherwise keep itself alive through
  // its own functions.
  auto item = New<ItemEntity>({.Meta = meta,
                               .State = state,
                               .GetCurrentUtcTime = _game.GetCurrentUtcTime,
                               .ApplicationFocus = _game.ApplicationFocus,
                               .Updated = [this, id = state.Id] { _channels.ItemUpdated->ExecuteEach(id); },
                               .PlayGeneratorRechargedSound = [this] { Play(MergeSound::GeneratorRecharged); },
                               .Remove = [this, id = state.Id] { RemoveUsedUp(id); }});
  // Whoever hears of an item on the grid looks it up by its id.
  _board.Items->Add(item->Id(), item);
  _board.Grid->Insert(*item->GridItem(), coord);
  _channels.ItemAdded->ExecuteEach({*item->GridItem(), coord}, source);
  return item;
}

void CreateItemGameActionLogic::RemoveUsedUp(int itemId) const {
  // Looked up anew, as the item may have left the board by the time it asks to be removed.
  auto item = _board.Find(itemId);
  if (!item) return;
  _game.Removal->Remove(item);
  _game.Selection->Deselect();
}

}  // namespace minigames::merge
