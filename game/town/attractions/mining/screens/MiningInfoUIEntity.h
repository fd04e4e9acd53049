#pragma once

#include "game/core/view/UiComponent.h"
#include "game/town/ui/widgets/RoutedSheet.h"

namespace ui::quor {
class UiButton;
}

namespace town::attractions {

// The sheet that explains mining.
class MiningInfoView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  Ref<ui::quor::UiButton> CloseButton;
};

// Lays it over the districts' cards until it is closed.
class MiningInfoUIEntity final : public RoutedSheet {
 public:
  explicit MiningInfoUIEntity(Sheet sheet);
};

}  // namespace town::attractions
