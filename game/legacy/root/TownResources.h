#pragma once

#include "engine/streams/Property.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"

namespace content {
class ISoundBanksLoader;
}

namespace legacy {

class CatalogsEntity;
class ContentMap;

// Brings what the older town is made of, as far as it doesn't come with the game: catalogs, and the sounds in them.
class TownResources final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<legacy::ContentMap> ContentMap;
    Ref<content::ISoundBanksLoader> SoundBanksLoader;
    std::function<Ref<ReadOnlyProperty<bool>>(const std::string&)> GetFeatureEnabled;
  };

  explicit TownResources(Ctx ctx) : _ctx(std::move(ctx)) {}

  // Throws when something can't be had. Once all is there, it does nothing more.
  Task<> Load();

 private:
  Task<> LoadCatalogs();
  Task<> LoadSoundBanks();
  // What is missing of them is missing on the map, but there is one.
  Task<> LoadMapTextures();
  // Of the main and the shared catalog and that of the billboards.
  std::vector<std::string> PickUrls(const CatalogsEntity& catalogs) const;

  Ctx _ctx;
  bool _isLoaded = false;
};

}  // namespace legacy
