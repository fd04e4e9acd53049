/*
 * Lets the ground of a cell be faded by itself.
 */
#pragma once

#include "engine/data/Fields.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/math/Ease.h"
#include "game/minigames/match3/views/EffectView.h"

namespace match3 {

// The ground of one cell.
class BackgroundPiece final : public EffectView {
 public:
  void Fields(engine::Fields& f) override;

  // OutBack runs a little past its target before it settles, so the fade does too.
  void FadeTo(float alpha, float duration) { Begin()->Append(Fade(Sprite, alpha, duration)->SetEase(Ease::OutBack)); }

  Ref<SpriteRenderer> Sprite;
};

}  // namespace match3
