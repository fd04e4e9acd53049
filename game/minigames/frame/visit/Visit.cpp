#include "game/minigames/frame/visit/Visit.h"

#include "engine/base/WeakRef.h"
#include "engine/frame/Clock.h"
#include "engine/scene/World.h"
#include "engine/sound/SoundEmitter.h"
#include "engine/tasks/Combine.h"
#include "engine/tasks/Waits.h"
#include "game/api/minigames/WinReports.h"
#include "game/app/scenes/IScene.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/frame/levels/MiniGameInitializer.h"
#include "game/minigames/frame/levels/Scores.h"
#include "game/minigames/frame/mediator/MiniGameTovnikMediator.h"
#include "game/minigames/frame/reports/Analytics.h"
#include "game/minigames/frame/visit/CommonGameActions.h"
#include "game/minigames/frame/visit/LevelEnding.h"

namespace minigames::frame {

namespace {

struct CurrentVisit : Module {
  WeakRef<Visit> Visit;
};

}  // namespace

Ref<Visit> Visit::Current() {
  auto visit = The<CurrentVisit>().Visit.Lock();
  return visit && !visit->IsDisposed() ? visit : nullptr;
}

Visit::Visit(Ctx ctx) : _ctx(std::move(ctx)), _actions(AddTo(this, New<CommonGameActions>())) {
  The<CurrentVisit>().Visit = this;
  AddTo(this, _finish->Subscribe([this](bool isWon) { EndLevel(isWon); }));
  AddTo(this, _actions->QuitConfirm->Subscribe([this] { Leave(); }));
  AddTo(this, _actions->Pause->Changes().Subscribe([this](bool isPaused) { PauseSounds(isPaused); }));

  auto& mediator = The<MiniGameTovnikMediator>();
  mediator.IsEmulator->Set(false);
  mediator.IsTest->Set(false);
  mediator.GameLoadedAction = {};
  mediator.SetupMiniGameContexts(OnBehalfOf(this, [this] { GoHome(); }), true);
}

Visit::~Visit() = default;

// A game may have stopped the time, and be gone before it could let it go on.
void Visit::OnDispose() { The<Clock>().SetTimeScale(1); }

Task<LevelStart> Visit::Start(std::optional<int> level) {
  constexpr int NoEnd = 99999;
  ResetScores();
  The<MiniGameInitializer>().LevelsToComplete = NoEnd;
  _countsLevels = level.has_value();
  auto start = co_await The<MiniGameTovnikMediator>().StartAhead(_ctx.GameId);
  if (IsDisposed()) co_return LevelStart::Refused;
  _level->Set(level.value_or(std::max(0, The<MiniGameTovnikMediator>().CurrentLevel() - 1)));
  The<MiniGameInitializer>().StartLevel = _level->Value();
  co_return start;
}

void Visit::Begin(const GameMaker& makeGame) {
  try {
    AddTo(this, makeGame(Channels()));
    _ending = AddTo(this, New<LevelEnding>({.PlayOn = [this] { PlayOn(); }, .Leave = [this] { Leave(); }}));
    BeginLevel();
    _begun.Complete();
  } catch (...) {
    _begun.Fail(std::current_exception());
  }
}

void Visit::BeginLevel() {
  _isLevelOpen = true;
  The<Analytics>().StartLevel(_ctx.GameId, _level->Value());
}

Task<> Visit::EndLevel(bool isWon) {
  if (!std::exchange(_isLevelOpen, false)) co_return;
  _hasWon = isWon;
  auto& mediator = The<MiniGameTovnikMediator>();
  int level = mediator.CurrentLevel();
  bool isSaved = true;
  if (isWon) {
    isSaved = co_await Covered(mediator.SavePassedLevel(_ctx.GameId, level));
  } else {
    mediator.SendLevelFailed();
  }
  // The card would come over the help, and never be seen while that stops the time.
  co_await WaitUntil([this] { return IsDisposed() || _isLeaving || !_actions->Pause->Value(); });
  if (IsDisposed() || _isLeaving) co_return;
  _ending->Show(isWon, isSaved);
  // Who has lost may have won the same level before, by a win that has arrived only now.
  if (isWon && isSaved) The<api::WinReports>().RewardShown(_ctx.GameId, level);
  _actions->EndShown->Execute(isWon);
}

Task<> Visit::PlayOn() {
  if (_isLeaving || std::exchange(_isStarting, true)) co_return;
  _ending->ShowRefusal(false);
  auto start = co_await Covered(The<MiniGameTovnikMediator>().StartNewLevel(
      _ctx.GameId, OnBehalfOf(this, [this](std::optional<int> level) { Advance(level); })));
  _isStarting = false;
  if (IsDisposed() || _isLeaving) co_return;
  // The screen stays, so that the player can ask again or go home. Without energy it wakes with the next point.
  if (start == LevelStart::Refused) _ending->ShowRefusal(true);
  if (start != LevelStart::Started) co_return;
  _ending->Hide();
  BeginLevel();
  _actions->Restart->Execute();
}

void Visit::Advance(std::optional<int> playersLevel) {
  _level->Set(playersLevel && !_countsLevels ? *playersLevel - 1 : _level->Value() + _hasWon);
}

template <class T>
Task<T> Visit::Covered(Task<T> work) {
  constexpr float Moment = 0.5f;
  co_await WhenAny(work, Delay(Moment, TimeKind::Awake));
  bool isSlow = !work.IsDone() && _ctx.Loader && !IsDisposed();
  if (isSlow) _ctx.Loader->ShowLoader();
  auto result = co_await work;
  // On the way home, the loader stays.
  if (isSlow && !IsDisposed() && !_isLeaving) _ctx.Loader->HideLoader();
  co_return result;
}

// Comes back here as `GoHome`.
void Visit::Leave() { The<MiniGameTovnikMediator>().ExitMiniGame(_ctx.GameId); }

void Visit::GoHome() {
  if (std::exchange(_isLeaving, true)) return;
  _isLevelOpen = false;
  for (auto& emitter : The<World>().FindAll<SoundEmitter>()) emitter->Stop();
  // The pause is about to end, and they would fade out aloud.
  _pausedSounds.clear();
  if (_ctx.Loader) _ctx.Loader->ShowLoader();
  TryInvoke(_ctx.GoHome);
}

void Visit::GiveUp() {
  _isLeaving = true;
  Leave();
}

void Visit::PauseSounds(bool isPaused) {
  if (isPaused) {
    _pausedSounds = The<World>().FindAll<SoundEmitter>();
    std::erase_if(_pausedSounds, [](auto& emitter) { return !emitter->IsPlaying(); });
  }
  for (auto& emitter : _pausedSounds) {
    if (emitter) emitter->SetPaused(isPaused);
  }
  if (!isPaused) _pausedSounds.clear();
}

}  // namespace minigames::frame
