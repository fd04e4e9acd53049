/*
 * Compares the awaited graphic's opacity late in the frame, so that a colour set during its
 * updates already counts.
 */
#include "game/core/view/Placeholder.h"

#include "engine/canvas/Graphic.h"
#include "engine/scene/Register.h"

namespace core {

COMPONENT(Placeholder)

void Placeholder::Fields(engine::Fields& f) { f("Awaited", _awaited); }

void Placeholder::OnAwake() { _graphic = Owner().GetComponent<Graphic>(); }

void Placeholder::OnLateUpdate() { _graphic->SetEnabled(_awaited->Alpha() < 1); }

}  // namespace core
