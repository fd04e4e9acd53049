/*
 * Chooses at most one of two energy marks from an item's generator data.
 */
#include "game/minigames/merge/ui/items/GeneratorEnergyWidget.h"

#include "game/minigames/merge/metas/ItemMeta.h"

namespace minigames::merge {

COMPONENT(GeneratorEnergyWidget)

void GeneratorEnergyWidget::Fields(engine::Fields& f) {
  f("EnergyIcon", EnergyIcon);
  f("DestructibleEnergyIcon", DestructibleEnergyIcon);
}

void GeneratorEnergyWidget::Setup(const ItemMeta& item) {
  bool consumesEnergy = item.Generator && item.Generator->EnergyConsumption > 0;
  // With an energy consumption of 1, a generator with a cooldown gets the first icon and one
  // without gets the second. At 0 neither is seen.
  bool isDestructible = consumesEnergy && !item.Generator->Cooldown;
  EnergyIcon->SetActive(consumesEnergy && !isDestructible);
  DestructibleEnergyIcon->SetActive(isDestructible);
}

}  // namespace minigames::merge
