/*
 * Reads a mission asset's kind and size from its key, and names the look that suits them. District
 * prefixes and the gap in sizes are handled here, the rest by AssetKeyInfo.
 */
#include "game/town/missions/records/MissionsAssetKeyInfo.h"

namespace town::missions {

using content::AssetContentType;
using content::BuildingSize;

AssetContentType MissionsAssetKeyInfo::GetContentType() const {
  bool isDistrict = Prefix() == "districts" || Prefix() == "previews/districts";
  return isDistrict ? AssetContentType::District : AssetKeyInfo::GetContentType();
}

BuildingSize MissionsAssetKeyInfo::GetBuildingSize() const {
  int size = GetBuildingExactSize();
  // Sizes 5, 6 and 7 become Unknown; 4 and 8 still go to the base class.
  return size > 4 && size < 8 ? BuildingSize::Unknown : AssetKeyInfo::GetBuildingSize();
}

std::string MissionsAssetKeyInfo::GetAssetImageId() const {
  constexpr std::array BySize{"", "BuildingSmall", "BuildingMedium", "BuildingLarge"};
  switch (GetContentType()) {
    // The enum value is the index, so this table must follow the order of BuildingSize.
    case AssetContentType::Building: return BySize.at(size_t(GetBuildingSize()));
    case AssetContentType::Vehicle: return "Vehicle";
    case AssetContentType::Character: return "Character";
    case AssetContentType::District: return "District";
    default: return "";
  }
}

}  // namespace town::missions
