#pragma once

#include "game/host/requests/Payloads.h"
#include "game/minigames/match3/town/GameContext.h"
#include "game/minigames/match3/town/Match3SceneContext.h"

namespace app {
class AppConfig;
}
namespace config {
class SettingsPreferences;
}
namespace content {
class ICatalogCollection;
}

namespace match3 {

class BoardRun;

// A visit to match-three from the town: loads what all levels need, then runs one after the other until the player
// leaves.
class Match3SceneLogic final : public BaseDisposable, public app::IScene {
 public:
  struct Ctx {
    Ref<app::AppConfig> AppConfig;
    Ref<content::ICatalogCollection> Catalogs;
    Ref<network::INetworkClient> NetworkClient;
    // Back to the town.
    std::function<void()> Quit;
    Ref<app::ILoaderScreen> Loader;
    Ref<analytics::IReportAnalytics> Analytics;
    Ref<analytics::ITallyxAnalytics> TallyxAnalytics;
    Ref<config::SettingsPreferences> SoundSettingsPrefs;
    std::function<void(host::NativeHapticType)> PlayHaptic;
  };

  Match3SceneLogic(Ctx ctx, const Match3SceneContext& scene);
  ~Match3SceneLogic() override;

  // Ends when the first level can be played.
  Task<OperationResult> LoadAsync() override;
  // A level in a tunnel is played to its end, and its win is told later.
  bool OutlivesNetwork() const override { return true; }

 private:
  Task<> LoadContent();
  Task<> StartRun();
  void EndRun();
  Task<> GameEnded();
  void HandleQuit();
  void PlayHaptic(HapticType type) const;

  Ctx _ctx;
  GameContext _game;
  Ref<BoardRun> _run;
  bool _isBetweenLevels = false, _isExitRequested = false;
};

}  // namespace match3
