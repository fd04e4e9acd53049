/*
 * Destroys its own scene object after `AnimTime` seconds, counted from `OnStart`, so a different
 * time has to be set before that.
 */
#include "game/legacy/puzzle/PuzzlePartFxView.h"

#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/streams/Timers.h"

namespace legacy {

COMPONENT(PuzzlePartFxView)

void PuzzlePartFxView::Fields(engine::Fields& f) { f("AnimTime", AnimTime); }

void PuzzlePartFxView::OnStart() {
  AddTo(this, Timer(AnimTime).Subscribe([this] { Owner().Destroy(); }));
}

}  // namespace legacy
