#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/legacy/events/EventState.h"

namespace legacy {

// Where each kind of event keeps on the device how far it has come, so that the player isn't told twice. Those of the
// seasons are the beginnings of longer keys.
namespace EventPrefKeys {

inline constexpr std::string_view DailyOpen = "TovnikDailyOpenEventState",
                                  DistrictsOnboard = "TovnikDistrictsOnboardEventState",
                                  GlintraOnboard = "TovnikGlintraOnboardEvent",
                                  GlintraSubscription = "TovnikGlintraSubscriptionEventState",
                                  RewardOnboard = "TovnikRewardOnboardEventState",
                                  RewardGlintraPointsOnboard = "TovnikRewardGlintraPointsOnboardEvent",
                                  SeasonalClose = "TovnikSeasonalCloseEventState",
                                  SeasonalElapsed = "TovnikSeasonalElapsedEventState",
                                  SeasonalOpen = "TovnikSeasonalOpenEventState",
                                  SeasonalPassed = "TovnikSeasonalPassedEventState",
                                  SeasonalQuit = "TovnikSeasonalQuitEventState",
                                  SeasonalTargetReached = "TovnikSeasonalTargetReachedEventState",
                                  Welcome = "TovnikWelcomeEventState";
// This one has no turn among the others, and comes once on a device, whoever plays.
inline constexpr std::string_view MatchFirstFail = "TovnikMatchFirstFailEventState";

}  // namespace EventPrefKeys

// `Idle` when nothing is stored.
EventState GetEventPref(std::string_view key);
void SetEventPref(std::string_view key, EventState state);

// Lets a new player see all events, and keeps those for newcomers from whoever signs in later.
class GameEventsPrefs final : public BaseDisposable {
 public:
  GameEventsPrefs();

 private:
  // From a time when this was a number.
  static void TakeOverWelcome();
};

}  // namespace legacy
