/*
 * Takes one attempt at a level from the backend's start to a board that can be played. `Start`
 * loads the first scene, has the backend start the level, leaves a contract with `BoardHost`, and
 * loads the board's scene, whose answer comes through `_gameLoaded` or `_gameFailed`. The contract
 * and the `Match3Entity` are given the same commands for the end screen and the close button,
 * which links the board with the town's side. Disposal empties the host again.
 */
#include "game/minigames/match3/town/BoardRun.h"

#include <boost/uuid/random_generator.hpp>
#include <boost/uuid/uuid_io.hpp>

#include "engine/assets/SceneLoader.h"
#include "engine/scene/World.h"
#include "game/app/scenes/SceneNames.h"
#include "game/minigames/match3/analytics/Match3Analytics.h"
#include "game/minigames/match3/data/SaveSystem.h"
#include "game/minigames/match3/root/BoardHost.h"
#include "game/minigames/match3/root/EntryPoint.h"
#include "game/minigames/match3/town/Match3Entity.h"

namespace match3 {

namespace {

// The two enumerations name the same boosters in opposite orders.
template <class To, class From>
To AsOtherBooster(From type) {
  // Turns 0, 1, 2 into 2, 1, 0. Doing it twice gives the first value back, so one function serves
  // both directions; a fourth booster would need another constant, as 3 would become -1.
  return To(2 - int(type));
}

}  // namespace

Task<> BoardRun::Start() {
  co_await The<SceneLoader>().Load(app::SceneNames::Match3);
  // The run may be disposed of during a wait. Without this check it would go on to start, and pay
  // for, a level that nobody plays.
  ThrowIfDisposed();
  auto items = co_await _game.Backend->StartNewLevel();
  ThrowIfDisposed();
  if (!items) throw Failure("The backend has not started the level");

  // Read after the start, because starting can replace the status: a random level's number, cost
  // and config come with the draw.
  auto& status = _game.Backend->LevelStatus();
  auto sessionId = to_string(boost::uuids::random_generator()());
  _level = {.Number = status.CurrentLevel, .EnergyCost = status.ActionPoints, .SessionId = sessionId};
  The<SaveSystem>().Progress().StartLevel(_level.Number);
  // Comes before the board's scene is loaded, so that the board finds its contract when it begins.
  The<BoardHost>().Set(MakeContract(*items));

  // Listens before loading, as the board may answer while its scene still loads. The source keeps
  // the answer until it is awaited below.
  CompletionSource<bool> isLoaded;
  AddTo(this, _gameLoaded->Subscribe([isLoaded] { isLoaded.Complete(true); }));
  AddTo(this, _gameFailed->Subscribe([isLoaded] { isLoaded.Complete(false); }));
  co_await The<SceneLoader>().Load(BoardScene);
  ThrowIfDisposed();
  AddEntity();
  if (!co_await isLoaded.GetTask()) throw Failure(fmt::format("Level {} can't be played", _level.Number));
}

void BoardRun::OnDispose() { The<BoardHost>().Set({}); }

BoardContract BoardRun::MakeContract(const data::Match3ItemCounts& items) {
  auto backend = _game.Backend;
  BoosterCounts boosters;
  for (auto [type, count] : items) boosters[AsOtherBooster<Match3BoosterType>(type)] = count;
  // Counts come in with the backend's item types and spending goes out with them, so the type is
  // converted once each way.
  auto spend = [backend](Match3BoosterType type) { backend->SpendBooster(AsOtherBooster<data::Match3ItemType>(type)); };
  return {
      .LevelNumber = _level.Number,
      .TestLevels = false,
      .AvailableSteps = backend->LevelStatus().Config.Moves,
      .IsHardLevel = [backend] { return backend->IsHardLevel(); },
      .IsRandomLevel = [backend] { return backend->IsRandomLevel(); },
      .Boosters = boosters,
      .SpendBooster = OnBehalfOf(this, spend),
      .AssetLoader = _game.AssetLoader,
      .Analytics = New<Match3Analytics>({_game.Analytics, _game.TallyxAnalytics, _level, _closeButtonClicked}),
      .PlayHaptic = _game.PlayHaptic,
      .GameLoaded = _gameLoaded,
      .GameFailed = _gameFailed,
      .ShowEndScreen = _showEndScreen,
      .Exit = _game.Quit,
  };
}

// Needs the board's scene to be loaded, as it looks up the `EntryPoint` there and takes the
// channels from it.
void BoardRun::AddEntity() {
  auto root = The<World>().Find<EntryPoint>();
  auto entity = AddTo(this, New<Match3Entity>({
                                .Game = _game,
                                .Level = _level,
                                .Board = root->Channels(),
                                .ShowEndScreen = _showEndScreen,
                                .CloseButtonClicked = _closeButtonClicked,
                                .IncreaseLevel = OnBehalfOf(root.Get(), [root = root.Get()] { root->IncreaseLevel(); }),
                            }));
  entity->Init();
}

}  // namespace match3
