#pragma once

#include "engine/text/TextField.h"
#include "game/minigames/match3earlier/editor/ToolButton.h"

namespace minigames::match3earlier {

// A goal of the open level, whose number can be written. Some are about all that there is of something.
class EditorTaskPanel final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  Ref<Image> Icon;
  Ref<TextField> Count;
  Ref<Text> All;
  Ref<ui::quor::UiButton> Remove;
};

}  // namespace minigames::match3earlier
