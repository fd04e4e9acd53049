/*
 * Two pieces that refuse most ways of being destroyed and hand over to `GamePiece::Destroy` once
 * their own condition is met. `false` means that the piece stays where it is.
 */
#include "game/minigames/match3earlier/blocks/Block.h"

#include "engine/scene/Register.h"

namespace minigames::match3earlier {

COMPONENT(Block)
COMPONENT(NutBlock)

// No cause is what its way out gives.
bool Block::Destroy(PieceDamageData& damage) {
  return damage.TypeDestroyPiece == match3earlier::TypeDestroyPiece::None && GamePiece::Destroy(damage);
}

void NutBlock::Fields(engine::Fields& f) {
  GamePiece::Fields(f);
  f("HealthSprites", HealthSprites);
  f("Crack", Crack);
}

// The cause is looked at before `CanBeHit()`, and a refused hit leaves `_hitsTaken` as it was. A
// type one above `Nut_block_1hp_17` has 1 + 1 - 1 = 1 hit left after its first, so it shows
// `HealthSprites[0]`; the second gives 0 and destroys it.
bool NutBlock::Destroy(PieceDamageData& damage) {
  using enum match3earlier::TypeDestroyPiece;
  constexpr std::array Hurting{BoosterCell,
                               BoosterRowColumn,
                               BonusBomb,
                               BonusRocket,
                               BonusAirplane,
                               AirplaneCrash,
                               BonusRainbowBallAndRainbowBall};
  if (std::ranges::count(Hurting, damage.TypeDestroyPiece) == 0 || !CanBeHit()) return false;
  int hitsLeft = int(Type) - int(PieceType::Nut_block_1hp_17) + 1 - ++_hitsTaken;
  if (hitsLeft <= 0) return GamePiece::Destroy(damage);
  // `at` throws when the list is shorter than the hits that can be left.
  Picture->Sprite = HealthSprites.at(hitsLeft - 1);
  Crack->AnimateNut(hitsLeft, Directions::Down);
  return false;
}

}  // namespace minigames::match3earlier
