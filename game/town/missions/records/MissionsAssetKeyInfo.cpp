#include "game/town/missions/records/MissionsAssetKeyInfo.h"

namespace town::missions {

namespace {

constexpr std::string_view PreviewFolder = "previews/";

}  // namespace

MissionsAssetKeyInfo::MissionsAssetKeyInfo(std::string_view key) : _isPreview(key.starts_with(PreviewFolder)) {
  size_t slash = key.rfind('/');
  if (slash == key.npos || slash + 1 == key.size()) return;
  _prefix = key.substr(0, slash);
  _basename = key.substr(slash + 1);
}

AssetContentType MissionsAssetKeyInfo::GetContentType() const {
  using enum AssetContentType;
  std::string_view folder = _prefix;
  if (folder.starts_with(PreviewFolder)) folder.remove_prefix(PreviewFolder.size());
  if (folder == "characters") return Character;
  if (folder == "vehicles") return Vehicle;
  if (folder == "buildings") return Building;
  if (folder == "districts") return District;
  if (_prefix == "video") return Resource;
  return _prefix.starts_with("textures") ? Texture : Unknown;
}

int MissionsAssetKeyInfo::GetBuildingExactSize() const {
  for (size_t at = 0; at + 5 <= _basename.size(); ++at) {
    auto* part = reinterpret_cast<const unsigned char*>(_basename.data() + at);
    if (std::isalpha(part[0]) && part[1] == '_' && std::isdigit(part[2]) && std::isdigit(part[3]) && part[4] == '_') {
      return std::clamp((part[2] - '0') * 10 + part[3] - '0', 2, 8);
    }
  }
  return -1;
}

BuildingSize MissionsAssetKeyInfo::GetBuildingSize() const {
  switch (GetBuildingExactSize()) {
    case 2: return BuildingSize::Small;
    case 3:
    case 4: return BuildingSize::Medium;
    case 8: return BuildingSize::Large;
    default: return BuildingSize::Unknown;
  }
}

std::string MissionsAssetKeyInfo::GetAssetImageId() const {
  constexpr std::array BySize{"", "BuildingSmall", "BuildingMedium", "BuildingLarge"};
  switch (GetContentType()) {
    case AssetContentType::Building: return BySize.at(size_t(GetBuildingSize()));
    case AssetContentType::Vehicle: return "Vehicle";
    case AssetContentType::Character: return "Character";
    case AssetContentType::District: return "District";
    default: return "";
  }
}

}  // namespace town::missions
