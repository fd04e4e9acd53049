#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"

namespace analytics {
class ITallyxAnalytics;
}
namespace api {
struct GameCardData;
}
namespace content {
class KeyedAssetLoader;
}
namespace host {
class INativeErrorScreen;
}
namespace minigames::frame {
class SoundBanksLoader;
}

namespace legacy {

class LoadGameWrapper;
class SeasonalEventsController;
class SeasonalGames;
class StartErrors;

// Leads the player from the older town into a minigame, each in its own way, and has the game loop bring them back.
class MiniGameLauncher final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<content::KeyedAssetLoader> AssetLoader;
    std::function<Ref<ReadOnlyProperty<bool>>(const std::string&)> GetFeatureEnabled;
    Ref<analytics::ITallyxAnalytics> TallyxAnalytics;
    Ref<host::INativeErrorScreen> NativeErrorScreen;
    Ref<ReadOnlyProperty<bool>> UseNativeErrorScreen;
    Ref<ReadOnlyCommand<>> StartMergeGame;
    Ref<SeasonalEventsController> SeasonalEvents;
    // Nobody can leave the town twice.
    std::function<bool()> IsInTown;
    // The player leaves it, and comes back.
    std::function<void()> EnterMiniGame, ExitMiniGame;
  };

  explicit MiniGameLauncher(Ctx ctx);

  // By its card in the list of games.
  void StartGame(const api::GameCardData& card);
  // Ends whichever game there is, while its scene is still there.
  void Release();

 private:
  void RenewErrors();
  void PlayMergeGame();
  Task<> PlayArcadeGame(std::string id);
  void LeaveTown();
  // Once the seasons know of what was won for them.
  Task<> ReturnToTown();

  Ctx _ctx;
  Ref<minigames::frame::SoundBanksLoader> _sounds;
  Ref<StartErrors> _errors;
  Ref<LoadGameWrapper> _match3;
  Ref<SeasonalGames> _seasonalGames;
  Ref<BaseDisposable> _game;
  // Grows when the player is led elsewhere, be it on the way into a game.
  int _way = 0;
};

}  // namespace legacy
