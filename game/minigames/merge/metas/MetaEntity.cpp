#include "game/minigames/merge/metas/MetaEntity.h"

#include "engine/draw/Sprite.h"
#include "engine/tasks/Combine.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/merge/metas/MetaCache.h"
#include "game/minigames/merge/network/MergeRequests.h"

namespace minigames::merge {

namespace {

std::set<std::string> IconsOf(const std::vector<ItemNetworkMeta>& items, std::string ItemNetworkMeta::*icon) {
  std::set<std::string> names;
  for (auto& item : items) names.insert(item.*icon);
  names.erase("");
  return names;
}

}  // namespace

Task<Ref<const MetaPack>> MetaEntity::CreateMetaPackAsync() {
  auto answer = co_await MetaVersionGetRequest(_ctx.NetworkClient).GetAsync();
  auto version = answer ? answer->Version : "";
  _ctx.Version->Set(version);
  auto kept = co_await LoadKeptMetas(version);
  auto content = kept ? std::move(*kept) : co_await Fetch(version);

  auto [small, large] =
      co_await WhenAll(LoadIcons("merge2/small/{}", IconsOf(content.Items, &ItemNetworkMeta::SmallIcon)),
                       LoadIcons("merge2/large/{}", IconsOf(content.Items, &ItemNetworkMeta::LargeIcon)));

  MetaLooks looks{.Config = _ctx.ConfigPack, .ItemSmallSprites = small, .ItemLargeSprites = large};
  looks.ShowValidationWarning = [this](const std::string& warning) {
    Log::Error("{}", warning);
    TryInvoke(_ctx.ShowValidationError);
  };
  co_return ResolveMetas(content, looks);
}

// An incomplete content would be taken for the whole of that version for as long as it is kept.
Task<FullNetworkMeta> MetaEntity::Fetch(std::string version) const {
  auto client = _ctx.NetworkClient;
  auto [items, sequences, pools, boxes] =
      co_await WhenAll(ItemsMetaGetRequest(client).GetAsync(), SequenceMetaGetRequest(client).GetAsync(),
                       OrderPoolMetaGetRequest(client).GetAsync(), OrderBoxMetaGetRequest(client).GetAsync());
  if (!items || !sequences || !pools || !boxes) throw BadData("a part of the content is missing");
  FullNetworkMeta content{std::move(*items), std::move(*sequences), std::move(*pools), std::move(*boxes)};
  if (!version.empty()) co_await KeepMetas(content, version);
  co_return content;
}

Task<MetaEntity::Sprites> MetaEntity::LoadIcons(std::string pattern, std::set<std::string> names) const {
  std::vector<Task<Ref<Sprite>>> loads;
  for (auto& name : names) loads.push_back(LoadIcon(fmt::format(fmt::runtime(pattern), name)));
  auto icons = co_await WhenAll(std::move(loads));
  Sprites sprites;
  for (auto& name : names) sprites[name] = icons.at(sprites.size());
  co_return sprites;
}

// One that can't be loaded is missing, and the game goes on.
Task<Ref<Sprite>> MetaEntity::LoadIcon(std::string key) const {
  try {
    co_return co_await _ctx.KeyedAssetLoader->LoadAssetAsync<Sprite>(key);
  } catch (const Failure& failure) {
    Log::Warning("Resource: {} failed to load: {}", key, failure.what());
  }
  co_return nullptr;
}

}  // namespace minigames::merge
