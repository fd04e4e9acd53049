/*
 * Keeps both selection channels in step: an item with a board coordinate is set in both, and
 * anything else, null included, clears both.
 */
#include "game/minigames/merge/actions/SelectItemGameActionLogic.h"

namespace minigames::merge {

void SelectItemGameActionLogic::SelectItem(Ref<ItemEntity> item, bool isOnUserTap) {
  auto coord = item ? _board.CoordOf(*item) : std::nullopt;
  if (coord) {
    _channels.SelectedItem->Set(item);
    _channels.SelectedGridItem->Set(GridItemSelectionData{*item->GridItem(), *coord, isOnUserTap});
  } else {
    _channels.SelectedItem->Set(nullptr);
    _channels.SelectedGridItem->Set({});
  }
}

}  // namespace minigames::merge
