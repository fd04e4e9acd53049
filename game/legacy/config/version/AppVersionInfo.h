#pragma once

#include "engine/base/Runtime.h"
#include "engine/data/Fields.h"

namespace legacy {

// How strongly the player is asked to move on to another application.
enum class MigrationType : uint8_t { None, Warn, Force };
BOOST_DESCRIBE_ENUM(MigrationType, None, Warn, Force)

// What that application is offered with. Empty texts stand for those that the game has of its own.
struct Migration {
  legacy::MigrationType MigrationType = legacy::MigrationType::None;
  std::string HeaderText, BodyText, ButtonText;
};

// The experiments that the player takes part in.
struct ExperimentsData {
  struct Bucket {
    int64_t BucketId = 0, TestId = 0;

    void Fields(engine::Fields& f);
    bool operator==(const Bucket&) const = default;
  };

  // Absent as distinct from empty.
  std::optional<std::vector<std::string>> TriggeredTestIds;
  std::vector<Bucket> TestIdsWithBuckets;
  std::vector<std::string> Flags;

  void Fields(engine::Fields& f);
};

// What the backend says about the version of the game that the player has, and about the player.
struct AppVersionInfo {
  int64_t UserRegionId = 0;
  bool IsRegionAllowed = false;
  std::string MinimumAllowedVersion;
  bool IsVersionAllowed = false;
  // Of the application to move on to.
  std::string AppUrl;
  int ContentVersion = 0;
  Migration MigrationInfo;
  ExperimentsData ExperimentsInfo;
  tsl::ordered_map<std::string, bool> FeatureToggles;

  void Fields(engine::Fields& f);
};

// The answer with which the game has started, for everybody.
struct AppVersionInfoStatic final : Module {
  AppVersionInfo Info;
};

}  // namespace legacy
