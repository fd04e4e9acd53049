#pragma once

#include "engine/ecs/EcsEntity.h"
#include "engine/ecs/EcsWorld.h"
#include "game/minigames/match3/board/Board.h"
#include "game/minigames/match3/board/ChipComps.h"

namespace match3 {

// Keeps chips where they are while something is about to happen to them. Holds add up, and end with their chip.
class HoldSystem final : public Object {
 public:
  explicit HoldSystem(Ref<Board> board) : _board(std::move(board)), _held(_board->World.Filter<Holders>()) {}

  // Some chips can't be held. Who is refused must not release, or they would end somebody else's hold.
  bool Hold(EcsEntity chip);
  void Release(EcsEntity chip);

  bool IsOnHold(EcsEntity chip) const { return _board->World.HasComp<Holders>(chip); }
  bool IsHoldersContains() const { return !_held.IsEmpty(); }

 private:
  Ref<Board> _board;
  EcsFilter& _held;
};

}  // namespace match3
