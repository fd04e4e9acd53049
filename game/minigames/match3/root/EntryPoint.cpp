/*
 * Starts a level from what the host's contract and the scene's own fields say, runs it each frame
 * and reports its end. `Start` picks the config, builds the level, then the screens and the
 * tutorial, and waits briefly for sounds before it tells the host. The channels may be made
 * earlier, on request, and are shared by all these parts. `End` and `Close` are the two ways out:
 * one announces the verdict, the other leaves through the host's `Exit`.
 */
#include "game/minigames/match3/root/EntryPoint.h"

#include "engine/base/Log.h"
#include "engine/random/Random.h"
#include "engine/scene/Register.h"
#include "engine/tasks/Combine.h"
#include "engine/tasks/IgnoreFailure.h"
#include "game/core/debug/DebugPanelWrapper.h"
#include "game/core/ext/ButtonExtensions.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/match3/debug/EcsWorldDebugFeature.h"
#include "game/minigames/match3/debug/InputRecordLogic.h"
#include "game/minigames/match3/debug/RandomSeedOverrideOptions.h"
#include "game/minigames/match3/root/BoardHost.h"
#include "game/minigames/match3/screens/BackgroundUI.h"
#include "game/minigames/match3/screens/LevelNumberUI.h"
#include "game/minigames/match3/screens/UIFeature.h"
#include "game/minigames/match3/screens/VerdictView.h"
#include "game/minigames/match3/stage/AudioFeature.h"
#include "game/minigames/match3/tutorial/TutorialFeature.h"
#include "game/minigames/match3/views/CameraSlideUpView.h"

