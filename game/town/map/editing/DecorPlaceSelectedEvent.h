#pragma once

namespace town::map {

// The decor that is being edited has got a place.
struct DecorPlaceSelectedEvent {
  // Where it stood before the edit; absent for one that is being bought.
  std::optional<int64_t> PreviousDistrictId;
  int64_t DistrictId = 0;
  // Whether that district is complete.
  bool DistrictMaxLevel = false;
  std::vector<std::string> DistrictTags;

  bool IsDistrictChanged() const { return PreviousDistrictId != DistrictId; }
};

}  // namespace town::map
