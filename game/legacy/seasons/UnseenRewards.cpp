#include "game/legacy/seasons/UnseenRewards.h"

#include "engine/files/Preferences.h"
#include "game/minigames/frame/events/IEventState.h"

namespace legacy {

UnseenRewards::UnseenRewards(const minigames::frame::IEventState& season, std::string_view userId)
    : _key(fmt::format("SeasonalEventObtainRewardsPref_{}|{}", season.EventId(), userId)),
      _seen(The<Preferences>().Int(_key)) {
  for (auto& [id, target] : season.Targets()) {
    if (id <= _seen || target->Status() != minigames::frame::EventTargetStatus::RewardCollected) continue;
    _sum += target->RewardData();
    _last = id;
  }
}

void UnseenRewards::Forget() const {
  if (HasAny()) The<Preferences>().Set(_key, _last);
}

}  // namespace legacy
