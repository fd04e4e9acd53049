#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "game/app/scenes/SceneContext.h"
#include "game/town/minigames/MiniGamesLogic.h"

namespace analytics {
class IReportAnalytics;
}

namespace town {
class WaitSign;
}

namespace town::minigames {

// Turns the wish to play a game into a change of scenes. A game that isn't known or isn't there is passed over.
class MiniGameStartLogic final : public BaseDisposable {
 public:
  struct Ctx {
    std::function<void(Ref<app::ISceneContext>)> LoadScene;
    // By the game's id.
    Observable<std::string> StartMiniGame;
    Ref<MiniGamesLogic> MiniGames;
    Ref<Command<bool>> SetInputLocked;
    Ref<town::WaitSign> WaitSign;
    int Match3LevelsCount = 0;
    Ref<analytics::IReportAnalytics> Analytics;
    app::UiRoutes ReturnToTovnikUiState;
    // The screens that tell a player who comes back at once that their energy is short.
    app::UiRoutes WithoutEnergyUiState;
    // Whether the player has so much energy. If not, it tells them.
    std::function<bool(int cost)> EnsureEnergy;
    std::function<void()> ShowMiniGames;
    // That game is a web page.
    std::function<void()> SnailStartButtonClicked;
  };

  explicit MiniGameStartLogic(Ctx ctx);

 private:
  static constexpr int SessionIdLength = 32;

  void StartMiniGame(const std::string& gameId);
  Task<> StartMatch3();
  Task<> StartArcadeGame(std::string gameId);
  bool IsLocked(const std::string& gameId) const;
  Task<bool> StatusesUpdated();
  void LoadMiniGameScene(const std::string& gameId, Ref<app::ISceneContext> context);

  Ctx _ctx;
};

}  // namespace town::minigames
