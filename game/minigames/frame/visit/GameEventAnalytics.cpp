/*
 * Builds the members of the seasonal reports and sends them through AnalyticsApi. Reports on a
 * level begin with DescribeLevel, which extends DescribeEvent; those on a target or the final
 * reward use DescribeEvent alone. The event state is read at the moment of sending, so a report
 * has to go out before the state moves on.
 */
#include "game/minigames/frame/visit/GameEventAnalytics.h"

#include "game/analytics/named/Extensions.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/minigames/frame/events/EventGameLevel.h"

namespace minigames::frame {

using analytics::AnalyticsEvents;

void GameEventAnalytics::SendGameStart() const { Send(AnalyticsEvents::seasonal_game_start, DescribeLevel()); }

void GameEventAnalytics::SendGameFinish(bool result, const std::string& actionLimit,
                                        const std::string& actionUsed) const {
  Json members = DescribeLevel();
  members["result"] = result;
  // One without the other is dropped: a limit of 30 with no count of what was used sends neither.
  if (!actionLimit.empty() && !actionUsed.empty()) {
    members["action_limit"] = actionLimit;
    members["action_used"] = actionUsed;
  }
  Send(AnalyticsEvents::seasonal_game_finish, members);
}

void GameEventAnalytics::SendGameQuit() const { Send(AnalyticsEvents::seasonal_game_quit, DescribeLevel()); }

void GameEventAnalytics::SendTargetReached(int target) const {
  // Not DescribeLevel, whose target_id is the current target rather than the one reached.
  Json members = DescribeEvent();
  members["target_id"] = target;
  Send(AnalyticsEvents::seasonal_target_reached, members);
}

void GameEventAnalytics::SendClaimFinalReward() const {
  Send(AnalyticsEvents::seasonal_claim_final_reward, DescribeEvent());
}

Json GameEventAnalytics::DescribeEvent() const {
  return {{"event_id", _eventState->EventId()}, {"mini_game_id", _eventState->MiniGameId()}};
}

Json GameEventAnalytics::DescribeLevel() const {
  Json members = DescribeEvent();
  members["current_level"] = CurrentLevel(*_eventState)->BusinessId;
  members["target_id"] = _eventState->CurrentTargetId();
  return members;
}

void GameEventAnalytics::Send(AnalyticsEvents event, const Json& members) {
  analytics::Send(The<analytics::AnalyticsApi>(), event, members);
}

}  // namespace minigames::frame
