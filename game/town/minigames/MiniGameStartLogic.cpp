#include "game/town/minigames/MiniGameStartLogic.h"

#include "game/analytics/named/MiniGamesExtensions.h"
#include "game/core/ext/RandomId.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/frame/visit/ArcadeSceneContext.h"
#include "game/minigames/frame/visit/TownPhotograph.h"
#include "game/minigames/match3/town/Match3SceneContext.h"
#include "game/town/minigames/GameIdToSceneName.h"
#include "game/town/minigames/merge/Merge2SceneContext.h"
#include "game/town/ui/widgets/WaitSign.h"

namespace town::minigames {

MiniGameStartLogic::MiniGameStartLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.StartMiniGame.Subscribe([this](const std::string& gameId) { StartMiniGame(gameId); }));
}

void MiniGameStartLogic::StartMiniGame(const std::string& gameId) {
  if (gameId == MinigameNames::Snail) return TryInvoke(_ctx.SnailStartButtonClicked);
  if (!GameIdToSceneName.contains(gameId) || LacksItsScene(gameId)) return;

  if (gameId == MinigameNames::Match) {
    StartMatch3();
  } else if (gameId == MinigameNames::Merge) {
    LoadMiniGameScene(gameId, New<Merge2SceneContext>(_ctx.ReturnToTovnikUiState));
  } else {
    StartArcadeGame(gameId);
  }
}

Task<> MiniGameStartLogic::StartArcadeGame(std::string gameId) {
  // It may have opened since the town has.
  if (IsLocked(gameId)) {
    _ctx.MiniGames->UpdateMiniGameStatuses();
    if (!co_await StatusesUpdated()) co_return;
    if (IsLocked(gameId)) co_return TryInvoke(_ctx.ShowMiniGames);
  }
  // Without a status, the backend is asked when the game opens.
  auto status = _ctx.MiniGames->GetMiniGameData(gameId);
  if (status && !_ctx.EnsureEnergy(status->ActionPoints)) co_return;
  // The only one that is played above the town.
  if (gameId == MinigameNames::Stack) The<::minigames::frame::TownPhotograph>().Take();
  auto scene = GameIdToSceneName.at(gameId);
  LoadMiniGameScene(gameId, New<::minigames::frame::ArcadeSceneContext>(scene, _ctx.WithoutEnergyUiState));
}

bool MiniGameStartLogic::IsLocked(const std::string& gameId) const {
  auto status = _ctx.MiniGames->GetMiniGameData(gameId);
  return status && status->Status == data::MiniGameLockStatus::LOCKED;
}

// The player waits meanwhile.
Task<bool> MiniGameStartLogic::StatusesUpdated() {
  auto updated = _ctx.MiniGames->StatusesUpdated();
  if (!updated.IsDone()) co_await _ctx.WaitSign->LockInputDuring(updated);
  co_return !IsDisposed() && updated.Result();
}

Task<> MiniGameStartLogic::StartMatch3() {
  // Right after a reset, the backend would refuse the level of before.
  if (!co_await StatusesUpdated()) co_return;
  auto status = _ctx.MiniGames->GetMiniGameData(MinigameNames::Match);
  if (!status) co_return Log::Error("[MiniGameStartLogic] failed to get match3 data");
  // A deep link has passed no card, and the backend would refuse the level.
  if (!_ctx.EnsureEnergy(status->ActionPoints)) co_return;
  LoadMiniGameScene(MinigameNames::Match,
                    New<match3::Match3SceneContext>(_ctx.Match3LevelsCount, *status, _ctx.ReturnToTovnikUiState));
}

// The lock is never given back: it goes with the town.
void MiniGameStartLogic::LoadMiniGameScene(const std::string& gameId, Ref<app::ISceneContext> context) {
  _ctx.SetInputLocked->Execute(true);
  if (auto status = _ctx.MiniGames->GetMiniGameData(gameId)) {
    analytics::SendMiniGameStarted(*_ctx.Analytics, {.Name = status->MetaBusinessId,
                                                     .LevelNumber = status->CurrentLevel,
                                                     .SessionId = RandomId(SessionIdLength),
                                                     .ActionPointsSpent = status->ActionPoints});
  }
  TryInvoke(_ctx.LoadScene, std::move(context));
}

}  // namespace town::minigames
