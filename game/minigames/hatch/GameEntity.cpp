/*
 * Runs a visit to the hatch game, from the screens through each level to its end. The level set
 * asks MakeLevel for a scene object, and its change of current level then starts BeginRound, which
 * waits for the help to close before it makes a Round. Follow connects that round to the screens,
 * and End settles it when it reports a win or a loss. What belongs to a single try is tied to the
 * round, so it goes when the round is disposed of.
 */
#include "game/minigames/hatch/GameEntity.h"

#include "engine/draw/Camera.h"
#include "engine/scene/Instantiate.h"
#include "engine/sound/Sounds.h"
#include "engine/streams/Timers.h"
#include "engine/tasks/Waits.h"
#include "game/core/localization/Localize.h"
#include "game/minigames/frame/events/MiniGamesActions.h"
#include "game/minigames/frame/shell/GameShell.h"
#include "game/minigames/frame/shell/LevelSet.h"
#include "game/minigames/hatch/Round.h"
#include "game/minigames/hatch/items/ItemSpawner.h"
#include "game/minigames/hatch/levels/NewPack.h"
#include "game/minigames/hatch/pairing/Luke.h"
#include "game/minigames/hatch/screens/FingerMovement.h"
#include "game/minigames/hatch/screens/GoalsWidget.h"
#include "game/minigames/hatch/screens/TimerWidget.h"

