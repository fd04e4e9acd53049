/*
 * Turns drops into points, a streak and a timed boost, all kept in the shared StackScore. A drop
 * on the tower adds points, and a bonus block starts the boost, which runs down frame by frame.
 * Going back to Idle clears the score for the next tower.
 */
#include "game/minigames/stack/rules/Score.h"

#include "engine/streams/Timers.h"

namespace minigames::stack {

ScoreKeeper::ScoreKeeper(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.GameState->Subscribe([this](frame::GameState state) { OnStateChanged(state); }));
  AddTo(this, _ctx.BlockDropped.Subscribe([this](const BlockDropInfo& drop) { UpdateScore(drop); }));
  AddTo(this, EveryFrame().Subscribe([this] { RunBoost(); }));
}

// The natural logarithm, at least 1 and rounded down: sizes 0 to 7 give 1, 8 gives 2 and 21 gives
// 3. The lower bound also catches size 0, whose logarithm is minus infinity.
int ScoreKeeper::GetBaseScore(int size) { return int(std::max(std::log(float(size)), 1.0f)); }

void ScoreKeeper::OnStateChanged(frame::GameState state) {
  auto& score = *_ctx.Score;
  if (state == frame::GameState::GameOver) score.BoostActive->Set(false);
  if (state != frame::GameState::Idle) return;
  score.Score->Set(0);
  score.ScoreReached->Set(false);
  score.PerfectStreak->Set(0);
  score.BoostTimeRemaining->Set(0);
}

void ScoreKeeper::UpdateScore(const BlockDropInfo& drop) {
  if (drop.Type == BlockType::Stinky || drop.Result == BlockDropResult::NonOverlap) return;
  auto& score = *_ctx.Score;
  auto& config = *_ctx.Config;
  // Comes before the factor is worked out, so the bonus block itself already earns the boosted
  // score.
  if (drop.Type == BlockType::Bonus) ActivateBoost();
  bool isPerfect = drop.Result == BlockDropResult::Match;
  score.PerfectStreak->Set(isPerfect ? score.PerfectStreak->Value() + 1 : 0);

  int factor =
      (score.BoostActive->Value() ? config.BoostScoreMultiplier : 1) * (isPerfect ? config.PerfectScoreMultiplier : 1);
  score.Score->Set(score.Score->Value() + factor * GetBaseScore(_ctx.StackSize->Value()));
  if (score.Score->Value() >= _ctx.Level->Value().Target) score.ScoreReached->Set(true);
}

void ScoreKeeper::ActivateBoost() {
  // A second bonus refills the time instead of adding to it. Listeners are told even if the boost
  // is on already, and find the full time set.
  _ctx.Score->BoostTimeRemaining->Set(_ctx.Config->BoostDuration);
  _ctx.Score->BoostActive->SetAndNotify(true);
}

void ScoreKeeper::RunBoost() {
  auto& score = *_ctx.Score;
  if (!score.BoostActive->Value() || _ctx.Pause->Value()) return;
  score.BoostTimeRemaining->Set(std::max(score.BoostTimeRemaining->Value() - The<Clock>().DeltaTime(), 0.0f));
  // Comparing with zero is exact here, because the line above stops the time at 0.
  if (score.BoostTimeRemaining->Value() == 0) score.BoostActive->Set(false);
}

}  // namespace minigames::stack
