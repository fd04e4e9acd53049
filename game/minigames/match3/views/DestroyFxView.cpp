/*
 * Gives one set of particles the chip's colour and a blend of it with the default colour, then
 * sets off both sets.
 */
#include "game/minigames/match3/views/DestroyFxView.h"

#include "engine/scene/Register.h"

namespace match3 {

COMPONENT(DestroyFxView)

void DestroyFxView::Fields(engine::Fields& f) {
  f("Particles", Particles);
  f("Sparkles", Sparkles);
}

void DestroyFxView::Play(Color color) {
  for (auto& particles : Particles) particles->Style.Colors = {color, Mix(color, Color(), 0.4f)};
  Emit(Particles);
  Emit(Sparkles);
}

}  // namespace match3
