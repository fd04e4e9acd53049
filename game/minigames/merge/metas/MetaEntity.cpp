/*
 * Brings the content from the backend or the device to a finished MetaPack. The version is asked
 * for first, as it decides whether the kept content will do or all four parts have to be fetched.
 * Icons become ItemPicture objects that call back into LoadIcon when somebody wants to see them.
 * LoadIcon counts the loads under way, and AwaitWantedPictures waits on that count.
 * LoadOtherPictures raises the same count, so if it is started first, its loads are waited for
 * too.
 */
#include "game/minigames/merge/metas/MetaEntity.h"

#include "engine/assets/Assets.h"
#include "engine/tasks/Combine.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/merge/metas/MetaCache.h"
#include "game/minigames/merge/network/AskAgain.h"
#include "game/minigames/merge/network/MergeRequests.h"

namespace minigames::merge {

Task<Ref<const MetaPack>> MetaEntity::CreateMetaPackAsync() {
  auto answer = co_await AskAgain([this] { return MetaVersionGetRequest(_ctx.NetworkClient).GetAsync(); });
  // Each changeset names it, and without it the backend would have the game begin anew.
  if (!answer) throw BadData("the content's version is missing");
  auto version = answer->Version;
  // Set before the content is there, so it already names this version if a later step throws.
  _ctx.Version->Set(version);
  auto kept = co_await LoadKeptMetas(version);
  auto content = kept ? std::move(*kept) : co_await Fetch(version);

  MetaLooks looks{.Config = _ctx.ConfigPack,
                  .ItemSmallSprites = PicturesOf(content, "merge2/small/", &ItemNetworkMeta::SmallIcon),
                  .ItemLargeSprites = PicturesOf(content, "merge2/large/", &ItemNetworkMeta::LargeIcon)};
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
  // This is reached only with all four parts at hand. Content with an empty version is played but
  // not kept.
  if (!version.empty()) co_await KeepMetas(content, version);
  co_return content;
}

MetaEntity::Pictures MetaEntity::PicturesOf(const FullNetworkMeta& content, std::string_view folder,
                                            std::string ItemNetworkMeta::* icon) {
  Pictures pictures;
  for (auto& item : content.Items) {
    auto& name = item.*icon;
    // Items that name the same icon share one picture, and so one load.
    if (name.empty() || pictures.contains(name)) continue;
    // The Ref keeps this entity alive for as long as a picture may still call it.
    auto load = [self = Ref(this), key = fmt::format("{}{}", folder, name)] { return self->LoadIcon(key); };
    pictures[name] = New<ItemPicture>(load, _ctx.ConfigPack->ErrorSprite);
  }
  return pictures;
}

Task<Ref<Sprite>> MetaEntity::LoadIcon(std::string key) {
  constexpr int MostAttempts = 6;
  constexpr float SecondsBetween = 3;
  // Raised before the first wait and lowered after the last attempt, so the pauses between
  // attempts count as under way too.
  ++_iconsUnderWay;
  Ref<Sprite> icon;
  // Six attempts have five pauses between them, so an icon that keeps failing takes at least 15
  // seconds. It then ends with nothing, and the picture shows its substitute until it is asked
  // again.
  for (int attempt = 0; !icon && attempt < MostAttempts && !IsDisposed(); ++attempt) {
    if (attempt > 0) co_await Delay(SecondsBetween, TimeKind::Real);
    icon = co_await TryLoadIcon(key);
  }
  --_iconsUnderWay;
  co_return icon;
}

Task<Ref<Sprite>> MetaEntity::TryLoadIcon(std::string key) const {
  try {
    co_return co_await content::LoadOrForget<Sprite>(_ctx.KeyedAssetLoader, key);
  } catch (const MissingAsset&) {
    // Another attempt would find none either.
    Log::Warning("Resource: {} doesn't exist", key);
    TryInvoke(_ctx.ShowValidationError);
    // A sprite and not nothing, so LoadIcon stops here and the picture keeps it for good.
    co_return _ctx.ConfigPack->ErrorSprite;
  } catch (const Failure& failure) {
    Log::Warning("Resource: {} failed to load: {}", key, failure.what());
  }
  // Nothing makes LoadIcon try again, if it has attempts left.
  co_return nullptr;
}

Task<> MetaEntity::AwaitWantedPictures() {
  try {
    // Only the waiting is given up; the loads themselves go on.
    co_await WithTimeout(WaitUntil([this] { return _iconsUnderWay == 0; }), Patience);
  } catch (const TimeoutFailure&) {
    Log::Info("The game begins before all of its pictures are there");
  }
}

Task<> MetaEntity::LoadOtherPictures(Ref<const MetaPack> metas) const {
  for (auto& [id, item] : metas->Items) {
    for (auto picture : {item->SmallIconSprite, item->LargeIconSprite}) {
      // Asked before each picture, as the entity may have been disposed of during the last load.
      if (IsDisposed()) co_return;
      if (picture) co_await picture->Load();
    }
  }
}

}  // namespace minigames::merge
