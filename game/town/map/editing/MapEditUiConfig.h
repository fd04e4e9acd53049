#pragma once

#include "game/data/map/MapItemType.h"

namespace town::map {

// Whether an item can be placed, or what is missing for that.
enum class MapEditState : uint8_t { None, NoDistrict, NoPlace };

// What an editor tells the edit panel.
struct MapEditUiConfig {
  std::string AssetKey;
  MapEditState State = MapEditState::None;
  std::function<void()> OnConfirm;
  std::function<void()> OnCancel;
  std::vector<std::string> EditingTags;
  // Absent for decors.
  std::optional<data::MapItemType> ItemType;
  bool NoBack = false;
  // The share of its district's completion that a decor brings; 0 until it is known.
  std::function<float()> DecorDistrictProgress;
};

}  // namespace town::map
