/*
 * Starts minigames from the town and brings the player back. `StartGame` picks one of three routes
 * by the card's id: merge and arcade games are built here and kept in `_game`, while match-3 goes
 * through the longer-lived `_match3` wrapper. The routes report their end through `ReturnToTown`,
 * which lets the seasonal games quit before it calls `ExitMiniGame`. `Release` drops whatever is
 * running; coroutines that are waiting at that moment notice by a changed `_way` or `_game` and
 * stop.
 */
#include "game/legacy/root/MiniGameLauncher.h"

#include "engine/assets/Assets.h"
#include "engine/assets/SceneLoader.h"
#include "game/api/minigames/GameCardData.h"
#include "game/api/player/GlintraPointsParser.h"
#include "game/app/AppConfig.h"
#include "game/config/settings/SettingsPreferences.h"
#include "game/content/catalogs/CatalogCollection.h"
#include "game/legacy/account/DeviceSettings.h"
#include "game/legacy/config/start/StartErrors.h"
#include "game/legacy/games/LoadGameWrapper.h"
#include "game/legacy/games/SeasonalGames.h"
#include "game/legacy/global/loading/CloudsLoader.h"
#include "game/legacy/maps/SceneConstants.h"
#include "game/legacy/merge/Merge2MiniGameEntity.h"
#include "game/legacy/root/GameActions.h"
#include "game/minigames/frame/levels/MinigameNames.h"
#include "game/minigames/frame/visit/ArcadeSceneLogic.h"
#include "game/minigames/frame/visit/SoundBanksLoader.h"
#include "game/minigames/frame/visit/TownPhotograph.h"
#include "game/minigames/match3earlier/GlobalCtx.h"

