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

// Gets the game's content: from the device if the backend has no newer one. The pictures that it names follow when they
// are to be seen, for there are hundreds of them.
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

  // In seconds, for pictures that the game would begin with.
  static constexpr float Patience = 3;

  // Throws `BadData` for content that can't be played.
  Task<Ref<const MetaPack>> CreateMetaPackAsync();

  // Ends when all pictures are there that somebody wants to see, or patience is over.
  Task<> AwaitWantedPictures();
  // One after the other, so that what is to be seen overtakes them.
  Task<> LoadOtherPictures(Ref<const MetaPack> metas) const;

 private:
  using Pictures = std::map<std::string, Ref<ItemPicture>>;

  Task<FullNetworkMeta> Fetch(std::string version) const;
  Pictures PicturesOf(const FullNetworkMeta& content, std::string_view folder, std::string ItemNetworkMeta::* icon);
  Task<Ref<Sprite>> LoadIcon(std::string key);
  Task<Ref<Sprite>> TryLoadIcon(std::string key) const;

  Ctx _ctx;
  int _iconsUnderWay = 0;
};

}  // namespace minigames::merge
