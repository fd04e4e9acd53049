#pragma once

namespace api {

// How strongly a notice insists that the player moves on to another application.
enum class MigrationMode : uint8_t { None, Warn, Force };

struct MigrationData {
  api::MigrationMode MigrationMode = MigrationMode::None;
  std::string HeaderText;
  std::string BodyText;
  std::string ButtonText;
};

// What the backend thinks of the version that the player has.
struct VersionData {
  std::string MinimumVersionAllowed;
  std::string AppUrl;
  std::string AppCatalogPath;
  bool IsVersionAllowed = false;
  int64_t UserRegionId = 0;
  bool IsRegionAllowed = false;
  api::MigrationData MigrationData;
  int64_t ContentVersion = 0;
  std::map<std::string, bool> Features;
};

}  // namespace api
