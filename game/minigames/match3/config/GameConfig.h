#pragma once

#include "engine/data/Fields.h"
#include "game/minigames/match3/config/ChipVariant.h"
#include "game/minigames/match3/config/Combination.h"
#include "game/minigames/match3/config/FeatureConfigs.h"
#include "game/minigames/match3/config/StaticDataListBooster.h"

namespace match3 {

// The rules that all levels share. No level changes it.
class GameConfig final : public Object {
 public:
  void Fields(engine::Fields& f);

  // Nothing when there is none.
  Ref<ChipVariant> FindVariant(std::string_view typeId) const;
  // Whether a goal of this type is to gather chips. The others are about what lies on the board.
  bool IsChipTask(TaskType type) const;

  // The ordinary ones first, in the order of their piece codes.
  std::vector<Ref<ChipVariant>> ChipTypes;
  // The best first.
  std::vector<Combination> Combinations;
  // The z of all chips.
  int ChipSortOrder = 3;

  match3::UIConfig UIConfig;
  match3::AirplaneConfig AirplaneConfig;
  match3::ShuffleConfig ShuffleConfig;
  LayeredConfig StuccoConfig, TapeConfig, WebConfig;
  match3::StoneConfig StoneConfig;
  match3::CarpetConfig CarpetConfig;
  match3::InfectionConfig InfectionConfig;
  match3::PortalConfig PortalConfig;
  match3::NutConfig NutConfig;
  Ref<StaticDataListBooster> BoosterList;
  match3::HookConfig HookConfig;
  BoosterConfig EraserConfig;
  match3::BrushConfig BrushConfig;
};

}  // namespace match3
