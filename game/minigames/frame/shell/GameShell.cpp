/*
 * Runs the course of a level as a state that goes from `Idle` to `Gameplay` to `GameOver` and
 * turns each change into a route of widgets. The end of a level has two steps: `Finish` keeps the
 * result and sets the state, and `Report` sends it once the player can see it. `EndWonLevel` takes
 * the second step early for a player who leaves. Routes other than the idle one and the delayed
 * report wait until the pause is over, and check afterwards whether they still apply.
 */
#include "game/minigames/frame/shell/GameShell.h"

#include "engine/base/WeakRef.h"
#include "engine/frame/Clock.h"
#include "engine/host/Application.h"
#include "engine/streams/Timers.h"
#include "engine/tasks/Waits.h"
#include "game/core/invoke/TryInvoke.h"

namespace minigames::frame {

namespace {

struct CurrentShell : Module {
  WeakRef<GameShell> Shell;
};

}  // namespace

Ref<GameShell> GameShell::Current() {
  auto shell = The<CurrentShell>().Shell.Lock();
  return shell && !shell->IsDisposed() ? shell : nullptr;
}

// The screens are built from pages and flags of `_help`, so `_help` has to stay declared before
// `_screens`.
GameShell::GameShell(Ctx ctx)
    : _ctx(std::move(ctx)), _help(AddTo(this, New<Onboardings>(_ctx.HelpKey))), _screens(MakeScreens()) {
  The<CurrentShell>().Shell = this;
  auto& actions = *_ctx.Visit.Actions;
  _help->UpdateOnboards(_ctx.HelpPages, !_ctx.HelpIsToBeClosed);
  if (_ctx.HelpIsToBeClosed) AddTo(this, actions.CloseHelp->Subscribe([this] { _help->MarkAsSeen(); }));
  if (_ctx.TimeScale) {
    AddTo(this, actions.Pause->Subscribe(
                    [this](bool isPaused) { The<Clock>().SetTimeScale(isPaused ? 0 : *_ctx.TimeScale); }));
  }
  // Also when somebody else than the game has ended the level.
  AddTo(this, _ctx.Visit.Finish->Subscribe([this] {
    // An empty result ends the wait in `Finish`, so a level ended from elsewhere isn't reported a
    // second time.
    _result.reset();
    _state->Set(GameState::GameOver);
    RouteAfterPause(GameState::GameOver, {.WidgetsIds = _ctx.GoneAtTheEnd, .MergeMode = StateMergeMode::Subtract});
  }));
  AddTo(this, actions.Restart->Subscribe([this] { _state->Set(GameState::Idle); }));
  // Once the help command has run, the help doesn't open by itself at the next `Idle`, unless new
  // pages come.
  AddTo(this, actions.Help->Subscribe([this] { _help->ForceShowHelp->Set(false); }));
  AddTo(this, The<Application>().PauseChanged().Subscribe([this](bool isPutAway) {
    if (isPutAway) StopForAWhile();
  }));
  AddTo(this, FrameTimer(BindFrameDelay).Subscribe([this] { BindRoutes(); }));
}

void GameShell::OnDispose() {
  if (_ctx.TimeScale) The<Clock>().SetTimeScale(1);
}

bool GameShell::IsPlaying() const {
  auto state = _state->Value();
  return state == GameState::Gameplay || (state == GameState::Idle && _ctx.IsPlayedInIdle);
}

Ref<GameScreens> GameShell::MakeScreens() {
  return AddTo(this, New<GameScreens>({.Camera = _ctx.Camera,
                                       .Actions = _ctx.Visit.Actions,
                                       .IsPlaying = [this] { return _ctx.AsksToLeave && IsPlaying(); },
                                       .EndWonLevel = [this] { return EndWonLevel(); },
                                       .HelpFolder = _ctx.HelpFolder,
                                       .HelpPages = _help->Onboards,
                                       .ShowLastHelpPage = _help->ShowLastOnboard,
                                       .Features = _ctx.Features}));
}

void GameShell::BindRoutes() {
  AddTo(this, _state->Subscribe([this](GameState state) {
    if (state == GameState::Idle) RouteIdle();
    if (state == GameState::Gameplay) RouteAfterPause(state, {.WidgetsIds = _ctx.Gameplay});
  }));
}

Task<> GameShell::RouteAfterPause(GameState state, RouteState next) {
  co_await WaitUntil([this] { return IsDisposed() || !_ctx.Visit.Actions->Pause->Value(); });
  // The state may have moved on during the pause; a stale route would then bring back widgets of
  // an earlier stage.
  if (!IsDisposed() && _state->Value() == state) _screens->Route(next);
}

void GameShell::RouteIdle() {
  // Who begins before it has come finds it in front of the next level.
  auto showNewHelp = [this] {
    if (_help->ForceShowHelp->Value()) _ctx.Visit.Actions->Help->Execute();
  };
  _screens->Route({.WidgetsIds = _ctx.Idle, .ShowCallbacks = {{_ctx.BeforeHelp, showNewHelp}}});
  if (_ctx.BeforeHelp.empty()) showNewHelp();
}

// The player may never come back, so a level that is won ends. Whoever comes back to another finds the rules in front
// of it, one tap away from it, and has time to take hold of it again.
void GameShell::StopForAWhile() {
  // A won level is reported even behind an open help, so this comes before the check for a pause.
  if (EndWonLevel()) return;
  auto& actions = *_ctx.Visit.Actions;
  if (!IsPlaying() || actions.Pause->Value()) return;
  _help->ShowLastOnboard->Set(true);
  actions.Help->Execute();
}

Task<> GameShell::Finish(bool isWon, float seconds) {
  if (_state->Value() == GameState::GameOver) co_return;
  _result = isWon;
  _state->Set(GameState::GameOver);
  // Nobody is told of it behind the help. Who leaves may have it reported sooner.
  double end = The<Clock>().Time() + seconds - Clock::Rounding;
  co_await WaitUntil([this, end] {
    bool isSeen = The<Clock>().Time() >= end && !_ctx.Visit.Actions->Pause->Value();
    return isSeen || !_result || IsDisposed();
  });
  if (!IsDisposed()) Report();
}

void GameShell::Report() {
  // The result is emptied before the command runs, so a second call, such as that of the waiting
  // `Finish`, sends nothing.
  if (auto result = std::exchange(_result, {})) _ctx.Visit.Finish->Execute(*result);
}

bool GameShell::EndWonLevel() {
  // A known result decides, so a lost level stays lost whatever `IsWon` says. Without one, only
  // `Gameplay` counts.
  bool isWon = _result ? *_result : _state->Value() == GameState::Gameplay && TryInvoke(_ctx.IsWon);
  if (!isWon) return false;
  // `Finish` sets `_result` before its first wait, so `Report` already finds it.
  if (!_result) Finish(true);
  Report();
  return true;
}

}  // namespace minigames::frame