namespace minigames::hatch {

using frame::GameState;

GameEntity::GameEntity(Ctx ctx) : _ctx(std::move(ctx)), _levelDatas(SequenceScenes::Load()) {
  _eventActions = AddTo(this, New<frame::MiniGamesActions>());
  AddTo(this, _eventActions->QuitGame->Subscribe([this] { _ctx.Visit.Actions->QuitConfirm->Execute(); }));
  // The shell comes first: the level set needs its state, and MakeLevel writes to the goals and
  // timer screens.
  AddShell();
  AddLevels();
}

void GameEntity::AddShell() {
  using namespace frame::SharedWidgetId;
  constexpr auto Goals = "Goals", Time = "Timer", Finger = "Finger";
  // It is played in `Idle`, until the first thing is picked up.
  _shell = AddTo(this, New<frame::GameShell>({.Visit = _ctx.Visit,
                                              .Camera = Camera::Main(),
                                              .HelpFolder = "minigames/hatch/help",
                                              .HelpKey = "MovaroLearnWindowsOpenedOnce",
                                              .Idle = {Goals, HelpButton, Time, QuitButton, Finger},
                                              .Gameplay = {Goals, HelpButton, Time, QuitButton},
                                              .GoneAtTheEnd = {Goals, HelpButton, Time},
                                              .IsPlayedInIdle = true,
                                              .TimeScale = 1}));
  // Read once for the whole visit; Follow uses it up in the first round.
  _isNewcomer = _shell->Help()->ForceShowHelp->Value();
  auto& screens = *_shell->Screens();
  _goals = screens.Add<GoalsWidget>(Goals, "minigames/hatch/Goals");
  _timer = screens.Add<TimerWidget>(Time, "minigames/hatch/Timer", _timeLeft);
  _finger = screens.Add<FingerMovement>(Finger, "minigames/hatch/Finger");
}

void GameEntity::AddLevels() {
  _levels = AddTo(this, New<frame::LevelSet>({.State = _shell->State(),
                                              .Level = _ctx.Visit.Level,
                                              .Count = int(_levelDatas->LevelDatas.size()),
                                              .PlayedOnce = 2,
                                              .Make = [this](int number) { return MakeLevel(number); }}));
  AddTo(this, _levels->CurrentLevel->Subscribe([this](const Ref<SceneObject>& level) { BeginRound(level); }));
}

Ref<SceneObject> GameEntity::MakeLevel(int number) {
  // The number picks the level's data, while the number shown and the mat follow the levels
  // passed, so the two need not agree. Numbers begin at 1 but progress counts from 0: level 3 is
  // kept as 2, and BeginRound adds the 1 again.
  int passed = _ctx.Visit.Level->Value();
  _progress.BeginLevel(number - 1, passed);
  auto& data = _levelDatas->At(number);
  _goals->ShowGoals(data.Goals(), passed + 1);
  _timer->SetTotal(data.TimeInSeconds);
  // The time is full before there is a round, as the round is made only after the help.
  _timeLeft->Set(data.TimeInSeconds);
  auto level = Instantiate(_ctx.LevelTemplate);
  level->ChooseMat(passed + 1);
  return &level->Owner();
}

Task<> GameEntity::BeginRound(Ref<SceneObject> level) {
  // By then, the help has opened if it is new.
  constexpr int FramesUntilHelp = 4;
  // The old round goes before any waiting, and also when there is no new level, so two rounds
  // never overlap.
  if (_round) _round->Dispose();
  _round = nullptr;
  _finger->Stop();
  if (!level) co_return;
  // During the waits the visit may end or another level may come. The second wait has to ask this
  // as well, or it could go on for a pause that no longer concerns it.
  auto isOver = [this, level] { return IsDisposed() || !level || _levels->CurrentLevel->Value() != level; };
  co_await DelayFrames(FramesUntilHelp);
  co_await WaitUntil([this, isOver] { return isOver() || !_ctx.Visit.Actions->Pause->Value(); });
  if (isOver()) co_return;
  auto description = level->GetComponent<LevelDescription>();
  _round = AddTo(this, New<Round>({.Level = description,
                                   .Data = _levelDatas->At(_progress.LevelData.Number + 1),
                                   .InPause = _ctx.Visit.Actions->Pause,
                                   .TimeLeft = _timeLeft}));
  Follow(description);
}

void GameEntity::Follow(const Ref<LevelDescription>& level) {
  constexpr float TimeToFall = 1;
  AddTo(_round, _round->Slots()->SlotOpened().Subscribe([this](size_t slot) { _goals->Open(slot); }));
  AddTo(_round, _round->Selector()->Selected().Subscribe([this] {
    _finger->Stop();
    if (_shell->State()->Value() == GameState::Idle) _shell->State()->Set(GameState::Gameplay);
  }));
  AddTo(_round, _round->Ended().Subscribe([this, level](bool isWon) { End(level, isWon); }));
  // The exchange stands first, so the first round uses up the hint even if the level number then
  // rules it out. A second try gets no finger.
  if (!std::exchange(_isNewcomer, false) || _progress.LevelData.FakeNumber > 0) return;
  auto hatch = [level] { return Vec2(Camera::Main()->WorldToScreen(level->Luke->GetTransform().Position())); };
  // The finger waits for the second in which the round's blocker is up, and stays away if
  // something has been picked up by then.
  AddTo(_round, Timer(TimeToFall).Subscribe([this, hatch] {
    if (_shell->State()->Value() == GameState::Idle) _finger->StartMove(*_round, hatch);
  }));
}

void GameEntity::End(const Ref<LevelDescription>& level, bool isWon) {
  constexpr float TimeToFallIn = 0.6f, TimeToCheer = 2.4f, TimeToSee = 1, LastPulse = 0.5f;
  // What it shows goes with the level.
  _finger->Stop();
  // After a win the goals go at 0.5 s, the score and the pack come at 0.6 s, the sound at 1 s and
  // the finish at 2.4 s. After a loss the verdict comes at once, and sound and finish both at 1 s.
  _shell->Finish(isWon, isWon ? TimeToCheer : TimeToSee);
  AddTo(_round, Timer(LastPulse).Subscribe([this] { _goals->HideGoals(); }));
  AddTo(_round, Timer(TimeToSee).Subscribe([isWon] {
    The<Sounds>().Play(isWon ? "event:/MiniGames/Hatch/Win" : "event:/MiniGames/Hatch/Lose");
  }));
  if (!isWon) return _goals->Announce(Localize("{@mg_hatch_time_up}"));
  auto goals = _round->Slots()->Goals();
  // The win is counted at once, so it stands even if the round is disposed of before the cheer.
  // The text below reads the score this has set.
  _progress.AddWin(int(goals.size()));
  AddTo(_round, Timer(TimeToFallIn).Subscribe([this, level, goals] {
    _goals->Announce(Localize("{@mg_hatch_score}").With(_progress.ScoreData.PerLevel));
    level->Pack->Show(goals, *level->Spawner, level->Luke->GetTransform().Position());
  }));
}

}  // namespace minigames::hatch
