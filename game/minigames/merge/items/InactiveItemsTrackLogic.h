#pragma once

#include "game/core/entity/BaseDisposable.h"

namespace minigames::merge {

class Board;
class GameChannels;

// Keeps `GameChannels::InactiveItems` up to date: which items are opening or recharging, and since when.
class InactiveItemsTrackLogic final : public BaseDisposable {
 public:
  InactiveItemsTrackLogic(Ref<Board> board, Ref<GameChannels> channels);

 private:
  void Update(int itemId) const;

  Ref<Board> _board;
  Ref<GameChannels> _channels;
};

}  // namespace minigames::merge
