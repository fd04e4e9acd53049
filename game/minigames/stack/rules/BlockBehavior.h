#pragma once

#include "game/minigames/stack/rules/StackBlocks.h"

namespace minigames::stack {

// What comes of a block that reaches the edge of the area: it turns back, or is gone.
enum class BlockHitResult : uint8_t { Bounce, Skip };
enum class PlayerTurnResult : uint8_t { Continue, GameOver };

// The rules for a type of blocks. A stinky one must be let go.
struct BlockBehavior {
  // On the tower and beside it.
  PlayerTurnResult OnDrop, OnDropAbyss;
  bool IsCut;
  // Where there is no wind.
  BlockHitResult OnHit;

  static const BlockBehavior& Of(BlockType type) {
    using enum PlayerTurnResult;
    using enum BlockHitResult;
    static constexpr BlockBehavior Normal{Continue, GameOver, true, Bounce}, Bonus{Continue, Continue, true, Skip},
        Stinky{GameOver, Continue, false, Skip};
    return type == BlockType::Normal ? Normal : type == BlockType::Bonus ? Bonus : Stinky;
  }

  PlayerTurnResult GetTurnResult(BlockDropResult result) const {
    return result == BlockDropResult::NonOverlap ? OnDropAbyss : OnDrop;
  }
};

}  // namespace minigames::stack
