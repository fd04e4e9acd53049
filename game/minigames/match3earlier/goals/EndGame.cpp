/*
 * Judges the level whenever the moves or a goal's count change, then waits for the board to rest
 * before ending it. A win is reported as soon as it is decided, and ShowWin later awaits that same
 * report before it tells the others. When no move is left, the level ends at once without that
 * wait. _isActive makes sure that it ends a single time.
 */
#include "game/minigames/match3earlier/goals/EndGame.h"

#include "engine/files/Preferences.h"
#include "engine/streams/Timers.h"
#include "game/api/minigames/WinReports.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/frame/levels/MinigameNames.h"
#include "game/minigames/match3/data/SaveSystem.h"
#include "game/minigames/match3earlier/GlobalCtx.h"
#include "game/minigames/match3earlier/falling/HasComeToRest.h"

namespace minigames::match3earlier {

namespace {

// After these levels, counted from 0, the town asks for a review: once for each.
void ArmReviewRequest(int level) {
  constexpr std::pair<int, std::string_view> Stages[] = {{19, "ReviewRequestFirst"}, {49, "ReviewRequestSecond"}};
  auto& preferences = The<Preferences>();
  for (auto [number, key] : Stages) {
    // A key that was never stored reads as Idle. Once it holds anything else it is left alone, so
    // a replayed level doesn't ask again.
    if (level == number && preferences.Text(key, "Idle") == "Idle") preferences.Set(key, std::string("Ready"));
  }
}

}  // namespace

EndGame::EndGame(Ctx ctx) : _ctx(std::move(ctx)) {
  auto& channels = *_ctx.Channels;
  AddTo(this, channels.CurrentStep->Changes().Subscribe([this] { CheckGameEnd(); }));
  // Only the goals listed by now are followed, so TaskDistributor has to have filled the list
  // before.
  for (auto& task : channels.ListTask) {
    AddTo(this, task->CurrentCount->Changes().Subscribe([this] { CheckGameEnd(); }));
  }
  AddTo(this, channels.NoMoveLeft->Subscribe([this] { CompleteLevel(AreGoalsMet()); }));
  AddTo(this, EveryFrame().Subscribe([this] { Update(); }));
}

bool EndGame::AreGoalsMet() const {
  auto& tasks = _ctx.Channels->ListTask;
  // Without goals all_of would say yes, and the level would be won at once.
  return !tasks.empty() && std::ranges::all_of(tasks, [](auto& task) { return task->CurrentCount->Value() <= 0; });
}

// A win may use up the last move, while a loss needs the moves to be gone. With goals open and 2
// moves left nothing is decided; at 0 it is a loss, which a later count can still turn into a win
// while the board moves.
void EndGame::CheckGameEnd() {
  int moves = _ctx.Channels->CurrentStep->Value();
  bool isWin = AreGoalsMet();
  if (!_isActive || (isWin ? moves < 0 : moves > 0)) return;
  _isWin = isWin;
  // Now, as the player may leave while the last pieces fall.
  if (isWin) ReportWin();
  // A later verdict doesn't start the wait again.
  if (!_waited) _waited = 0;
  _ctx.Channels->IsWinning->ExecuteEach(isWin);
}

void EndGame::Update() {
  constexpr float LeastWait = 0.3f;
  if (!_isActive || !_waited) return;
  *_waited += The<Clock>().DeltaTime();
  if (*_waited > LeastWait && HasComeToRest(*_ctx.Board, *_ctx.Falling, *_ctx.Channels)) CompleteLevel(_isWin);
}

void EndGame::CompleteLevel(bool isWin) {
  // Update and NoMoveLeft can both get here, and the later one finds the level closed.
  if (!std::exchange(_isActive, false)) return;
  isWin ? void(ShowWin()) : LevelEnded(false);
}

Task<bool> EndGame::ReportWin() {
  // CheckGameEnd and ShowWin share this task, so the town hears of the win once however often the
  // counts change.
  if (_winReport) return _winReport;
  int level = The<match3::SaveSystem>().Progress().LevelData.Number;
  auto save = The<GlobalCtx>().SavePassedLvl;
  // Without a town there is nobody to ask.
  return _winReport = save ? TryInvoke(save, level + 1, nullptr) : Task<bool>::Done(true);
}

Task<> EndGame::ShowWin() {
  // Read before the wait, so that the number stays that of the level just won even if the progress
  // moves on meanwhile.
  int level = The<match3::SaveSystem>().Progress().LevelData.Number;
  _ctx.Channels->WinReported->ExecuteEach();
  bool isSaved = co_await ReportWin();
  // The player may have left during the wait, and then nobody is to be told.
  if (IsDisposed()) co_return;
  // Set before LevelEnded, so that those who hear IsWinned can read it.
  _ctx.Channels->IsWinSaved = isSaved;
  LevelEnded(true);
  if (isSaved) The<api::WinReports>().RewardShown(frame::MinigameNames::Match, level + 1);
  ArmReviewRequest(level);
}

void EndGame::LevelEnded(bool isWin) {
  auto& host = The<GlobalCtx>();
  // The host hears of the end before the board's own listeners do.
  host.LevelEndedWithResult->ExecuteEach(isWin);
  if (!isWin) TryInvoke(host.LvlFailed, nullptr);
  _ctx.Channels->IsWinned->ExecuteEach(isWin);
}

}  // namespace minigames::match3earlier
