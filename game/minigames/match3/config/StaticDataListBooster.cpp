/*
 * Describes the boosters to the engine's field visitor and looks one up by its type.
 */
#include "game/minigames/match3/config/StaticDataListBooster.h"

#include "engine/scene/Register.h"

namespace match3 {

RECORD(StaticDataBooster)
RECORD(StaticDataListBooster)

void StaticDataBooster::Fields(engine::Fields& f) {
  f("TextGradient", TextGradient);
  f("BoosterType", BoosterType);
  f("Sprite", Sprite);
  f("Vfx", Vfx);
  f("DestroyTime", DestroyTime);
}

void StaticDataListBooster::Fields(engine::Fields& f) { f("List", List); }

Ref<StaticDataBooster> StaticDataListBooster::Find(BoosterType type) const {
  // Searching from the back makes a later entry override an earlier one: in Swap, Cell, Swap the
  // third is found. Empty entries are passed over.
  auto found = std::find_if(List.rbegin(), List.rend(), [type](auto& one) { return one && one->BoosterType == type; });
  return found == List.rend() ? nullptr : *found;
}

}  // namespace match3
