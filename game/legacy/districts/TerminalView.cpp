/*
 * Switches touches through the Collider on the terminal's own object, which must have one, and
 * hands progress to the glass's material as `_Progress`.
 */
#include "game/legacy/districts/TerminalView.h"

#include "engine/collide/Collider.h"
#include "engine/draw/Renderer.h"
#include "engine/scene/Register.h"

namespace legacy {

COMPONENT(TerminalView)

void TerminalView::Fields(engine::Fields& f) {
  f("RegionId", _regionId);
  f("Glass", _glass);
}

void TerminalView::SetClickable(bool isClickable) { Owner().GetComponent<Collider>()->SetEnabled(isClickable); }

void TerminalView::SetProgress(Vec4 parts) { _glass->OwnMaterial()->SetVector("_Progress", parts); }

}  // namespace legacy
