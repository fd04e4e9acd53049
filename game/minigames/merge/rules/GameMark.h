#pragma once

#include "game/minigames/merge/network/UserNetworkState.h"

namespace minigames::merge {

class GameRules;

// How a game stands, in so far as what the player does changes it. Two that are equal have gone through the same.
struct GameMark {
  struct Item {
    int Id = 0, X = 0, Y = 0;
    // Somebody has begun to open it.
    bool IsActivated = false;

    auto operator<=>(const Item&) const = default;
  };

  bool operator==(const GameMark&) const = default;

  std::set<Item> Items;
  std::set<int> Orders;
};

// To be kept, and compared later.
std::string ToText(const GameMark& mark);

GameMark MarkOf(const GameRules& game);
GameMark MarkOf(const UserNetworkState& saved);

}  // namespace minigames::merge
