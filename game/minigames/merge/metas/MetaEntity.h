#pragma once

#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/merge/config/RootConfigPack.h"
#include "game/minigames/merge/metas/MetaPack.h"
#include "game/network/json/INetworkClient.h"

namespace content {
class KeyedAssetLoader;
}

namespace minigames::merge {

// Gets the game's content: from the device if the backend has no newer one, with the pictures that it names.
class MetaEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<const RootConfigPack> ConfigPack;
    Ref<network::INetworkClient> NetworkClient;
    Ref<content::KeyedAssetLoader> KeyedAssetLoader;
    // Written here.
    Ref<Property<std::string>> Version;
    // Something is wrong with the content, though it can be played.
    std::function<void()> ShowValidationError;
  };

  explicit MetaEntity(Ctx ctx) : _ctx(std::move(ctx)) {}

  // Throws `BadData` for content that can't be played.
  Task<Ref<const MetaPack>> CreateMetaPackAsync();

 private:
  using Sprites = std::map<std::string, Ref<Sprite>>;

  Task<FullNetworkMeta> Fetch(std::string version) const;
  Task<Sprites> LoadIcons(std::string pattern, std::set<std::string> names) const;
  Task<Ref<Sprite>> LoadIcon(std::string key) const;

  Ctx _ctx;
};

}  // namespace minigames::merge
