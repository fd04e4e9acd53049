#pragma once

#include "engine/text/TextField.h"
#include "game/minigames/match3earlier/editor/ToolButton.h"

namespace minigames::match3earlier {

// An ordinary piece to draw with, and how often it comes in. Without a chance, the level doesn't use it.
class EditorPreviewPiece final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  Ref<ToolButton> Tool;
  Ref<TextField> Chance;
};

}  // namespace minigames::match3earlier
