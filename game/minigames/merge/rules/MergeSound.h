#pragma once

namespace minigames::merge {

// All that can be heard of the game. Each has the name of its event in the bank.
enum class MergeSound {
  OrderCompleted,
  ItemsMerged,
  GeneratorUse,
  NewItemCreated,
  NewItemPlacedOnGrid,
  OrderCreated,
  GeneratorOnCooldown,
  GeneratorRecharged,
  NoFreeGridCell,
  NotEnoughEnergy,
  OrdersResort,
  ItemSelected,
  ItemInfoOpen,
  ItemInfoClose,
  ItemInfoGoTo,
  TakeFromInventory,
  BoxUse,
  EnergyObtain
};
BOOST_DESCRIBE_ENUM(MergeSound, OrderCompleted, ItemsMerged, GeneratorUse, NewItemCreated, NewItemPlacedOnGrid,
                    OrderCreated, GeneratorOnCooldown, GeneratorRecharged, NoFreeGridCell, NotEnoughEnergy,
                    OrdersResort, ItemSelected, ItemInfoOpen, ItemInfoClose, ItemInfoGoTo, TakeFromInventory, BoxUse,
                    EnergyObtain)

}  // namespace minigames::merge
