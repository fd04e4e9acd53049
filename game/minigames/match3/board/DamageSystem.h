#pragma once

#include "engine/ecs/EcsEntity.h"
#include "game/minigames/match3/board/Board.h"
#include "game/minigames/match3/board/ChipComps.h"

namespace match3 {

// Hit points, for chips that take several hits. One that has none left stays until somebody removes it.
class DamageSystem final : public Object {
 public:
  explicit DamageSystem(Ref<Board> board) : _board(std::move(board)) {}

  bool TryRegisterAsDamageable(EcsEntity entity, int hp) { return _board->World.AddComp(entity, Hp{hp}); }

  std::optional<int> TryGetHp(EcsEntity entity) const {
    auto* hp = _board->World.TryGetComp<Hp>(entity);
    return hp ? std::optional(hp->Value) : std::nullopt;
  }

  // Takes one point and tells what is left; nothing when there was none to take.
  std::optional<int> TryHit1(EcsEntity entity) {
    auto* hp = _board->World.TryGetComp<Hp>(entity);
    return hp && hp->Value > 0 ? std::optional(--hp->Value) : std::nullopt;
  }

 private:
  Ref<Board> _board;
};

}  // namespace match3
