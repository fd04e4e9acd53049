#pragma once

#include "game/api/rewards/RewardData.h"
#include "game/minigames/frame/events/IReadOnlyEventTarget.h"

namespace minigames::frame {

// Which dialogue follows the result.
enum class ResultDialogue : uint8_t {
  LoseAndRetry,
  WinAndRetry,
  WinLastTarget,
  NextTargetAvailable,
  NextTargetComingSoon
};

// What the result has to tell: whether the level was won, whether the target was reached, by this level or before, and
// whether the next one is open already.
enum class ResultScenario : uint8_t {
  Lose,
  LoseReachedNextLocked,
  LoseReachedNextAvailable,
  Win,
  WinNextAvailable,
  WinLastTarget,
  WinNextLocked,
  WinReachedNextLocked,
  WinReachedNextAvailable
};
BOOST_DESCRIBE_ENUM(ResultScenario, Lose, LoseReachedNextLocked, LoseReachedNextAvailable, Win, WinNextAvailable,
                    WinLastTarget, WinNextLocked, WinReachedNextLocked, WinReachedNextAvailable)

// A level that was played for a seasonal event, and what it means for the event's targets.
struct ResultData {
  int TargetId = 0;
  // Towards that target.
  int ProgressBeforeScore = 0;
  int ScoreAmount = 0;
  ResultDialogue Dialogue = ResultDialogue::LoseAndRetry;
  ResultScenario Scenario = ResultScenario::Lose;
  // Whether what is too much for this target counts for the next one.
  bool Overflow = false;
  EventTargets AllTargets;

  int CurrentTarget() const { return Target().ProgressTarget(); }
  int NextTarget() const { return AllTargets.at(TargetId + 1)->ProgressTarget(); }
  const api::RewardData& CurrentReward() const { return Target().RewardData(); }

  bool IsCurrentReached() const { return Target().Status() == EventTargetStatus::RewardCollected; }
  bool IsTargetReached() const { return ProgressBeforeScore + ScoreAmount >= CurrentTarget(); }
  bool IsFirstTarget() const {
    return std::ranges::none_of(AllTargets, [this](auto& target) { return target.second->Id() < TargetId; });
  }
  bool IsLastTarget() const {
    return std::ranges::none_of(AllTargets, [this](auto& target) { return target.second->Id() > TargetId; });
  }
  bool IsNextTargetAvailable() const {
    auto next = AllTargets.find(TargetId + 1);
    return next != AllTargets.end() && next->second->Status() == EventTargetStatus::InProgress;
  }

  // What is left of the score for the next target.
  int Rest() const { return std::max(0, ProgressBeforeScore + ScoreAmount - CurrentTarget()); }
  // The next target, with so much progress before the level and in it.
  ResultData Next(int progress, int score) const {
    return {.TargetId = TargetId + 1, .ProgressBeforeScore = progress, .ScoreAmount = score, .AllTargets = AllTargets};
  }

  bool operator==(const ResultData&) const = default;

 private:
  const IReadOnlyEventTarget& Target() const { return *AllTargets.at(TargetId); }
};

}  // namespace minigames::frame
