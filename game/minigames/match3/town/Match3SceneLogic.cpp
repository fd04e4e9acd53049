/*
 * Registers the match-three scene and runs a visit to it. LoadAsync sets the sound, loads the
 * configs and the sound banks, and starts the first run of the board. When a level is over,
 * GameEnded covers the change with the loader and replaces the run by a new one; if that fails, it
 * goes the way of HandleQuit, which hands the player back. Two flags guard these paths:
 * _isBetweenLevels lets one change happen at a time, and _isExitRequested makes leaving final.
 */
#include "game/minigames/match3/town/Match3SceneLogic.h"

#include "engine/assets/AssetReference.h"
#include "engine/scene/Register.h"
#include "engine/sound/Sounds.h"
#include "engine/tasks/IgnoreFailure.h"
#include "game/app/AppConfig.h"
#include "game/app/scenes/SceneFactory.h"
#include "game/app/scenes/SceneLogics.h"
#include "game/config/settings/SettingsPreferences.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/core/entity/AssetRefDisposable.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/frame/levels/MinigameNames.h"
#include "game/minigames/frame/visit/MiniGamesSceneLoad.h"
#include "game/minigames/match3/ending/EndScreenConfig.h"
#include "game/minigames/match3/town/BoardRun.h"
#include "game/minigames/match3/town/Match3Config.h"

namespace match3 {

RECORD(Match3Config)

SCENE_LOGIC(app::SceneNames::Match3, [](app::SceneFactory& factory, const app::ISceneContext& context) {
  auto& app = factory.Services();
  // A cast of a reference, so a context of another type throws instead of giving null.
  auto& scene = dynamic_cast<const Match3SceneContext&>(context);
  Match3SceneLogic::Ctx ctx{
      .AppConfig = app.AppConfig,
      .Catalogs = app.Catalogs,
      .NetworkClient = app.NetworkClient,
      .Quit = OnBehalfOf(&factory,
                         [&factory, ui = scene.ReturnToTovnikUiState] {
                           factory.LeaveGame(minigames::frame::MinigameNames::Match, ui);
                         }),
      .Loader = app.Loader,
      .Analytics = app.Analytics,
      .TallyxAnalytics = app.TallyxAnalytics,
      .SoundSettingsPrefs = app.SoundSettingsPrefs,
      .PlayHaptic = [haptics = factory.Haptics()](auto type) { haptics->Play(type); },
  };
  return New<Match3SceneLogic>(std::move(ctx), scene);
})

Match3SceneLogic::Match3SceneLogic(Ctx ctx, const Match3SceneContext& scene) : _ctx(std::move(ctx)) {
  // What each run of the board gets. Its callbacks lead back here, and the backend lives as long
  // as the visit, so it carries its status from level to level.
  _game = {
      .Backend = AddTo(this, New<Match3BackendLogic>({_ctx.NetworkClient, scene.LevelsCount, scene.LevelStatus})),
      .AssetLoader = AddTo(this, New<content::KeyedAssetLoader>()),
      .Analytics = _ctx.Analytics,
      .TallyxAnalytics = _ctx.TallyxAnalytics,
      .PlayHaptic = OnBehalfOf(this, [this](HapticType type) { PlayHaptic(type); }),
      .GameEnded = OnBehalfOf(this, [this] { GameEnded(); }),
      .Quit = OnBehalfOf(this, [this] { HandleQuit(); }),
  };
}

// Defined here because the header only declares BoardRun, and its full type is known in this file.
Match3SceneLogic::~Match3SceneLogic() = default;

Task<OperationResult> Match3SceneLogic::LoadAsync() {
  try {
    // The setting tells whether sound is on, so it is turned round for muting.
    The<Sounds>().SetMuted(!_ctx.SoundSettingsPrefs->Load());
    co_await LoadContent();
    co_await StartRun();
  } catch (...) {
    // Leaving while it loads also ends up here, through ThrowIfDisposed, and is told apart from a
    // real failure by the error's name.
    co_return OperationResult::Fail(IsDisposed() ? ErrorNames::ObjectWasDisposed : ErrorNames::Unknown,
                                    std::current_exception());
  }
  co_return OperationResult::Success();
}

Task<> Match3SceneLogic::LoadContent() {
  AssetReference<Match3Config> config(_ctx.AppConfig->Match3Config);
  AssetReference<EndScreenConfig> endScreens(_ctx.AppConfig->Match3EndScreenConfig);
  auto references = AddTo(this, New<AssetRefDisposable>());
  references->Add(config);
  references->Add(endScreens);

  auto loaded = co_await config.Load();
  // Each wait may outlast the visit, so each is followed by this check before anything is stored
  // or added.
  ThrowIfDisposed();
  _game.EndScreenConfig = co_await endScreens.Load();
  ThrowIfDisposed();
  co_await AddTo(this, New<minigames::frame::MiniGamesSceneLoad>(_ctx.Catalogs))
      ->LoadMiniGameSoundBanks(loaded->SoundBanksKeys);
  ThrowIfDisposed();
}

Task<> Match3SceneLogic::StartRun() {
  // The old run goes first, so that two boards are never held at once.
  EndRun();
  _run = AddTo(this, New<BoardRun>(_game));
  return _run->Start();
}

void Match3SceneLogic::EndRun() {
  // The member is emptied before the disposal, so a call that comes back here during it finds
  // nothing to dispose.
  if (auto run = std::exchange(_run, nullptr)) run->Dispose();
}

// Where the next level can't be had, the town is the only place to go. A backend that has failed is told of elsewhere.
Task<> Match3SceneLogic::GameEnded() {
  // The exchange both tests and sets the flag: a second press during the change returns here and
  // starts no second run.
  if (_isExitRequested || std::exchange(_isBetweenLevels, true)) co_return;
  try {
    // A host that is busy needn't keep the player from playing on.
    co_await IgnoreFailure(_ctx.Loader->ShowLoader());
    // The player may have left while the loader came up, and a new level would then start for
    // nobody.
    if (IsDisposed() || _isExitRequested) co_return;
    co_await StartRun();
  } catch (...) {
    // A failure after leaving is only the end of the old work, so it is neither logged nor
    // answered by a second exit.
    if (IsDisposed() || _isExitRequested) co_return;
    Log::Exception();
    co_return HandleQuit();
  }
  // Reached only when the new level has started. After a failure the flag stays set, and no
  // further level can begin.
  _isBetweenLevels = false;
  _ctx.Loader->HideLoader();
}

// The town asks the backend before it shows the loader, and until then nothing would answer a tap.
void Match3SceneLogic::HandleQuit() {
  // Set for good, so that the town is called back once however often the player presses.
  if (std::exchange(_isExitRequested, true)) return;
  _ctx.Loader->ShowLoader();
  TryInvoke(_ctx.Quit);
  EndRun();
}

void Match3SceneLogic::PlayHaptic(HapticType type) const {
  using enum host::NativeHapticType;
  // Indexed by the board's own haptic type, so the order must follow that enum: 0 gives LIGHT and
  // 4 SELECTION. A value of 5 or more makes at() throw.
  constexpr std::array ByBoardType{LIGHT, MEDIUM, HEAVY, SOFT, SELECTION};
  TryInvoke(_ctx.PlayHaptic, ByBoardType.at(size_t(type)));
}

}  // namespace match3
