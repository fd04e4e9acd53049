#include "game/legacy/seasons/UnseenRewards.h"

#include "engine/files/Preferences.h"
#include "game/minigames/frame/events/IEventState.h"

namespace legacy {

UnseenRewards::UnseenRewards(const minigames::frame::IEventState& season, std::string_view userId)
    : _key(fmt::format("SeasonalEventObtainRewardsPref_{}|{}", season.EventId(), userId)) {
  int lastSeen = The<Preferences>().Int(_key);
  for (auto& [id, target] : season.Targets()) {
    if (id <= lastSeen || target->Status() != minigames::frame::EventTargetStatus::RewardCollected) continue;
    _sum += target->RewardData();
    _targets.push_back(id);
  }
}

void UnseenRewards::Forget() const {
  if (HasAny()) The<Preferences>().Set(_key, _targets.back());
}

}  // namespace legacy
