/*
 * Loads the merge-two game with its sounds and quests, runs it, and sees that a visit ends in just
 * one way. The scene's factory gathers the services and hands them over in the context; LoadAsync
 * then goes through Load and turns its exceptions into a result. Network errors come in by
 * HandleNetworkError, which only remembers them until the game is open. After that, an error, a
 * restart and a quit compete, and the flags _isBrokenOff and _isExitRequested let the first of
 * them win.
 */
#include "game/town/minigames/merge/Merge2SceneLogic.h"

#include "engine/assets/AssetReference.h"
#include "engine/assets/SceneLoader.h"
#include "engine/scene/Register.h"
#include "engine/scene/World.h"
#include "engine/sound/Sounds.h"
#include "engine/tasks/Combine.h"
#include "game/app/AppConfig.h"
#include "game/app/scenes/SceneFactory.h"
#include "game/app/scenes/SceneLogics.h"
#include "game/config/features/FeatureNames.h"
#include "game/config/features/IFeatures.h"
#include "game/config/settings/SettingsPreferences.h"
#include "game/content/catalogs/CatalogNames.h"
#include "game/content/catalogs/ICatalogCollection.h"
#include "game/core/entity/AssetRefDisposable.h"
#include "game/minigames/frame/levels/MinigameNames.h"
#include "game/minigames/frame/visit/MiniGamesSceneLoad.h"
#include "game/minigames/merge/analytics/MergeAnalyticsSender.h"
#include "game/minigames/merge/network/Changesets.h"
#include "game/minigames/merge/network/NetworkClientEntity.h"
#include "game/minigames/merge/root/EntryPoint.h"
#include "game/minigames/merge/root/RootEntity.h"
#include "game/town/minigames/merge/Merge2Config.h"
#include "game/town/minigames/merge/Merge2SceneContext.h"
#include "game/town/minigames/merge/PredictableQuests.h"
#include "game/town/missions/records/MissionsRequests.h"

namespace town::minigames {

RECORD(Merge2Config)

namespace {

// What the player waits for at most, for the last answer of the backend.
constexpr float Patience = 15;

}  // namespace

SCENE_LOGIC(app::SceneNames::Merge2, [](app::SceneFactory& factory, const app::ISceneContext& context) {
  using Context = Merge2SceneContext;
  auto& app = factory.Services();
  auto& visit = dynamic_cast<const Context&>(context);
  // Copied, since the callbacks below outlive the context that this was called with.
  auto ui = visit.ReturnToTovnikUiState;
  auto goHome = [&factory, ui] {
    // When missions are waiting to be shown, no UI state is passed on, so that the player isn't
    // sent back to the old screen.
    factory.LeaveGame(::minigames::frame::MinigameNames::Merge, factory.HasMissionsToShow() ? nullptr : ui);
  };
  // The game's own part of the backend may be down for long while the town's is not.
  Ref<app::ISceneContext> home = New<app::TovnikSceneContext>(ui);
  // The flag makes the next failure lead home: the first visit has this as its way out, and the
  // second has the town. Restart makes its context without the flag, so a game that did open gets
  // both tries again.
  Ref<app::ISceneContext> again = New<Context>(ui, true);
  auto isOn = [&](std::string_view name) { return app.Features->GetFeature(name)->Value(); };
  return New<Merge2SceneLogic>({
      .AppConfig = app.AppConfig,
      .NetworkClientConfig = app.NetworkClientConfig,
      .NetworkClient = app.NetworkClient,
      .Catalogs = app.Catalogs,
      .Loader = app.Loader,
      .Quit = OnBehalfOf(&factory, goHome),
      .Restart = OnBehalfOf(&factory, [&factory, ui] { factory.Services().ReloadScene(New<Context>(ui)); }),
      .WayOut = visit.IsSecondTry ? home : again,
      .Analytics = New<merge::MergeAnalyticsSender>(app.TallyxAnalytics),
      // The present town's host plays all of them alike.
      .PlayHaptic = [haptics = factory.Haptics()](merge::HapticType) { haptics->Play(host::NativeHapticType::LIGHT); },
      .ShowMissionDetails = OnBehalfOf(&factory, [&factory](int64_t id) { factory.ShowMissionDetails(id); }),
      .ShowErrorScreen = app.ShowErrorScreen,
      .ApplicationFocused = app.ApplicationFocused,
      .ToggleNetworkSyncTime2 = isOn(config::FeatureNames::MergeSyncTime2),
      .ToggleOrdersEmulationEnabled = isOn(config::FeatureNames::MergeOrdersEmulation),
      .SoundSettingsPrefs = app.SoundSettingsPrefs,
  });
})

Merge2SceneLogic::Merge2SceneLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  // The game is given the property and not the stream, so it can read the present focus at any
  // time. It starts as true.
  AddTo(this, _ctx.ApplicationFocused.Subscribe(
                  [this](app::AppFocusChangedEvent focus) { _applicationFocus->Set(focus.IsFocused); }));
}

