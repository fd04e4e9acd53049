#pragma once

#include "engine/streams/Collection.h"
#include "engine/streams/Dictionary.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/host/older/INativeBridge.h"
#include "game/legacy/deeplinks/DeepLinkReader.h"

namespace analytics {
class ITallyxAnalytics;
}
namespace content {
class KeyedAssetLoader;
}
namespace host {
class INativeErrorScreen;
}

namespace legacy {

class Configurations;
class ContentMap;
class FeaturesEntity;
class GameLoopEntity;
class MiniGameLauncher;
class SceneLoad;
class SeasonalEventsController;
class TownResources;
class UiContentMap;
class UserFeatures;

// The root of the older town's game. It owns what lasts from the start to the end, whoever plays and however often the
// town is built anew.
class GameEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<legacy::ContentMap> ContentMap;
    Ref<legacy::UiContentMap> UiContentMap;
  };

  explicit GameEntity(Ctx ctx);

  // Once. It ends when the player is on their way into the town, or may not go there.
  Task<> LoadGame();

 private:
  void OpenBridge();
  void AddErrorScreens();
  void AddAnalytics();
  void ServeMiniGames();
  void AddGameLoop();

  void InitFeatures();
  void InitResources();
  void InitSeasons();
  void InitMiniGames();
  void InitScene();

  // As it is before the backend has told what is otherwise for the player.
  void SwitchForEverybody();
  Task<> LoadResources();
  Task<> TellTownLoaded();
  void ShowTown();

  // Of technical numbers: how many seconds the game has been running, unless told otherwise.
  static void SendTechAnalyticsData(std::string_view key, std::optional<double> seconds = {});

  template <class T, class... Initial>
  Ref<T> Share(Initial... initial) {
    return AddTo(this, New<T>(std::move(initial)...));
  }

  Ctx _ctx;
  // Of sounds, and of all for the town, which goes with that.
  Ref<content::KeyedAssetLoader> _assetLoader, _townLoader;
  Ref<host::INativeBridge> _nativeBridge;
  Ref<host::INativeErrorScreen> _nativeErrorScreen;
  Ref<analytics::ITallyxAnalytics> _tallyxAnalytics;
  Ref<Configurations> _configurations;
  Ref<GameLoopEntity> _gameLoop;
  Ref<FeaturesEntity> _features;
  Ref<UserFeatures> _userFeatures;
  Ref<TownResources> _resources;
  Ref<SeasonalEventsController> _seasonalEvents;
  Ref<MiniGameLauncher> _miniGames;
  Ref<SceneLoad> _sceneLoad;

  // All that the host tells.
  Ref<Command<host::INativeResponse>> _nativeCallback = Share<Command<host::INativeResponse>>();
  Ref<Property<bool>> _useNativeErrorScreens = Share<Property<bool>>(false);
  Ref<Command<>> _reload = Share<Command<>>(), _logOut = Share<Command<>>();

  // Empty while nobody is signed in.
  Ref<Property<std::string>> _userId = Share<Property<std::string>>();
  // Who is here now, or was the last.
  std::string _player;
  Ref<Dictionary<std::string, bool>> _toggles = Share<Dictionary<std::string, bool>>();
  // Of the experiments that the player takes part in.
  Ref<Collection<std::string>> _flags = Share<Collection<std::string>>();

  // What the link asks for that the game was opened with.
  Ref<Property<std::optional<DeepLinkShowParameters>>> _deepLinkShowParams =
      Share<Property<std::optional<DeepLinkShowParameters>>>();

  Ref<Property<int>> _loadingCounter = Share<Property<int>>(0);
  Ref<Property<bool>> _isSceneLoaded = Share<Property<bool>>(false);
  Ref<Command<bool>> _tovnikLoaded = Share<Command<bool>>();
  Ref<Command<>> _startMergeGame = Share<Command<>>(), _updateSeasonalEventsData = Share<Command<>>();
  Ref<Property<bool>> _isLoadingFromMiniGame = Share<Property<bool>>(false);
  Ref<Property<bool>> _isLoadedFromOtherMiniGame = Share<Property<bool>>(false);
};

}  // namespace legacy
