#pragma once

#include "engine/data/Json.h"
#include "game/minigames/frame/events/IEventState.h"

namespace analytics {
enum class AnalyticsEvents;
}

namespace minigames::frame {

// Reports how a game goes that is played for a seasonal event.
class GameEventAnalytics final {
 public:
  explicit GameEventAnalytics(Ref<IEventState> eventState) : _eventState(std::move(eventState)) {}

  void SendGameStart() const;
  // `actionLimit` is how much the player might have done in the level, and `actionUsed` how much they did, if the game
  // counts that.
  void SendGameFinish(bool result, const std::string& actionLimit, const std::string& actionUsed) const;
  void SendGameQuit() const;
  void SendTargetReached(int target) const;
  void SendClaimFinalReward() const;

 private:
  Json DescribeEvent() const;
  Json DescribeLevel() const;
  static void Send(analytics::AnalyticsEvents event, const Json& members);

  Ref<IEventState> _eventState;
};

}  // namespace minigames::frame