// Stands here because the header only declares some of the types that the members refer to.
Merge2SceneLogic::~Merge2SceneLogic() = default;

Task<OperationResult> Merge2SceneLogic::LoadAsync() {
  OperationResult result;
  try {
    co_await Load();
    // Network errors during the start don't throw by themselves, so they are checked once
    // everything has loaded, and before _isOpen changes how later ones are handled.
    if (_isIncomplete) throw Failure("A part of the game could not be had");
    _isOpen = true;
    Log::Info("<color=#0bda51>Merge was loaded successfully</color>");
    co_return OperationResult::Success();
  } catch (...) {
    // It is renewed on the way, and no fault that the player need hear of.
    if (_isTokenExpired) co_return OperationResult();
    // A visit that was disposed while it loaded gets its own error name, and no error screen
    // below.
    result = OperationResult::Fail(IsDisposed() ? ErrorNames::ObjectWasDisposed : ErrorNames::Unknown,
                                   std::current_exception());
  }
  // Whoever loads scenes waits for the button of this screen, and then tries again.
  if (!IsDisposed()) ShowErrorScreen();
  co_return result;
}

Task<> Merge2SceneLogic::Load() {
  // Before the first of them can be heard.
  The<Sounds>().SetMuted(!_ctx.SoundSettingsPrefs->Load());
  // Has to be first, as both the sound banks and the quests depend on it.
  auto config = co_await LoadConfig();
  // The player may leave during any wait, so the check is repeated after each one, before members
  // are used again. Its exception ends in LoadAsync.
  ThrowIfDisposed();
  auto loader = AddTo(this, New<::minigames::frame::MiniGamesSceneLoad>(_ctx.Catalogs));
  auto sounds = loader->LoadMiniGameSoundBanks(config->SoundBanksKeys);
  // Sounds and quests are under way while the scene loads. The quests aren't awaited here: the
  // game gets the unfinished task.
  auto quests = LoadQuests(config);
  co_await The<SceneLoader>().Load(app::SceneNames::Merge2);
  ThrowIfDisposed();
  // Needs the loaded scene, since MakeGame looks up the entry point in it.
  _root = MakeGame(std::move(quests));
  co_await _root->Start();
  ThrowIfDisposed();
  // Set only after the start has ended, for those who reach the rules by way of the scene.
  The<World>().Find<merge::EntryPoint>()->Rules = _root->Rules();
  co_await sounds;
  ThrowIfDisposed();
}

Task<Ref<Merge2Config>> Merge2SceneLogic::LoadConfig() {
  AssetReference<Merge2Config> reference(_ctx.AppConfig->Merge2Config);
  // Ties the asset to this logic before the load begins, so the config isn't let go while the game
  // is in use.
  AddTo(this, New<AssetRefDisposable>())->Add(reference);
  return reference.Load();
}

// The config is taken by value, so the coroutine holds it through its waits. After the last one
// only locals are used, and so no further check for disposal is needed.
Task<std::vector<merge::QuestData>> Merge2SceneLogic::LoadQuests(Ref<Merge2Config> config) {
  if (!_ctx.ShowMissionDetails) co_return {};
  // What was done in the last visit counts in the answer.
  co_await The<merge::Changesets>().WhenTold();
  ThrowIfDisposed();
  auto log = co_await town::missions::MissionsRequest(_ctx.NetworkClient).PostAsync();
  // Makes the task fail, rather than pass for a town without missions.
  if (!log) throw Failure("MissionsRequest result is null");
  co_return PredictableQuestsOf(*log, *config->RewardsConfig, config->RewardTypesPriority);
}

