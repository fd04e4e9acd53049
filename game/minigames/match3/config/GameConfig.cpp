/*
 * Gathers the shared rules into one record and answers two questions about its chip types. Both
 * are answered by going through `ChipTypes` on each call, so nothing has to be kept in step when
 * the list is loaded.
 */
#include "game/minigames/match3/config/GameConfig.h"

#include "engine/scene/Register.h"

namespace match3 {

RECORD(GameConfig)

void GameConfig::Fields(engine::Fields& f) {
  f("ChipTypes", ChipTypes);
  f("Combinations", Combinations);
  f("ChipSortOrder", ChipSortOrder);
  f("UIConfig", UIConfig);
  f("AirplaneConfig", AirplaneConfig);
  f("ShuffleConfig", ShuffleConfig);
  f("StuccoConfig", StuccoConfig);
  f("TapeConfig", TapeConfig);
  f("WebConfig", WebConfig);
  f("StoneConfig", StoneConfig);
  f("CarpetConfig", CarpetConfig);
  f("InfectionConfig", InfectionConfig);
  f("PortalConfig", PortalConfig);
  f("NutConfig", NutConfig);
  f("BoosterList", BoosterList);
  f("HookConfig", HookConfig);
  f("EraserConfig", EraserConfig);
  f("BrushConfig", BrushConfig);
}

Ref<ChipVariant> GameConfig::FindVariant(std::string_view typeId) const {
  for (auto& variant : ChipTypes) {
    // The first match wins, so of two variants with the same id the later one is never found.
    // Callers have to allow for an empty result.
    if (variant->TypeId() == typeId) return variant;
  }
  return {};
}

bool GameConfig::IsChipTask(TaskType type) const {
  // `None` is also the default of a variant, so it counts as a chip task as soon as one variant
  // keeps it.
  return std::ranges::any_of(ChipTypes, [type](auto& variant) { return variant->DestroyChipEventType == type; });
}

}  // namespace match3
