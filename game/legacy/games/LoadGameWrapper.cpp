/*
 * Takes the player from a menu into a minigame in stages. LoadGame asks the backend for energy and
 * coins and hands them to the MiniGameInitializer, PlayTransition leaves the town and raises the
 * loading screen, and FinishTransition loads the sounds and then the scenes. The stages remember
 * the value of `_way` they began with and stop once it has changed, so a newer launch or GiveUp
 * ends an older one quietly.
 */
#include "game/legacy/games/LoadGameWrapper.h"

#include "engine/assets/SceneLoader.h"
#include "game/api/parsers/ParsedDataAggregator.h"
#include "game/api/player/ActionPointsParser.h"
#include "game/api/player/ResourcesParser.h"
#include "game/core/graph/StateMachine.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/legacy/menus/AnswerWait.h"
#include "game/minigames/frame/levels/MiniGameInitializer.h"
#include "game/minigames/frame/mediator/MiniGameTovnikMediator.h"

namespace legacy {

using core::graph::StateMachine;

void LoadGameWrapper::LoadGame(const api::GameCardData& card) {
  auto banks = _ctx.SoundBanks.find(card.BusinessId);
  if (banks == _ctx.SoundBanks.end()) {
    return Log::Error("LoadGameWrapper: failed to get sound banks for gameId={}", card.BusinessId);
  }
  The<minigames::frame::MiniGameTovnikMediator>().IsTest->Set(false);
  The<minigames::frame::MiniGameTovnikMediator>().IsEmulator->Set(false);

  auto answered = WaitForAnswerOnMenu();
  auto data = New<api::ParsedDataAggregator>();
  data->Add<api::ActionPointsParser>(false).Add<api::ResourcesParser>(false);
  auto folder = _ctx.GameIdPairs->GameIdToFolderName(card.BusinessId);
  // Two marks are kept: `way` tells of a newer launch or GiveUp, `step` of a move between menus.
  // Steps are counted, so leaving a menu and returning to the same one is noticed too.
  auto start = [=, this, keys = banks->second, way = ++_way, step = StateMachine::StepsTaken()] {
    // This comes before the checks, so that the wait on the menu ends for an abandoned launch as
    // well.
    answered.Complete();
    // Who has thought better of it doesn't get there, nor pay for it.
    if (way != _way || step != StateMachine::StepsTaken()) return;
    auto energy = data->DataOf<api::ActionPointsParser>();
    if (!energy) return Log::Error("Can't load mini game because actionPoints or boosts is null!");
    constexpr int NoEnd = 99999;
    // Missing coins count as 0, while missing energy stops the launch above.
    auto resources = data->DataOf<api::ResourcesParser>();
    The<minigames::frame::MiniGameInitializer>().InitializeGame({
        .StartLevel = card.CurrentLevel - 1,
        .LevelsToComplete = NoEnd,
        .ResourcesCount = resources ? resources->ResourcesAmount : 0,
        .IsEnergyInfinite = energy->IsInfinite,
        .InfiniteInSecSinceStartup = energy->InfiniteInSecSinceStartup,
        .NextPointRestoredInSecSinceStartup = energy->NextPointRestoredInSecSinceStartup,
        .StartActionPoints = card.StartActionPoints,
    });
    PlayTransition(folder, keys);
  };
  data->Aggregate(OnBehalfOf(this, start), [answered] { TellOfNoAnswer(answered); });
}

void LoadGameWrapper::PlayTransition(std::string folder, std::vector<std::string> soundBanks) {
  // Lowered here and raised again when the loading screen has gone, so what waits for it doesn't
  // begin behind that screen.
  The<minigames::frame::MiniGameTovnikMediator>().MiniGameLoadingFinished->Set(false);
  TryInvoke(_ctx.ReleaseScene);
  TryInvoke(_ctx.EnterMiniGame);
  TryInvoke(_ctx.ShowLoading, OnBehalfOf(this, [=, this, way = _way] {
              if (way == _way) FinishTransition(folder, soundBanks);
            }));
}

Task<> LoadGameWrapper::FinishTransition(std::string folder, std::vector<std::string> soundBanks) {
  int way = _way;
  auto& mediator = The<minigames::frame::MiniGameTovnikMediator>();
  mediator.SetupMiniGameContexts(_ctx.ExitMiniGame, true);
  // Set before the first wait, so it is in place when the game's scenes come.
  mediator.GameLoadedAction = OnBehalfOf(this, [this, way] {
    if (way != _way) return;
    TryInvoke(_ctx.HideLoading,
              [] { The<minigames::frame::MiniGameTovnikMediator>().MiniGameLoadingFinished->Set(true); });
  });
  bool isHeard = co_await LoadSounds(soundBanks);
  // The player or this object may have gone while the sounds were loading.
  if (IsDisposed() || way != _way) co_return;
  if (!isHeard) {
    co_await TryInvoke(_ctx.TellOfFailure);
    // Behind the loading screen nothing else would lead on.
    if (!IsDisposed() && way == _way) TryInvoke(_ctx.ExitMiniGame);
    co_return;
  }
  co_await The<SceneLoader>().Load("Loading");
  if (way != _way) co_return;
  co_await The<SceneLoader>().Load(fmt::format("Minigames/{}/Scenes/InitialScene", folder));
}

Task<bool> LoadGameWrapper::LoadSounds(std::vector<std::string> keys) {
  try {
    co_await TryInvoke(_ctx.LoadSoundBanks, keys);
  } catch (const OperationCancelled&) {
    throw;
  } catch (const std::exception& failure) {
    Log::Warning("LoadGameWrapper: back to the town, as the game has no sounds: {}", failure.what());
    co_return false;
  }
  co_return true;
}

}  // namespace legacy
