#pragma once

#include "engine/canvas/Layout.h"
#include "game/core/view/UiComponent.h"

namespace minigames::frame {

// At the root of a card's template: lets the card grow where there is room around it, as on small phones of an older
// shape. All is smaller there, and the card's words would be too small to read.
class GrowingCard final : public core::UiComponent, public ISizeListener {
 public:
  Ref<RectTransform> Card;
  // Where that is a marker, or a page which fills the screen and has the card in it.
  std::optional<Vec2> CardSize;
  // What comes to the marker; may be missing.
  Ref<RectTransform> Guest;

  void Fields(engine::Fields& f) override;
  void OnEnable() override { OnSizeChanged(); }
  void OnSizeChanged() override;
};

}  // namespace minigames::frame
