#pragma once

namespace town::missions {

enum class AssetContentType : uint8_t {
  Unknown,
  Building,
  Vehicle,
  Character,
  Sprite,
  Texture,
  Audio,
  Resource,
  District
};
enum class BuildingSize : uint8_t { Unknown, Small, Medium, Large };

// What the key of an asset tells about it: "previews/buildings/cafe_04_b" is a building of size 4.
class MissionsAssetKeyInfo {
 public:
  explicit MissionsAssetKeyInfo(std::string_view key);

  bool IsPreview() const { return _isPreview; }
  AssetContentType GetContentType() const;
  // From 2 to 8, or -1 when the name has none.
  int GetBuildingExactSize() const;
  BuildingSize GetBuildingSize() const;
  // The look that suits it, such as "BuildingSmall"; empty when none does.
  std::string GetAssetImageId() const;

 private:
  bool _isPreview;
  std::string _prefix, _basename;
};

}  // namespace town::missions
