#pragma once

#include "game/core/view/UiComponent.h"

namespace minigames::merge {

struct ItemMeta;

// Marks on the picture of an item that gives things for energy.
class GeneratorEnergyWidget final : public core::UiComponent {
 public:
  // One recharges, the other one can be used up.
  Ref<SceneObject> EnergyIcon, DestructibleEnergyIcon;

  void Fields(engine::Fields& f) override;

  // Shows neither on what is no such item.
  void Setup(const ItemMeta& item);
};

}  // namespace minigames::merge
