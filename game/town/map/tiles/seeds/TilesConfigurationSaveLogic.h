#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/town/map/tiles/seeds/TilesConfiguration.h"

namespace town::map {

// Keeps a player's seeds of one kind in a file, which is written when the game is put away and when this is disposed.
// The file has their count in four bytes, then for each the grid's id in eight, the hash and the seed in four.
class TilesConfigurationSaveLogic final : public BaseDisposable {
 public:
  struct Ctx {
    std::string Uid;
    // The folder that has one for each player.
    std::string FilePath;
    std::string FileName;
  };

  explicit TilesConfigurationSaveLogic(Ctx ctx);

  std::optional<TilesConfiguration> Load(int64_t gridId) const;
  void Save(int64_t gridId, TilesConfiguration configuration);
  void WriteToPersistentData();

 private:
  using Configurations = tsl::ordered_map<int64_t, TilesConfiguration>;

  void OnDispose() override { WriteToPersistentData(); }

  std::filesystem::path FullPath() const;
  void ReadConfigurations();
  void WriteConfigurations(const Configurations& configurations) const;

  Ctx _ctx;
  Configurations _configurations;
  bool _isDirty = false;
};

}  // namespace town::map
