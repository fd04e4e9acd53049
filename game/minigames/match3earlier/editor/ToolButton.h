#pragma once

#include "engine/canvas/Image.h"
#include "engine/text/Text.h"
#include "game/core/view/UiComponent.h"
#include "game/ui/quor/common/UiButton.h"

namespace minigames::match3earlier {

// Something of the editor to pick from among others: a tool, a goal, a level.
class ToolButton final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void SetPicture(const Ref<Sprite>& sprite);
  // It is the one in use.
  void SetSelected(bool isSelected) { Frame->Owner().SetActive(isSelected); }

  Ref<ui::quor::UiButton> Button;
  Ref<Image> Picture;
  Ref<Text> Sign;
  Ref<Image> Frame;
};

}  // namespace minigames::match3earlier
