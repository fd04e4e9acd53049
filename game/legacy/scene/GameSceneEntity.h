#pragma once

#include "engine/streams/Collection.h"
#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/host/older/NativeResponses.h"
#include "game/legacy/deeplinks/DeepLinkReader.h"

namespace api {
struct GameCardData;
}
namespace content {
class KeyedAssetLoader;
}

namespace analytics {
class ITallyxAnalytics;
}

namespace legacy {

class ContentMap;
class SeasonalEventsController;
class UiContentMap;

namespace wiring {
class RegionMap;
}

// The older town. It makes all features and what they share, and owns them; beyond that it does nothing.
class GameSceneEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<legacy::ContentMap> ContentMap;
    Ref<legacy::UiContentMap> UiContentMap;
    Ref<content::KeyedAssetLoader> Loader;
    // Of a toggle, by its name.
    std::function<Ref<ReadOnlyProperty<bool>>(const std::string&)> GetFeatureEnabled;
    int CurrentQualityLevel = 0;

    // Empty until the player is known.
    Ref<ReadOnlyProperty<std::string>> UserId;
    // The experiments that the player takes part in.
    Ref<ReadOnlyCollection<std::string>> Flags;
    std::function<void()> LogOut;
    Ref<analytics::ITallyxAnalytics> TallyxAnalytics;
    // All that the host tells.
    Ref<ReadOnlyCommand<host::INativeResponse>> NativeCallback;
    // The screen that a link has asked for, until somebody shows it.
    Ref<Property<std::optional<DeepLinkShowParameters>>> DeepLinkShowParams;

    // How many loads the clouds wait for.
    Ref<Property<int>> LoadingCounter;
    Ref<ReadOnlyCommand<bool>> TovnikLoaded;

    std::function<bool()> IsInMiniGameLoop;
    Ref<Property<bool>> IsLoadingFromMiniGame, IsLoadedFromOtherMiniGame;
    std::function<void(const api::GameCardData&)> StartMiniGame;
    Ref<Command<>> StartMergeGame;
    Ref<Command<>> UpdateSeasonalEventsData;
    // It lasts longer than the town.
    Ref<SeasonalEventsController> SeasonalEvents;
  };

  explicit GameSceneEntity(const Ctx& ctx);

 private:
  ~GameSceneEntity() override;

  // Some steps are taken later, when the player or the first region is known.
  const std::unique_ptr<wiring::RegionMap> _map;
};

}  // namespace legacy
