#pragma once

#include "game/content/AssetKeyInfo.h"

namespace town::missions {

// What the key of a mission's asset tells about it.
class MissionsAssetKeyInfo : public content::AssetKeyInfo {
 public:
  using AssetKeyInfo::AssetKeyInfo;

  // Missions are about districts, too.
  content::AssetContentType GetContentType() const;
  // Those between 4 and 8 have no class here.
  content::BuildingSize GetBuildingSize() const;
  // The look that suits it, such as "BuildingSmall"; empty when none does.
  std::string GetAssetImageId() const;
};

}  // namespace town::missions