namespace match3 {

COMPONENT(EntryPoint)

namespace {

// Looks the analytics up at each use, and does nothing when the host gave none.
void ReportBooster(const std::string& kind) {
  if (auto analytics = The<BoardHost>().Analytics) analytics->MiniGamesMatch3BoosterUsed(kind);
}

}  // namespace

void EntryPoint::Fields(engine::Fields& f) {
  f("LevelNumber", LevelNumber);
  f("TestLevels", TestLevels);
  f("FixedLevel", FixedLevel);
  f("ProdLevelsListConfig", ProdLevelsListConfig);
  f("TestLevelsListConfig", TestLevelsListConfig);
  f("Game", Game);
  f("View", View);
  f("Scene", Scene);
}

int EntryPoint::ChosenNumber() const { return The<BoardHost>().LevelNumber.value_or(LevelNumber); }

// A fixed level counts as a test level, which is also what the tutorial is told.
bool EntryPoint::IsTestLevel() const { return FixedLevel || The<BoardHost>().TestLevels.value_or(TestLevels); }

// Null when the list has no level of that number; `Start` then gives up, and `Channels` counts 0
// moves of its own.
Ref<LevelConfig> EntryPoint::ChosenLevel() const {
  if (FixedLevel) return FixedLevel;
  return (IsTestLevel() ? TestLevelsListConfig : ProdLevelsListConfig)->Find(ChosenNumber());
}

// A replay's seed is for this once.
int EntryPoint::ChooseSeed(const std::optional<AutoPlayData>& replay) const {
  // Zero means no seed. A replay with seed 0 gets a random one from 1 up, just as a plain start
  // without an override does, while a replay with 7 keeps 7.
  int seed = replay ? replay->Seed : RandomSeedOverrideOptions::NewSeed().value_or(0);
  return seed != 0 ? seed : The<Random>().Int(1, std::numeric_limits<int>::max());
}

// Made at the first call, whoever asks, and the same object from then on. The number of moves and
// the autoplay flag are read from the host at that moment, so the contract has to be set before.
const Ref<LevelChannels>& EntryPoint::Channels() {
  if (_channels) return _channels;
  _channels = AddTo(this, New<LevelChannels>());
  auto steps = The<BoardHost>().AvailableSteps;
  auto level = ChosenLevel();
  int ownSteps = level ? level->TaskConfig.MaximumNumberSteps : 0;
  Log::Info("MOVES: {} , {}", steps ? std::to_string(*steps) : "", ownSteps);
  // The host's number wins even when it is 0, as only an absent one falls back to the level's own.
  _channels->MovesAvailable->Set(steps.value_or(ownSteps));
  _channels->IsAutoPlay->Set(The<BoardHost>().IsAutoPlay);
  return _channels;
}

Task<> EntryPoint::StartOrGiveUp() {
  try {
    // There are two ways to fail: a return without a level, when its config is missing, and an
    // exception. Cancellation isn't logged, but ends in the same place as the others.
    co_await Start();
    if (_level) co_return;
  } catch (const OperationCancelled&) {
  } catch (...) {
    Log::Exception();
  }
  // If the component was destroyed meanwhile, nobody is told.
  if (auto failed = The<BoardHost>().GameFailed; failed && !IsDestroyed()) failed->Execute();
}

Task<> EntryPoint::Start() {
  auto& host = The<BoardHost>();
  AddTo(this, New<RandomSeedOverrideOptions>());
  int number = ChosenNumber();
  auto config = ChosenLevel();
  if (!config) co_return Log::Error("LevelConfig not available:{}", number);
  Log::Info("Loading level {} from file {} with dimensions {}:{}", std::max(number - 1, 0), config->Name,
            config->Width(), config->Height());

  // Without autoplay no replay is read. With it there may still be none, and the level starts with
  // an ordinary seed.
  auto replay = host.IsAutoPlay ? AutoPlayData::Read(number) : std::nullopt;
  auto audio = AddTo(this, New<AudioFeature>({.AssetLoader = host.AssetLoader, .MusicEmitter = Scene->MusicEmitter}));
  // As soon as this is set, `OnUpdate` runs the level, even while the sounds are still awaited
  // below.
  _level = AddTo(this, New<Level>({.Config = config,
                                   .Game = Game,
                                   .View = View,
                                   .Scene = Scene,
                                   .Channels = Channels(),
                                   .Audio = audio,
                                   .PlayHaptic = host.PlayHaptic,
                                   .End = [this](bool isWin) { End(isWin); },
                                   .Boosters = {host.Boosters, host.SpendBooster, ReportBooster},
                                   .Number = number,
                                   .Seed = ChooseSeed(replay)}));
  AddTo(this, New<EcsWorldDebugFeature>());
  AddTo(this, New<DebugPanelWrapper>())
      ->AddOption("Shake", [this] { _channels->StartShuffle->Execute(false); }, "Match3");
  // These three need `_channels`, which the call of `Channels()` above has filled. The tutorial
  // comes last, as it is handed the `_screens` made by `InitScreens`.
  ReportBoard();
  InitScreens(*config);
  StartTutorial();

  // A silent board is better than none, and is heard as soon as the sounds come.
  constexpr float Patience = 1;
  // Goes on at whichever comes first, the sounds or one second. A failure to load them counts as
  // their coming, so it can't fail the start.
  co_await WhenAny(IgnoreFailure(audio->InitTask()), Delay(Patience, TimeKind::Awake));
  // The level may have been disposed of during the wait; then there is nothing to replay on and no
  // news for the host.
  if (_level->IsDisposed()) co_return;
  if (replay) _level->Recorder()->Perform(*replay);
  if (host.GameLoaded) host.GameLoaded->Execute();
}

void EntryPoint::ReportBoard() {
  using enum Match3BoosterType;
  auto& host = The<BoardHost>();
  if (!host.Analytics) return;
  host.Analytics->GameStart();
  host.Analytics->MiniGamesGameBoardShowed();
  host.Analytics->MiniGamesMatch3BoardShowed(_channels->MovesAvailable->Value(), host.BoosterCount(Eraser),
                                             host.BoosterCount(Brush), host.BoosterCount(Hook));
}

void EntryPoint::InitScreens(const LevelConfig& level) {
  auto& host = The<BoardHost>();
  _screens = AddTo(this, New<UIFeature>({.ScreensParent = Scene->ScreensParent}));
  ButtonExtensions::AddHandler(Scene->CloseButton, OnBehalfOf(this, [this] { Close(); }));
  // The two flags go in as functions, not values, so the view can ask again when the number goes
  // up.
  if (auto& number = Scene->LevelNumberUIView) number->Init({ChosenNumber(), host.IsHardLevel, host.IsRandomLevel});
  if (auto& background = Scene->BackgroundUIView) background->Init(level.Gravity);
  if (auto& bubbles = Scene->BubblesView) bubbles->Init(level.Gravity);
}

void EntryPoint::StartTutorial() {
  using enum Match3BoosterType;
  auto& host = The<BoardHost>();
  AddTo(this, New<TutorialFeature>({.Channels = _channels,
                                    .Screens = _screens,
                                    .TutorialScreens = Game->UIConfig.TutorialScreen,
                                    .Waiting = Scene->Waiting,
                                    .IsTestLevels = IsTestLevel(),
                                    .CurrentLevel = ChosenNumber(),
                                    .Erasers = host.BoosterCount(Eraser),
                                    .Brushes = host.BoosterCount(Brush),
                                    .Hooks = host.BoosterCount(Hook),
                                    .FixedConfig = host.TutorialConfig}))
      ->Process();
}

void EntryPoint::OnUpdate() {
  // Frames pass before there is a level, and go on when there is none to play.
  if (_level) _level->Run();
}

Task<> EntryPoint::End(bool isWin) {
  // Goes through `Channels()` as the end may be called before the start. The flag is set ahead of
  // the first wait, so a second call returns here even while the screens are still hiding.
  if (Channels()->IsGameEnd->Value()) co_return;
  _channels->IsGameEnd->Set(true);
  if (Scene->CameraSlideUpView) Scene->CameraSlideUpView->SlideUp();
  if (Scene->VerdictView) Scene->VerdictView->Announce(isWin);
  if (_screens) co_await _screens->HideAllScreens();
  // The scene may be closed while the screens hide, and the host then gets no end screen.
  if (IsDestroyed()) co_return;
  Log::Info("ShowEndScreen {}", isWin ? "WIN" : "LOSE");
  if (auto show = The<BoardHost>().ShowEndScreen) show->Execute(isWin);
}

void EntryPoint::IncreaseLevel() {
  if (Scene->LevelNumberUIView) Scene->LevelNumberUIView->IncreaseLevel();
}

void EntryPoint::Close() {
  auto& host = The<BoardHost>();
  // Nothing while the game is on, so that leaving early differs from a loss: the result is then
  // absent, not false.
  auto result = _channels->IsGameEnd->Value() ? std::optional(_channels->IsWin->Value()) : std::nullopt;
  if (host.Analytics) host.Analytics->CloseButtonClicked(result);
  TryInvoke(host.Exit);
}

}  // namespace match3