namespace legacy {

using minigames::frame::ArcadeSceneLogic;
namespace Names = minigames::frame::MinigameNames;

MiniGameLauncher::MiniGameLauncher(Ctx ctx) : _ctx(std::move(ctx)) {
  // Made before the wrapper below, whose callback loads its banks through this.
  _sounds = AddTo(this, New<minigames::frame::SoundBanksLoader>(_ctx.AssetLoader));
  RenewErrors();
  auto pairs = New<GameIdPairs>();
  pairs->Pairs = {{std::string(Names::Match), "QMatch3"}};
  _match3 = AddTo(this, New<LoadGameWrapper>({
                            .GameIdPairs = pairs,
                            .SoundBanks = {{std::string(Names::Match), {"fmodbanks/match3"}}},
                            .LoadSoundBanks = [this](auto keys) { return _sounds->Load(std::move(keys)); },
                            .ReleaseScene = [] { The<GameActions>().ReleaseScene(); },
                            .EnterMiniGame = _ctx.EnterMiniGame,
                            .ExitMiniGame = [this] { ReturnToTown(); },
                            .TellOfFailure = [this] { return _errors->AskToTryAgain(); },
                            .ShowLoading = [](auto shown) -> Task<> {
                              co_await GlobalUI::Loading()->Show();
                              TryInvoke(shown);
                            },
                            .HideLoading = [](auto hidden) -> Task<> {
                              co_await GlobalUI::Loading()->Hide();
                              TryInvoke(hidden);
                            },
                        }));
  _seasonalGames = AddTo(this, New<SeasonalGames>({.Seasons = _ctx.SeasonalEvents, .StartGame = [this](auto& id) {
                                                     // Asked before the start, since starting leaves the
                                                     // town and a later answer could differ. The result
                                                     // tells whether a start was tried, not whether the
                                                     // game has loaded.
                                                     bool isInTown = _ctx.IsInTown();
                                                     if (isInTown) StartGame({.BusinessId = id});
                                                     return isInTown;
                                                   }}));
  AddTo(this, _ctx.StartMergeGame->Subscribe([this] { PlayMergeGame(); }));
}

// An id that is neither merge nor match is taken for an arcade game.
void MiniGameLauncher::StartGame(const api::GameCardData& card) {
  if (!_ctx.IsInTown()) return;
  if (card.BusinessId == Names::Merge) return PlayMergeGame();
  if (card.BusinessId != Names::Match) {
    PlayArcadeGame(card.BusinessId);
    return;
  }
  auto& match3 = The<minigames::match3earlier::GlobalCtx>();
  // Set before the load begins, so that the game finds the player's current state and a way to
  // tell of failures.
  match3.HasNorvaneGlintra->Set(The<api::ApiData>().Get<api::GlintraPointsParser>()->HasGlintra());
  match3.TellOfFailure = [this] { return _errors->AskToTryAgain(); };
  _match3->LoadGame(card);
}

// The callbacks reach `_errors` through `this` when they are called, so after a renewal they use
// the new one without being built again.
void MiniGameLauncher::RenewErrors() {
  if (_errors) _errors->Dispose();
  _errors = AddTo(
      this, New<StartErrors>({.NativeErrorScreen = _ctx.NativeErrorScreen, .UseNative = _ctx.UseNativeErrorScreen}));
}

void MiniGameLauncher::Release() {
  // Makes waiting coroutines give up: one that noted 3 finds 4 and neither builds its game nor
  // leads the player out.
  ++_way;
  // Or a game's failure that waits for its button would take the next tap on an error of the town.
  RenewErrors();
  _match3->GiveUp();
  // Emptied before the game is disposed, so that a `PlayArcadeGame` still waiting for it sees that
  // `_game` is no longer its own.
  if (auto game = std::exchange(_game, nullptr)) game->Dispose();
  _seasonalGames->Forget();
  _sounds->Unload();
}

void MiniGameLauncher::LeaveTown() {
  // It may have been tapped before, and be about to start.
  _match3->GiveUp();
  The<GameActions>().ReleaseScene();
  TryInvoke(_ctx.EnterMiniGame);
}

Task<> MiniGameLauncher::ReturnToTown() {
  // If the town is released while the seasonal games quit, the player is already on another way,
  // and a late `ExitMiniGame` would disturb that.
  int way = _way;
  co_await _seasonalGames->Quit();
  if (!IsDisposed() && way == _way) TryInvoke(_ctx.ExitMiniGame);
}

void MiniGameLauncher::PlayMergeGame() {
  // Checked here as well, because the merge command comes straight to this method and not through
  // `StartGame`.
  if (!_ctx.IsInTown()) return;
  LeaveTown();
  _game = AddTo(this, New<Merge2MiniGameEntity>({
                          .TallyxAnalytics = _ctx.TallyxAnalytics,
                          .GetFeatureToggle = _ctx.GetFeatureEnabled,
                          .NativeErrorScreen = _ctx.NativeErrorScreen,
                          .UseNativeErrorScreen = _ctx.UseNativeErrorScreen,
                          .QuitGame = [this] { ReturnToTown(); },
                      }));
}

// The id is taken by value: the coroutine goes on after its caller has returned, when the card may
// be gone.
Task<> MiniGameLauncher::PlayArcadeGame(std::string id) {
  // It is played high above the town.
  if (id == Names::Stack) The<minigames::frame::TownPhotograph>().Take();
  // After the photograph, because this releases the scene that it shows.
  LeaveTown();
  int way = _way;
  co_await GlobalUI::Loading()->Show();
  co_await The<SceneLoader>().Load(SceneConstants::LoadingSceneName);
  // Two waits have passed, and no game is in `_game` yet that `Release` could have dropped, so
  // only the number can tell that this start is outdated.
  if (IsDisposed() || way != _way) co_return;

  auto game = AddTo(this, New<ArcadeSceneLogic>({
                              .Game = minigames::frame::ArcadeGame::Find(id),
                              .AppConfig = The<Assets>().Load<app::AppConfig>("config/AppConfig"),
                              .Catalogs = New<content::AssetsCatalogCollection>(
                                  The<Assets>().Load<content::CatalogsConfig>("config/CatalogsConfig")),
                              .SoundSettingsPrefs = New<config::SettingsPreferences>(SoundStatePref, true),
                              .Loader = New<CloudsLoader>(),
                              .GoHome = [this] { ReturnToTown(); },
                          }));
  // Stored before loading, so that `Release` can end a game that is still on its way. From here
  // on, comparing with `_game` takes the place of `_way`.
  _game = game;
  auto result = co_await game->LoadAsync();
  // The town may have been loaded anew meanwhile.
  if (IsDisposed() || game != _game) co_return;
  if (result.IsSuccess) co_return void(GlobalUI::Loading()->Hide());
  // Energy that is missing is seen in the list of games.
  if (!game->LacksEnergy()) co_await _errors->AskToTryAgain();
  // The button after a failure leads back to the town and doesn't start the game again. The player
  // may have waited long before it, so the game is compared once more.
  if (!IsDisposed() && game == _game) ReturnToTown();
}

}  // namespace legacy
