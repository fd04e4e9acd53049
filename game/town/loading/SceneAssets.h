#pragma once

#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/host/INativeClient.h"

namespace content {
class BaseSoundBanksLoader;
class ICatalogCollection;
class KeyedAssetLoader;
}  // namespace content

namespace town {

// What a town downloads before it opens, and holds until it is left.
class SceneAssets final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<content::ICatalogCollection> Catalogs;
    Ref<host::INativeClient> NativeClient;
    Ref<ReadOnlyProperty<bool>> CanSendProgressNativeRequest;
  };

  explicit SceneAssets(Ctx ctx);

  const Ref<content::KeyedAssetLoader>& AssetLoader() const { return _assetLoader; }

  // Throws at once for an id that is unknown. One without an address is only logged.
  Task<> LoadCatalogs(std::initializer_list<std::string_view> ids);
  // All at once. The host's loader hears how far the templates are. One that no catalog has is only logged, and so is a
  // dispensable one that fails for any reason.
  Task<> LoadAssets(const std::vector<std::string>& templateKeys, const std::vector<std::string>& soundBanks,
                    const std::vector<std::string>& dispensableKeys = {});

 private:
  // The host hears of progress in steps of at least so many per cent.
  static constexpr int ProgressStep = 5;

  Task<Ref<SceneObject>> TryLoad(std::string key, bool isDispensable);
  void ReportProgress(float progress);

  Ctx _ctx;
  Ref<content::KeyedAssetLoader> _assetLoader;
  Ref<content::BaseSoundBanksLoader> _banksLoader;
  int _sentPercent = -ProgressStep;
};

}  // namespace town
