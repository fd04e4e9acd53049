#pragma once

#include "engine/canvas/Layout.h"
#include "game/core/view/UiComponent.h"

namespace ui::town {

// At the root of a sheet whose rows shouldn't be drawn out: on a wide screen it stands in the middle. One that
// is given a `MaxHeight` gets lower by what a notch and a bar cover, and so leaves room for the buttons above it.
class SheetWidthView final : public UiComponent, public ISizeListener {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override { OnSizeChanged(); }
  void OnSizeChanged() override;

 private:
  Ref<RectTransform> _container;
  float _maxWidth = 640;
  std::optional<float> _maxHeight;
};

}  // namespace ui::town
