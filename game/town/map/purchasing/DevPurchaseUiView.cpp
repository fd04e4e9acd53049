/*
 * Registers the view as a component and lists its panel and buttons by name, each name spelt like
 * the member it stands for.
 */
#include "game/town/map/purchasing/DevPurchaseUiView.h"

#include "engine/scene/Register.h"
#include "game/ui/quor/common/UiButton.h"

namespace town::map {

COMPONENT(DevPurchaseUiView)

void DevPurchaseUiView::Fields(engine::Fields& f) {
  f("Panel", Panel);
  f("Open", Open);
  f("PurchaseCharacter", PurchaseCharacter);
  f("PurchaseVehicle", PurchaseVehicle);
  f("PurchaseDecor", PurchaseDecor);
  f("PurchaseDistrict", PurchaseDistrict);
  f("Close", Close);
}

}  // namespace town::map
