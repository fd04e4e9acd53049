#include "game/legacy/seasons/ReachedTargets.h"

#include "engine/base/Runtime.h"
#include "engine/net/Http.h"
#include "game/api/rewards/RewardParserUtils.h"
#include "game/config/game/GameConfig.h"
#include "game/minigames/frame/events/IEventState.h"
#include "game/minigames/frame/events/MiniGamesActions.h"
#include "game/minigames/frame/visit/GameEventAnalytics.h"

namespace legacy {

using namespace minigames::frame;
using enum EventTargetStatus;

namespace {

// The backend counts some seasons, and games their own scores.
bool IsReached(const Ref<IReadOnlyEventTarget>& target) {
  return target && (target->Status() == ProgressReached || (target->Status() == InProgress && target->IsReached()));
}

// Each player has seasons of their own, though the ids are the same. What was asked in an earlier town ends with that.
struct TargetsInProgress final : Module {
  std::map<std::pair<const IEventState*, const config::GameConfig*>, Task<>> Tasks;
};

Task<> Finish(Ref<IEventState> season, Ref<MiniGamesActions> actions) {
  while (season->IsDataReady()->Value() && IsReached(CurrentTarget(*season))) {
    int id = season->CurrentTargetId();
    try {
      co_await season->FinishTarget(id);
    } catch (const Failure& failure) {
      co_return Log::Warning("A target of the season {} isn't finished: {}", season->EventId(), failure.what());
    }
    auto targets = season->Targets();
    auto target = targets.find(id);
    // The season may be over, or have other targets by now.
    if (target == targets.end() || target->second->Status() != RewardCollected) co_return;
    api::RewardParserUtils::SetDirtyByReward(target->second->RewardData());
    GameEventAnalytics report(season);
    report.SendTargetReached(id);
    if (season->AllTargetsRewarded()) {
      report.SendClaimFinalReward();
      auto reward = season->EventReward().value_or(api::RewardData());
      api::RewardParserUtils::SetDirtyByReward(reward);
      co_return actions->EventPassed->Execute({season->EventId(), reward});
    }
    // What is counted goes on, so the next one may be reached as well.
    if (season->CurrentTargetId() == id) season->TrySetNextTarget();
  }
}

}  // namespace

Task<> FinishReachedTargets(Ref<IEventState> season, Ref<MiniGamesActions> actions) {
  auto& task = The<TargetsInProgress>().Tasks[{season.Get(), config::GameConfig::Instance().Get()}];
  if (!task || task.IsDone()) task = Finish(season, actions);
  return task;
}

}  // namespace legacy
