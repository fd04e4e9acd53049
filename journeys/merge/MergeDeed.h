#pragma once

#include "game/minigames/merge/orders/OrderEntity.h"
#include "game/minigames/merge/rules/GameRules.h"

namespace journeys {

namespace merge = minigames::merge;

// Something that a player can do in the merge-two game.
struct MergeDeed {
  enum class Kind { Claim, Merge, Boost, Use, TakeOut, Sell };

  Kind What;
  // What is touched, and what it is dragged onto.
  Ref<merge::ItemEntity> Item, Onto;
  Ref<merge::OrderEntity> Order;
};

// What somebody does next who wants to fill the customers' orders and keeps their board tidy. Nothing when only waiting
// helps.
std::optional<MergeDeed> NextMergeDeed(const merge::GameRules& rules);

}  // namespace journeys
