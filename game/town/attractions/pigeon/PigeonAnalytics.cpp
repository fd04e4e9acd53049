/*
 * Turns the pigeon's states, rewards and taps into named members of analytics events. The caller
 * picks the event in three of the forms; the fourth has a fixed one and works out the duration
 * itself.
 */
#include "game/town/attractions/pigeon/PigeonAnalytics.h"

#include "engine/frame/Calendar.h"

namespace town::attractions {

using analytics::AnalyticsEvents;
using analytics::IReportAnalytics;

namespace {

const char* NameOfState(bool isAvailable) { return isAvailable ? "noSleep" : "sleep"; }

}  // namespace

void SendPigeonStateEvent(IReportAnalytics& reports, AnalyticsEvents event, bool isAvailable) {
  analytics::Send(reports, event, {{"pigeon_state", NameOfState(isAvailable)}});
}

void SendPigeonBubbleEvent(IReportAnalytics& reports, AnalyticsEvents event, bool isAvailable, int energyCount) {
  analytics::Send(reports, event, {{"pigeon_state", NameOfState(isAvailable)}, {"energy_count", energyCount}});
}

void SendPigeonRewardEvent(IReportAnalytics& reports, AnalyticsEvents event, data::RewardType type, int amount) {
  analytics::Send(reports, event, {{"reward_type", NameOf(type)}, {"reward_amount", amount}});
}

// The duration runs from the first tap until this call, in seconds with a fraction: 2500 ms are
// sent as 2.5. Without a first tap it is zero.
void SendPigeonMainScreenTapped(IReportAnalytics& reports, bool isWin, int tapCount, std::optional<DateTime> firstTap) {
  std::chrono::duration<double> duration = firstTap ? The<Calendar>().UtcNow() - *firstTap : TimeSpan();
  analytics::Send(reports, AnalyticsEvents::pigeon_main_screen_tapped,
                  {{"tap_result", isWin}, {"tap_count", tapCount}, {"tap_duration", duration.count()}});
}

}  // namespace town::attractions
