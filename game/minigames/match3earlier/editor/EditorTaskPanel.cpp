/*
 * Lists the panel's parts as fields; filling them and answering to them is left to `EditorTask`.
 */
#include "game/minigames/match3earlier/editor/EditorTaskPanel.h"

#include "engine/scene/Register.h"

namespace minigames::match3earlier {

COMPONENT(EditorTaskPanel)

void EditorTaskPanel::Fields(engine::Fields& f) {
  f("Icon", Icon);
  f("Count", Count);
  f("All", All);
  f("Remove", Remove);
}

}  // namespace minigames::match3earlier
