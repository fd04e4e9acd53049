#include "game/unused/tools/FakeEventStateBehaviour.h"

#include "engine/scene/Register.h"
#include "engine/tasks/Waits.h"

namespace tools {

using namespace minigames::frame;

COMPONENT(FakeEventStateBehaviour)

void FakeEventStateBehaviour::Fields(engine::Fields& f) {
  f("MiniGameId", _miniGameId);
  f("EventId", _eventId);
  f("CurrentTargetId", _currentTargetId);
  f("Targets", _targets);
  f("EventReward", _eventReward);
  f("RequestDelayMs", _requestDelayMs);
}

EventTargets FakeEventStateBehaviour::Targets() const {
  EventTargets targets;
  for (auto& target : _targets) {
    if (!targets.emplace(target->Id, target->Make()).second) {
      throw InvalidOperation(fmt::format("Two targets have the number {}", target->Id));
    }
  }
  return targets;
}

bool FakeEventStateBehaviour::AllTargetsRewarded() const {
  return !_targets.empty() && std::ranges::all_of(_targets, [](auto& target) {
    return target->Status == EventTargetStatus::RewardCollected;
  });
}

Task<> FakeEventStateBehaviour::Request() const { co_await Delay(_requestDelayMs / 1000); }

Task<> FakeEventStateBehaviour::FinishTarget(int) {
  co_await Request();
  if (IsDestroyed()) co_return;
  auto& target = Get(_currentTargetId);
  target.ProgressCurrent = target.ProgressTarget;
  auto next = Find(_currentTargetId + 1);
  if (next && next->Status == EventTargetStatus::InProgress) ++_currentTargetId;
}

void FakeEventStateBehaviour::UpdateGameLevel(int level) {
  auto& target = Get(_currentTargetId);
  target.CurrentGameLevelIndex = std::min(level, int(target.Levels.size()) - 1);
}

void FakeEventStateBehaviour::AddScore(int score) {
  auto& target = Get(_currentTargetId);
  target.ProgressCurrent = std::clamp(target.ProgressCurrent + score, 0, target.ProgressTarget);
}

bool FakeEventStateBehaviour::TrySetNextTarget() {
  int next = std::clamp(_currentTargetId + 1, 0, int(_targets.size()));
  if (Get(next).Status == EventTargetStatus::Unavailable) return false;
  _currentTargetId = next;
  return true;
}

Ref<FakeEventTarget> FakeEventStateBehaviour::Find(int id) const {
  auto target = std::ranges::find(_targets, id, [](auto& one) { return one->Id; });
  return target == _targets.end() ? nullptr : *target;
}

FakeEventTarget& FakeEventStateBehaviour::Get(int id) const {
  auto target = Find(id);
  if (!target) throw InvalidOperation(fmt::format("No target has the number {}", id));
  return *target;
}

}  // namespace tools
