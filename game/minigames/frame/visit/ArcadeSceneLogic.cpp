/*
 * Takes the player from the town into an arcade game. LoadAsync runs Load and turns what it throws
 * into a result. Load fetches the game's config, starts the level through the Visit while the
 * sound banks load, and opens the scene only once the level has started. The scene's EntryPoint
 * then finds that Visit and makes the game.
 */
#include "game/minigames/frame/visit/ArcadeSceneLogic.h"

#include "engine/assets/AssetReference.h"
#include "engine/assets/SceneLoader.h"
#include "engine/scene/Register.h"
#include "engine/scene/World.h"
#include "engine/sound/Sounds.h"
#include "game/app/AppConfig.h"
#include "game/config/settings/SettingsPreferences.h"
#include "game/core/entity/AssetRefDisposable.h"
#include "game/minigames/frame/shell/GameShell.h"
#include "game/minigames/frame/visit/ArcadeGameConfig.h"
#include "game/minigames/frame/visit/EntryPoint.h"
#include "game/minigames/frame/visit/MiniGamesSceneLoad.h"
#include "game/minigames/frame/visit/Visit.h"

namespace minigames::frame {

RECORD(ArcadeGameConfig)

ArcadeSceneLogic::ArcadeSceneLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  _visit = AddTo(this, New<Visit>({std::string(_ctx.Game.Id), _ctx.GoHome, _ctx.Loader}));
}

// Who is signed out, or led elsewhere, while their win is being cheered has won. The game is still there, but in a
// program that is killed.
void ArcadeSceneLogic::OnDispose() {
  if (Runtime::Current().IsEnding()) return;
  if (auto shell = GameShell::Current()) shell->EndWonLevel();
}

Task<OperationResult> ArcadeSceneLogic::LoadAsync() {
  OperationResult result;
  try {
    result = co_await Load();
  } catch (...) {
    // A ThrowIfDisposed in Load ends up here too, so the error name tells an abandoned visit from
    // a real failure.
    result = OperationResult::Fail(IsDisposed() ? ErrorNames::ObjectWasDisposed : ErrorNames::Unknown,
                                   std::current_exception());
  }
  // GiveUp marks the visit as leaving before it exits, so the visit's own GoHome returns at once
  // and doesn't call the one from the context.
  if (!result.IsSuccess && !IsDisposed()) _visit->GiveUp();
  co_return result;
}

Task<OperationResult> ArcadeSceneLogic::Load() {
  // Before the first of them can be heard.
  The<Sounds>().SetMuted(!_ctx.SoundSettingsPrefs->Load());
  auto config = co_await LoadConfig();
  ThrowIfDisposed();
  // Not awaited yet, so that the level can be asked for meanwhile.
  auto sounds = AddTo(this, New<MiniGamesSceneLoad>(_ctx.Catalogs))->LoadMiniGameSoundBanks(config->SoundBanks);
  auto start = co_await _visit->Start(config->Level);
  ThrowIfDisposed();
  // Has to be set before the return below, as WayOut hands over the energy route only when it is
  // true.
  _lacksEnergy = start == LevelStart::NoEnergy;
  if (_lacksEnergy) co_return OperationResult();
  if (start != LevelStart::Started) throw Failure(fmt::format("The backend has not started {}", _ctx.Game.Id));
  co_await sounds;
  ThrowIfDisposed();

  co_await The<SceneLoader>().Load(_ctx.Game.Scene);
  ThrowIfDisposed();
  if (!The<World>().Find<EntryPoint>()) throw Failure(fmt::format("{} has no entry point", _ctx.Game.Scene));
  co_await _visit->GameBegun();
  std::string name(_ctx.Game.Id);
  name.front() = char(std::toupper(uint8_t(name.front())));
  Log::Info("<color=#0bda51>{} was loaded successfully</color>", name);
  co_return OperationResult::Success();
}

Task<Ref<ArcadeGameConfig>> ArcadeSceneLogic::LoadConfig() {
  // The table entry points to a member of AppConfig, and the string in that member is the key of
  // the asset.
  AssetReference<ArcadeGameConfig> reference((*_ctx.AppConfig).*_ctx.Game.Config);
  AddTo(this, New<AssetRefDisposable>())->Add(reference);
  return reference.Load();
}

void ArcadeSceneLogic::GiveUpLoading() { _visit->GiveUp(); }

Ref<app::ISceneContext> ArcadeSceneLogic::WayOut() const {
  return New<app::TovnikSceneContext>(_lacksEnergy ? _ctx.WithoutEnergy : nullptr);
}

}  // namespace minigames::frame
