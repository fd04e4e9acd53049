#pragma once

#include "game/minigames/merge/network/UserNetworkState.h"

namespace minigames::merge {

enum class LockState : uint8_t {
  Active,
  // Seen, and good for nothing but to be merged onto.
  Inactive,
  // Below a closed tile.
  Hidden
};
BOOST_DESCRIBE_ENUM(LockState, Active, Inactive, Hidden)

struct GeneratorState {
  // What is left of them.
  uint32_t Usages = 0;
  DateTime LastUseUnixTime;
};

// What can change about an item.
struct ItemState {
  int Id = 0;
  std::string MetaId;
  LockState State = LockState::Active;
  std::optional<GeneratorState> Generator;
  std::optional<DateTime> ActivatedAt;
};

struct PlacedItemState {
  ItemState Item;
  IntVec2 Coord;
};

// The items of a saved board, in its order. `now` stands for what it doesn't know.
std::vector<PlacedItemState> ItemStatesOf(const BoardNetworkState& board, DateTime now);

}  // namespace minigames::merge
