/*
 * Keeps how far one player has come through the targets of one season. The landing answer fills a
 * map of targets by id, and the current id picks the one that scores and game levels go to.
 * Progress is stored on the device after a score and read back after a landing, provided that it
 * belongs to the same target. Requests are awaited, and the targets may be replaced meanwhile, so
 * a target is looked up again after each wait.
 */
#include "game/legacy/seasons/SeasonalEventState.h"

#include "engine/tasks/AwaitStream.h"
#include "game/legacy/seasons/EventRequests.h"
#include "game/minigames/frame/mediator/TutorialFlow.h"

namespace legacy {

using minigames::frame::EventTargetStatus;

// _ctx is declared before _targetPref and so is built first; the pref must read from it, as the
// parameter has been moved from by then.
SeasonalEventState::SeasonalEventState(Ctx ctx) : _ctx(std::move(ctx)), _targetPref(_ctx.EventId, _ctx.UserId) {}

minigames::frame::EventTargets SeasonalEventState::Targets() const { return {_targets.begin(), _targets.end()}; }

bool SeasonalEventState::AllTargetsRewarded() const {
  auto isRewarded = [](auto& target) { return target.second->Status() == EventTargetStatus::RewardCollected; };
  // all_of holds for an empty map, so without the first check a season that hasn't loaded would
  // count as won.
  return !_targets.empty() && std::ranges::all_of(_targets, isRewarded);
}

Task<> SeasonalEventState::LoadEventAsync() {
  // The id is empty until the player is known; the first that isn't lets the load go on.
  co_await _ctx.UserId->Where([](const std::string& id) { return !id.empty(); });
  co_await UpdateEvent();
}

Task<> SeasonalEventState::UpdateEvent() {
  if (!CanModify()) co_return;
  auto landing = co_await EventRequests::GetLanding(this, _ctx.EventId);
  if (IsDisposed()) co_return;

  // Filled apart from _targets, so that a throw for a duplicate or an empty list leaves the
  // earlier targets in place.
  std::map<int, Ref<Target>> targets;
  for (auto& target : landing.Levels) {
    if (!targets.try_emplace(target->Id(), target).second) throw BadData("The season has a target twice");
  }
  if (targets.empty()) throw BadData("The season has no targets");
  _targets = std::move(targets);
  _currentTargetId = landing.CurrentLevel;
  _miniGameId = landing.LandingId;
  _eventReward = landing.EventReward;
  _currentProgress = landing.CurrentProgress;
  // Needs both the new targets and the new current id, as it looks up the one by the other.
  LoadProgress();
  // The last one is paid, but only its answer has the player told that all is won.
  bool isEndUntold = AllTargetsRewarded() && EventRequests::IsFinishUnanswered(_ctx.EventId, _currentTargetId);
  // The target no longer counts as rewarded, so AllTargetsRewarded is false until an answer sets
  // the status again.
  if (isEndUntold) CurrentTarget().SetStatus(EventTargetStatus::ProgressReached);
  // Comes last, so that whoever waits for it finds the targets and their progress in place.
  _isDataReady->Set(true);
}

Task<> SeasonalEventState::UpdateTarget(int target) {
  if (!CanModifyTarget(target)) co_return;
  auto status = co_await EventRequests::GetTargetStatus(_ctx.EventId, target);
  // An update may have brought others meanwhile.
  if (auto asked = _targets.find(target); asked != _targets.end()) asked->second->SetStatus(status);
}

Task<> SeasonalEventState::FinishTarget(int target) {
  if (!CanModifyTarget(target)) co_return;
  // Kept from before the wait, because _currentTargetId can move on while the request is out.
  int current = _currentTargetId;
  auto finished = co_await EventRequests::FinishTarget(this, _ctx.EventId, current);
  // An update may have brought others meanwhile.
  auto found = _targets.find(current);
  if (found == _targets.end()) co_return;

  auto& reached = *found->second;
  reached.SetStatus(finished.CurrentLevelStatus);
  if (finished.CurrentLevelStatus != EventTargetStatus::RewardCollected) co_return;
  // The backend may pay a target whose score here is behind: 30 of 50 becomes 50 of 50.
  reached.SetProgressCurrent(reached.ProgressTarget());

  auto next = _targets.find(current + 1);
  // The last target has no successor, and the answer may leave out the next status.
  if (next == _targets.end() || !finished.NextLevelStatus) co_return;
  next->second->SetStatus(*finished.NextLevelStatus);
  // The event may have been updated meanwhile, and be there already.
  if (finished.NextLevelStatus != EventTargetStatus::InProgress || _currentTargetId != current) co_return;
  _currentTargetId = next->first;
  next->second->SetCurrentGameLevelIndex(0);
}

void SeasonalEventState::UpdateGameLevel(int level) {
  auto& target = CurrentTarget();
  // Indices count from 0: with three levels, 7 becomes 2.
  target.SetCurrentGameLevelIndex(std::min(level, int(target.Levels().size()) - 1));
}

void SeasonalEventState::AddScore(int score) {
  if (!CanModify()) return;
  auto& target = CurrentTarget();
  if (target.Status() == EventTargetStatus::Unavailable) {
    return Log::Info("<color=orange>Seasonal Event {}: can't add score to level {}, status is {}</color>", _ctx.EventId,
                     target.Id(), NameOf(target.Status()));
  }
  // A reached target can't fall back: at 50 of 50, a score of -10 changes nothing.
  if (target.IsReached()) return;
  // Added in 64 bits so that a large score can't overflow, then held between 0 and the goal: 20 +
  // 100 of 50 gives 50, and 30 - 40 gives 0.
  int64_t sum = int64_t(target.ProgressCurrent()) + score;
  target.SetProgressCurrent(int(std::max<int64_t>(0, std::min<int64_t>(sum, target.ProgressTarget()))));
  SaveProgress();
}

bool SeasonalEventState::TrySetNextTarget() {
  if (!CanModify()) return false;
  auto next = _targets.find(_currentTargetId + 1);
  // Only the status of the next target counts here, not whether the current one is finished.
  if (next == _targets.end() || next->second->Status() == EventTargetStatus::Unavailable) return false;
  _currentTargetId = next->first;
  return true;
}

bool SeasonalEventState::CanModify() const {
  return !The<minigames::frame::TutorialFlow>().PlayingTutorial && _ctx.IsEventAvailable->Value();
}

// What was stored for an earlier target counts no longer.
void SeasonalEventState::LoadProgress() {
  auto stored = _targetPref.Load();
  auto current = _targets.find(_currentTargetId);
  if (!stored || current == _targets.end()) return;
  // With target 1 stored and target 2 current, the record is overwritten by target 2 and its own
  // progress, so the old score can't come back later.
  if (stored->Target != _currentTargetId) return SaveProgress();
  current->second->SetProgressCurrent(stored->Progress);
  current->second->SetCurrentGameLevelIndex(stored->Level);
}

void SeasonalEventState::SaveProgress() const {
  auto& target = CurrentTarget();
  _targetPref.Save({_currentTargetId, target.ProgressCurrent(), target.CurrentGameLevelIndex()});
}

}  // namespace legacy
