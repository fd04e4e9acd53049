/*
 * Names the moments that the game's rules report to be heard, and describes the names to Boost so
 * that they can be read at run time.
 */
#pragma once

namespace minigames::merge {

// What happens in the game that could be heard. `SoundsEntity` knows what is.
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
// Boost.Describe knows just what is listed here, so a new value goes into both lists.
BOOST_DESCRIBE_ENUM(MergeSound, OrderCompleted, ItemsMerged, GeneratorUse, NewItemCreated, NewItemPlacedOnGrid,
                    OrderCreated, GeneratorOnCooldown, GeneratorRecharged, NoFreeGridCell, NotEnoughEnergy,
                    OrdersResort, ItemSelected, ItemInfoOpen, ItemInfoClose, ItemInfoGoTo, TakeFromInventory, BoxUse,
                    EnergyObtain)

}  // namespace minigames::merge