Ref<merge::RootEntity> Merge2SceneLogic::MakeGame(Task<std::vector<merge::QuestData>> quests) {
  auto entry = The<World>().Find<merge::EntryPoint>();
  if (!entry) throw Failure("The merge-two game has no entry point");
  return AddTo(this, New<merge::RootEntity>({
                         .ConfigPack = entry->Config,
                         .SceneConfig = entry->Stage,
                         .NetworkClientConfig = merge::MergeBackendOf(_ctx.NetworkClientConfig),
                         .ResourcesCatalogs = ResourcesCatalogs(),
                         .Analytics = _ctx.Analytics,
                         .ApplicationFocus = _applicationFocus,
                         .PlayHaptic = _ctx.PlayHaptic,
                         .OnError = OnBehalfOf(this, [this](const auto& error) { HandleNetworkError(error); }),
                         .OnRestart = OnBehalfOf(this, [this] { Restart(); }),
                         .QuitRequest = OnBehalfOf(this, [this] { HandleQuit(); }),
                         .PredictableQuests = std::move(quests),
                         .RequireCollectReward = _ctx.ShowMissionDetails,
                         .ToggleNetworkSyncTime2 = _ctx.ToggleNetworkSyncTime2,
                         .ToggleOrdersEmulationEnabled = _ctx.ToggleOrdersEmulationEnabled,
                     }));
}

std::vector<std::string> Merge2SceneLogic::ResourcesCatalogs() const {
  std::vector<std::string> urls;
  for (auto name : {content::CatalogNames::Merge2, content::CatalogNames::Tovnik2Citizens}) {
    urls.push_back(_ctx.Catalogs->GetCatalogUrl(name));
  }
  return urls;
}

// Before the game is open, an error is only noted, and LoadAsync fails at its end. Once it is
// open, an expired token restarts the game without a word, and anything else brings up the error
// screen.
void Merge2SceneLogic::HandleNetworkError(const network::ClientErrorData& error) {
  // Adds to the flag, so that a later error of another kind can't clear it.
  _isTokenExpired |= error.IsTokenExpired();
  if (!_isOpen) {
    _isIncomplete = true;
  } else if (error.IsTokenExpired()) {
    Restart();
  } else {
    ShowErrorScreen();
  }
}

void Merge2SceneLogic::Restart() {
  // The exchange sets the flag and gives its old value: the first call gets false and goes on, the
  // second gets true and returns. A requested exit is checked first and leaves the flag alone.
  if (_isExitRequested || std::exchange(_isBrokenOff, true)) return;
  _ctx.Loader->ShowLoader();
  TryInvoke(_ctx.Restart);
}

Task<> Merge2SceneLogic::ShowErrorScreen() {
  // On the way to the town, that one finds out by itself.
  if (_isExitRequested || std::exchange(_isBrokenOff, true)) co_return;
  co_await _ctx.ShowErrorScreen({app::AnalyticsCode::MERGE2_ERROR, "Show error screen", "Merge2"});
  // Calls the context's callback directly, as Restart() would return at once with _isBrokenOff
  // set. If the game never opened, the one who loads scenes takes the way out, and a restart here
  // would compete with it.
  if (!IsDisposed() && _isOpen) TryInvoke(_ctx.Restart);
}

// The town shows the player's coins and missions, so the backend must know of all that was done here.
Task<> Merge2SceneLogic::HandleQuit() {
  // The exchange comes last, so a quit that is refused for another reason doesn't mark the exit as
  // requested and block a later error screen or restart.
  if (!_isOpen || _isBrokenOff || std::exchange(_isExitRequested, true)) co_return;
  _ctx.Loader->ShowLoader();
  try {
    // A failure here is logged but doesn't keep the player: they leave after 15 seconds of waiting
    // at most. Errors that arrive meanwhile are ignored, since the exit is already requested.
    co_await WithTimeout(_root->RequestQuit(), Patience);
  } catch (const Failure&) {
    if (!IsDisposed()) Log::Exception();
  }
  if (!IsDisposed()) TryInvoke(_ctx.Quit);
}

}  // namespace town::minigames
