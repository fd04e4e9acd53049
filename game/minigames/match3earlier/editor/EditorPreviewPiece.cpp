/*
 * Names the piece's button and its chance field to the engine, and nothing more.
 */
#include "game/minigames/match3earlier/editor/EditorPreviewPiece.h"

#include "engine/scene/Register.h"

namespace minigames::match3earlier {

COMPONENT(EditorPreviewPiece)

void EditorPreviewPiece::Fields(engine::Fields& f) {
  f("Tool", Tool);
  f("Chance", Chance);
}

}  // namespace minigames::match3earlier
