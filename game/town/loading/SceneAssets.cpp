/*
 * Starts the town's downloads in parallel and decides which failures may be survived. Catalogs
 * come from addresses that the collection gives for their ids; templates and sound banks share one
 * asset loader. A template that may be missing ends as null instead of failing the whole batch,
 * while the share of finished templates is passed on to the host as a percentage.
 */
#include "game/town/loading/SceneAssets.h"

#include "game/content/CatalogLoader.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/content/catalogs/ICatalogCollection.h"
#include "game/content/sound/BaseSoundBanksLoader.h"
#include "game/core/ext/AsyncTaskUtils.h"
#include "game/host/requests/Requests.h"

namespace town {

namespace {

constexpr int BankAttempts = 5;
constexpr int BankTimeoutSeconds = 15;

}  // namespace

SceneAssets::SceneAssets(Ctx ctx) : _ctx(std::move(ctx)) {
  _assetLoader = AddTo(this, New<content::KeyedAssetLoader>());
  // Needs the asset loader, so it is made second.
  _banksLoader = AddTo(this, New<content::BaseSoundBanksLoader>(_assetLoader, BankAttempts, BankTimeoutSeconds));
}

// This is no coroutine: the loop runs within the call, so the ids needn't outlive it, and one
// failing lookup throws before a task is returned.
Task<> SceneAssets::LoadCatalogs(std::initializer_list<std::string_view> ids) {
  std::vector<Task<>> catalogs;
  for (auto id : ids) {
    auto url = _ctx.Catalogs->GetCatalogUrl(id);
    if (url.empty()) {
      Log::Error("The town opens without the catalog {}, which has no address", id);
      continue;
    }
    catalogs.push_back(AddTo(this, New<content::CatalogLoader>())->LoadCatalog(std::move(url)));
  }
  return WhenAll(std::move(catalogs));
}

Task<> SceneAssets::LoadAssets(const std::vector<std::string>& templateKeys, const std::vector<std::string>& soundBanks,
                               const std::vector<std::string>& dispensableKeys) {
  std::vector<Task<Ref<SceneObject>>> templates;
  for (auto& key : templateKeys) templates.push_back(TryLoad(key, false));
  for (auto& key : dispensableKeys) templates.push_back(TryLoad(key, true));
  auto reportProgress = OnBehalfOf(this, [this](float progress) { ReportProgress(progress); });
  return WhenAll(WhenAllWithProgress(std::move(templates), reportProgress), _banksLoader->Load(soundBanks));
}

// The key is a copy because the coroutine can still be running when the caller's list is gone.
Task<Ref<SceneObject>> SceneAssets::TryLoad(std::string key, bool isDispensable) {
  try {
    co_return co_await content::LoadOrForget<SceneObject>(_assetLoader, key);
  } catch (const std::exception& failure) {
    // Trying again would bring back a download that has failed, but not a model that has been withdrawn.
    if (!isDispensable && !dynamic_cast<const MissingAsset*>(&failure)) throw;
    Log::Warning("The town opens without {}: {}", key, failure.what());
  }
  co_return nullptr;
}

void SceneAssets::ReportProgress(float progress) {
  int percent = int(progress * 100);
  // Starting from -5, the very first report passes even at 0. After 50 has been sent, 53 is
  // dropped and 56 goes out.
  if (percent - _sentPercent < ProgressStep) return;
  _sentPercent = percent;
  host::AppLoadingProgressRequest(_ctx.NativeClient->Output(), _ctx.CanSendProgressNativeRequest).Send(percent);
}

}  // namespace town
