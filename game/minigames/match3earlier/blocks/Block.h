#pragma once

#include "game/minigames/match3/obstacles/NutFxView.h"
#include "game/minigames/match3earlier/pieces/GamePiece.h"

namespace minigames::match3earlier {

// A block that wants to be led out at the bottom. Nothing else destroys it.
class Block final : public GamePiece {
 public:
  bool Destroy(PieceDamageData& damage) override;
};

// A nut, which bonuses and boosters crack after as many hits as its type says.
class NutBlock final : public GamePiece {
 public:
  void Fields(engine::Fields& f) override;
  bool Destroy(PieceDamageData& damage) override;

  // By the hits that are left.
  std::vector<Ref<Sprite>> HealthSprites;
  // Its old shell, which rattles and splinters over it.
  Ref<match3::NutFxView> Crack;

 private:
  int _hitsTaken = 0;
};

}  // namespace minigames::match3earlier
