/*
 * Loads the town's content in a fixed order: catalogs, then the sound banks that are found through
 * them, then the map's textures. A failure in the first two ends Load with an exception, while the
 * textures may be late or fail. After each wait Load checks that the object hasn't been disposed
 * meanwhile. Feature toggles decide which catalog versions are asked for.
 */
#include "game/legacy/root/TownResources.h"

#include "engine/base/Failure.h"
#include "engine/tasks/Combine.h"
#include "game/analytics/older/LoadingAnalytics.h"
#include "game/content/CatalogLoader.h"
#include "game/content/sound/ISoundBanksLoader.h"
#include "game/legacy/config/catalogs/CatalogsEntity.h"
#include "game/legacy/config/features/FeatureNames.h"
#include "game/legacy/maps/ContentMap.h"
#include "game/legacy/scenery/MapRemoteTextures.h"

namespace legacy {

namespace {

// Of the main catalog, unless a toggle has the backend choose it.
constexpr std::string_view DefaultCatalogVersion = "189";
// In seconds.
constexpr float StepThreshold = 5, MapTexturesThreshold = 10;

}  // namespace

Task<> TownResources::Load() {
  if (_isLoaded) co_return;
  co_await LoadCatalogs();
  ThrowIfDisposed();
  co_await LoadSoundBanks();
  ThrowIfDisposed();
  // They change how the ground looks, and may come when the player is there.
  constexpr float TexturePatience = 5;
  co_await WhenAny(LoadMapTextures(), Delay(TexturePatience, TimeKind::Real));
  ThrowIfDisposed();
  // Set at the very end, so a Load that threw goes through all steps again when it is next called.
  _isLoaded = true;
}

Task<> TownResources::LoadCatalogs() {
  auto timing = New<analytics::LoadingAnalytics>("LoadResourcesCatalog", StepThreshold);
  auto catalogs = New<CatalogsEntity>();
  if (!co_await catalogs->LoadCatalogs()) throw Failure("The backend has not told its catalogs");
  ThrowIfDisposed();
  std::vector<Task<>> loads;
  for (auto& url : PickUrls(*catalogs)) loads.push_back(New<content::CatalogLoader>()->LoadCatalog(url));
  co_await WhenAll(std::move(loads));
}

// The alternative entries lend their version but not their address. With both toggles on, the main
// catalog's own URL is filled with the version of its alternative; with the remote version off, it
// gets 189 whatever the other toggle says. The shared catalog follows the second toggle alone.
std::vector<std::string> TownResources::PickUrls(const CatalogsEntity& catalogs) const {
  auto isOn = [this](std::string_view toggle) { return _ctx.GetFeatureEnabled(std::string(toggle))->Value(); };
  bool prefersOther = isOn(FeatureNames::GetExcCharCatalog);
  auto versionOf = [&](std::string_view id, std::string_view other) -> std::string_view {
    // An alternative that the backend doesn't list falls back to the usual entry.
    return catalogs.ContentVersion(prefersOther && catalogs.Has(other) ? other : id);
  };
  using namespace CatalogNames;
  auto mainVersion = isOn(FeatureNames::RemoteContentVersion) ? versionOf(Main, MainAlt) : DefaultCatalogVersion;
  return {
      catalogs.GetCatalogUrl(Main, mainVersion),
      catalogs.GetCatalogUrl(TovnikShared, versionOf(TovnikShared, TovnikSharedAlt)),
      catalogs.GetCatalogUrl(Billboards),
  };
}

Task<> TownResources::LoadSoundBanks() {
  auto timing = New<analytics::LoadingAnalytics>("LoadSoundBanks", StepThreshold);
  // An earlier Load that failed may have left banks behind, so they go before the new ones come.
  _ctx.SoundBanksLoader->Unload();
  co_await _ctx.SoundBanksLoader->Load(_ctx.ContentMap->TovnikSoundBanksKeys);
}

Task<> TownResources::LoadMapTextures() {
  auto timing = New<analytics::LoadingAnalytics>("LoadMapTextures", MapTexturesThreshold);
  // Owned by this object and not by the coroutine, so the textures last after the loading is done.
  auto textures = AddTo(this, New<MapRemoteTextures>(_ctx.ContentMap->MapRemoteTextures));
  try {
    co_await textures->LoadTextures();
  } catch (const OperationCancelled&) {
    // Cancelling has to reach the caller, whereas a failed texture is logged and Load goes on.
    throw;
  } catch (const Failure&) {
    // The others are still on their way.
    Log::Exception();
  }
}

}  // namespace legacy
