#pragma once

#include "engine/math/Color.h"
#include "game/core/view/UiComponent.h"

namespace engine {
class Text;
}

namespace minigames::merge {

// Gives those letters another colour that the filled part of a bar lies behind.
class SplitColorText final : public core::UiComponent {
 public:
  Ref<RectTransform> FillRect;
  std::vector<Ref<Text>> Texts;
  Color LeftColor;

  void Fields(engine::Fields& f) override;
  // The bar fills while the numbers roll.
  void OnLateUpdate() override;
};

}  // namespace minigames::merge
