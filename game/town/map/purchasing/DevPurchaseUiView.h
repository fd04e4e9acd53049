#pragma once

#include "game/core/view/UiComponent.h"

namespace ui::quor {
class UiButton;
}

namespace town::map {

// A button for each kind of item, with which developers buy without the shop.
class DevPurchaseUiView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  // All that is hidden while it is closed.
  Ref<SceneObject> Panel;
  Ref<ui::quor::UiButton> Open;
  Ref<ui::quor::UiButton> PurchaseCharacter;
  Ref<ui::quor::UiButton> PurchaseVehicle;
  Ref<ui::quor::UiButton> PurchaseDecor;
  Ref<ui::quor::UiButton> PurchaseDistrict;
  Ref<ui::quor::UiButton> Close;
};

}  // namespace town::map
