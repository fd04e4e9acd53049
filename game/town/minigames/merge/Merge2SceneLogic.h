#pragma once

#include "game/app/errors/ErrorScreenAnalyticData.h"
#include "game/app/focus/AppFocusMonitoringLogic.h"
#include "game/app/scenes/SceneContext.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/merge/haptics/HapticLogic.h"
#include "game/minigames/merge/quests/QuestData.h"
#include "game/network/http/ClientConfig.h"
#include "game/network/http/ClientErrorData.h"

namespace app {
class AppConfig;
}
namespace config {
class SettingsPreferences;
}
namespace content {
class ICatalogCollection;
}
namespace network {
class INetworkClient;
}

namespace minigames::merge {
class IAnalyticsSender;
class RootEntity;
}  // namespace minigames::merge

namespace town::minigames {

namespace merge = ::minigames::merge;

struct Merge2Config;

// Opens the merge-two game for a visit from either town. Whatever fails, the player sees one error screen, and the game
// begins anew behind it. One that fails to open twice leads home.
class Merge2SceneLogic final : public BaseDisposable, public app::IScene {
 public:
  struct Ctx {
    Ref<app::AppConfig> AppConfig;
    // Of the town's backend, below which the game's own lies.
    network::ClientConfig NetworkClientConfig;
    Ref<network::INetworkClient> NetworkClient;
    Ref<content::ICatalogCollection> Catalogs;
    Ref<app::ILoaderScreen> Loader;
    std::function<void()> Quit;
    // Opens the game afresh, by way of the empty scene and with a user whose token is good.
    std::function<void()> Restart;
    // Where the player goes when it fails to open.
    Ref<app::ISceneContext> WayOut;
    Ref<merge::IAnalyticsSender> Analytics;
    std::function<void(merge::HapticType)> PlayHaptic;
    // Has the next town open with a mission. Without that, no quests are shown: a finished one would lead nowhere.
    std::function<void(int64_t)> ShowMissionDetails;
    // Ends when the player has pressed its button.
    std::function<Task<>(app::ErrorScreenAnalyticData)> ShowErrorScreen;
    Observable<app::AppFocusChangedEvent> ApplicationFocused;
    Ref<ReadOnlyProperty<bool>> ToggleNetworkSyncTime2, ToggleOrdersEmulationEnabled;
    Ref<config::SettingsPreferences> SoundSettingsPrefs;
  };

  explicit Merge2SceneLogic(Ctx ctx);
  ~Merge2SceneLogic() override;

  // Ends when the game can be played.
  Task<OperationResult> LoadAsync() override;
  Ref<app::ISceneContext> WayOut() const override { return _ctx.WayOut; }
  // What is done meanwhile is told later, and who leaves is told where they will be.
  bool OutlivesNetwork() const override { return !_isBrokenOff; }

 private:
  Task<> Load();
  Task<Ref<Merge2Config>> LoadConfig();
  Task<std::vector<merge::QuestData>> LoadQuests(Ref<Merge2Config> config);
  Ref<merge::RootEntity> MakeGame(Task<std::vector<merge::QuestData>> quests);
  std::vector<std::string> ResourcesCatalogs() const;
  void HandleNetworkError(const network::ClientErrorData& error);
  void Restart();
  Task<> ShowErrorScreen();
  Task<> HandleQuit();

  Ctx _ctx;
  Ref<Property<bool>> _applicationFocus = AddTo(this, New<Property<bool>>(true));
  Ref<merge::RootEntity> _root;
  // Something that the start could do without has failed.
  bool _isIncomplete = false;
  bool _isTokenExpired = false;
  // Once the player leaves, or the game can't go on from where it is, nothing else may end it in another way.
  bool _isOpen = false, _isExitRequested = false, _isBrokenOff = false;
};

}  // namespace town::minigames
