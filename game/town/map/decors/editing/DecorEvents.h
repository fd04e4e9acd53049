#pragma once

#include "game/data/map/MapItem.h"

namespace town::map {

// A decor is to be bought, and needs a place. The progress is the share of a district that it completes.
struct DecorPurchaseEvent {
  Ref<data::ImmovableMeta> Meta;
  float DecorDistrictProgress = 0;
};

// One that stands on the map is to get another place.
struct DecorMoveEvent {
  Ref<data::ImmovableMapItem> MapItem;
  std::function<float()> DecorDistrictProgress;
};

// The backend has approved either.
struct DecorEditingCompleteEvent {
  bool IsPurchased = false;
  Ref<data::ImmovableMapItem> MapItem;
  int64_t DistrictId = 0;
  // Where it stood before, which may be where it stands now.
  std::set<int64_t> ChangedDistrictIds;
  // The player has left the edit meanwhile, and keeps the screen that they have gone to.
  bool IsLate = false;
};

// A decor of this size doesn't fit here.
struct DecorFootprintEvent {
  Vec3 WorldPosition{0, 0, 0};
  IntVec2 Size{};
};

}  // namespace town::map
