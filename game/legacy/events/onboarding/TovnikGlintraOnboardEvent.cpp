/*
 * Points at the Glintra element, for players without Glintra, and then at the services, going on
 * after each tap.
 */
#include "game/legacy/events/onboarding/TovnikGlintraOnboardEvent.h"

#include "engine/tasks/CompletionSource.h"
#include "engine/tasks/Waits.h"
#include "game/api/player/GlintraPointsParser.h"
#include "game/legacy/events/GameEventsPrefs.h"

namespace legacy {

using enum MSElementType;

Task<> TovnikGlintraOnboardEvent::Guide() {
  // Who leaves in the middle has seen enough.
  SetEventPref(EventPrefKeys::GlintraOnboard, EventState::Completed);
  if (!The<api::ApiData>().Get<api::GlintraPointsParser>()->HasGlintra()) {
    co_await PointAt({Glintra, "Glintra", "glintra_landing_screen_show"});
    // The first tap leads away from the main screen, so the second pointer waits for it to be
    // idle. Disposal must end the wait too.
    co_await WaitUntil([this] { return IsDisposed() || _isMainScreenIdle->Value(); });
    if (IsDisposed()) co_return;
  }
  co_await PointAt({Services, "Earn", "landing_service_show"});
  Complete();
}

Task<> TovnikGlintraOnboardEvent::PointAt(MenuLesson lesson) {
  CompletionSource<> followed;
  // The callback holds its own copy of the source, as this function returns before the tap.
  PointAtMenu(lesson, [followed] { followed.Complete(); });
  return followed.GetTask();
}

}  // namespace legacy
