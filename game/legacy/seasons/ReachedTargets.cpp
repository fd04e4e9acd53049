#include "game/legacy/seasons/ReachedTargets.h"

#include "engine/net/Http.h"
#include "game/api/rewards/RewardParserUtils.h"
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

}  // namespace

Task<> FinishReachedTargets(Ref<IEventState> season, Ref<MiniGamesActions> actions) {
  while (season->IsDataReady()->Value() && IsReached(CurrentTarget(*season))) {
    int id = season->CurrentTargetId();
    try {
      co_await season->FinishTarget(id);
    } catch (const Failure& failure) {
      co_return Log::Warning("A target of the season {} isn't finished: {}", season->EventId(), failure.what());
    }
    auto target = season->Targets().at(id);
    // The season may be over.
    if (target->Status() != RewardCollected) co_return;
    api::RewardParserUtils::SetDirtyByReward(target->RewardData());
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

}  // namespace legacy
