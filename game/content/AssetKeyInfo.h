#pragma once

namespace content {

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

// Where previews of things lie: that of "buildings/cafe_04_b" is "previews/buildings/cafe_04_b".
inline constexpr std::string_view PreviewFolder = "previews/";

// What the key of an asset tells about it: "buildings/cafe_04_b" is a building of size 4.
class AssetKeyInfo {
 public:
  explicit AssetKeyInfo(std::string_view key);

  // "buildings" and "cafe_04_b"; both empty for what is no such key.
  const std::string& Prefix() const { return _prefix; }
  const std::string& Basename() const { return _basename; }

  bool IsPreview() const { return _isPreview; }
  // Whether it names a building, vehicle or character as the older town does. Those of previews never do.
  bool IsKeyValid() const;
  AssetContentType GetContentType() const;

  // From 2 to 8, or -1 when the name has none.
  int GetBuildingExactSize() const;
  // Unknown only where there is no size.
  BuildingSize GetBuildingSize() const;
  // "bus" of "vehicles/bus_red"; empty when there is none.
  std::string GetVehicleType() const;

 private:
  bool _isPreview;
  std::string _prefix, _basename;
};

}  // namespace content
