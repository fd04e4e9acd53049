#pragma once

#include "game/core/entity/BaseDisposable.h"

namespace minigames::merge {

class Board;
class GameChannels;

// Remembers on the device which kinds of items the player has seen, on the board or in an order.
class EncounteredItemsTrackLogic final : public BaseDisposable {
 public:
  EncounteredItemsTrackLogic(Ref<Board> board, Ref<GameChannels> channels);

  bool IsItemEncountered(const std::string& metaId) const;

 private:
  void Mark(const std::string& metaId) const;
  // A hidden item isn't seen yet.
  void MarkItem(int itemId) const;

  Ref<Board> _board;
  Ref<GameChannels> _channels;
};

}  // namespace minigames::merge
