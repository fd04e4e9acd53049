#include "game/legacy/seasons/UnseenRewards.h"

#include "engine/files/Preferences.h"
#include "game/legacy/seasons/SeasonalEventCtx.h"
#include "game/minigames/frame/levels/MinigameNames.h"

namespace legacy {

using minigames::frame::EventTargetStatus;

namespace {

bool IsRewarded(const minigames::frame::IReadOnlyEventTarget& target) {
  return target.Status() == EventTargetStatus::RewardCollected;
}

}  // namespace

UnseenRewards::UnseenRewards(const minigames::frame::IEventState& season, std::string_view userId)
    : _key(fmt::format("SeasonalEventObtainRewardsPref_{}|{}", season.EventId(), userId)) {
  int lastSeen = The<Preferences>().Int(_key);
  auto targets = season.Targets();
  // A season may come again under the same id, and begins anew then.
  auto seen = targets.find(lastSeen);
  bool isAnew = lastSeen > 0 && (seen == targets.end() || !IsRewarded(*seen->second));
  if (isAnew) The<Preferences>().Set(_key, lastSeen = 0);
  for (auto& [id, target] : targets) {
    if (id <= lastSeen || !IsRewarded(*target)) continue;
    _sum += target->RewardData();
    _targets.push_back(id);
  }
}

void UnseenRewards::Forget() const {
  if (HasAny()) The<Preferences>().Set(_key, _targets.back());
}

void MarkUnseenRewards(const SeasonalEventCtx& season, std::string_view userId) {
  // That of the album tells of a piece that is to be found.
  if (!season.EventState || season.LandingId == minigames::frame::MinigameNames::ForSeasonalEvents::GlintraBirthday)
    return;
  season.IsShowNotification->Set(UnseenRewards(*season.EventState, userId).HasAny());
}

}  // namespace legacy
