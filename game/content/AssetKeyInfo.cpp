/*
 * Splits an asset key at its last slash and answers questions about the two halves. The folder
 * decides the type, while the name after it gives the size of a building or the type of a vehicle.
 * A key that can't be split leaves both halves empty, so later questions find no match and need no
 * check of their own.
 */
#include "game/content/AssetKeyInfo.h"

#include <re2/re2.h>

namespace content {

namespace {

struct NamedKind {
  std::string_view Prefix;
  AssetContentType Type;
  // How such things are named.
  const char* Names;
};

constexpr NamedKind Kinds[] = {
    {"buildings", AssetContentType::Building, R"(.+_\d{2}_.+)"},
    {"vehicles", AssetContentType::Vehicle, "[a-zA-Z]+_.+"},
    {"characters", AssetContentType::Character, "(male|female|sweeper)_.+"},
};

}  // namespace

AssetKeyInfo::AssetKeyInfo(std::string_view key) : _isPreview(key.starts_with(PreviewFolder)) {
  size_t slash = key.rfind('/');
  // A folder needs two characters or more and a name must follow it, so "a/b" and "buildings/" are
  // both refused.
  if (slash == key.npos || slash < 2 || slash + 1 == key.size()) return;
  _prefix = key.substr(0, slash);
  _basename = key.substr(slash + 1);
}

bool AssetKeyInfo::IsKeyValid() const {
  auto kind = std::ranges::find(Kinds, _prefix, &NamedKind::Prefix);
  return kind != std::end(Kinds) && re2::RE2::FullMatch(_basename, kind->Names);
}

AssetContentType AssetKeyInfo::GetContentType() const {
  std::string_view folder = _prefix;
  // For "previews/x" the folder is "previews", one character shorter than what is to be cut off,
  // and cutting more than there is would be undefined.
  if (_isPreview) folder.remove_prefix(std::min(folder.size(), PreviewFolder.size()));
  auto kind = std::ranges::find(Kinds, folder, &NamedKind::Prefix);
  if (kind != std::end(Kinds)) return kind->Type;
  if (_prefix == "video") return AssetContentType::Resource;
  return _prefix.starts_with("textures") ? AssetContentType::Texture : AssetContentType::Unknown;
}

// The two digits must follow a letter and an underscore: "house_00_a" gives 0, raised to 2,
// "house_12_b" gives 12, lowered to 8, and "1_05_x" gives -1.
int AssetKeyInfo::GetBuildingExactSize() const {
  int size = 0;
  return re2::RE2::PartialMatch(_basename, "[a-zA-Z]_([0-9]{2})_", &size) ? std::clamp(size, 2, 8) : -1;
}

BuildingSize AssetKeyInfo::GetBuildingSize() const {
  int size = GetBuildingExactSize();
  if (size < 0) return BuildingSize::Unknown;
  if (size < 3) return BuildingSize::Small;
  return size < 8 ? BuildingSize::Medium : BuildingSize::Large;
}

std::string AssetKeyInfo::GetVehicleType() const {
  std::string type;
  re2::RE2::PartialMatch(_basename, "^([a-zA-Z]+)_", &type);
  return type;
}

}  // namespace content
