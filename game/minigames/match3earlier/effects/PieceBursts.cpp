/*
 * Shows a burst at the cell of each piece reported as destroyed. The callback holds references of
 * its own to the pool and the template, and AddTo ties the subscription to this object.
 */
#include "game/minigames/match3earlier/effects/PieceBursts.h"

namespace minigames::match3earlier {

PieceBursts::PieceBursts(const DestroyPieces& destroyer, Ref<match3::EffectPool> effects,
                         Ref<match3::DestroyFxView> burst) {
  AddTo(this, destroyer.Destroyed().Subscribe([effects, burst](const Ref<GamePiece>& piece) {
    // The eraser rubs a piece away.
    if (piece->TypeDestroyPiece != TypeDestroyPiece::BoosterCell)
      effects->Show(burst, Vec3(piece->Position, 0))->Play(piece->Color);
  }));
}

}  // namespace minigames::match3earlier
