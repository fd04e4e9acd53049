#pragma once

#include "engine/canvas/Layout.h"
#include "game/core/view/UiComponent.h"

namespace town {

// At the root of a sheet whose rows shouldn't be drawn out: on a wide screen it stands in the middle.
class SheetWidthView final : public UiComponent, public ISizeListener {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override { OnSizeChanged(); }
  void OnSizeChanged() override;

 private:
  Ref<RectTransform> _container;
  float _maxWidth = 640;
};

}  // namespace town
