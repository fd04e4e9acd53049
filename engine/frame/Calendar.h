#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Runtime.h"

namespace engine {

// What the clock on the player's wall shows.
using LocalTime = std::chrono::local_time<TimeSpan>;

// The date and the time of day. Nothing else asks the system for them, so that tests and hurried runs can have them
// pass with the frames.
//
//     std::chrono::year_month_day today(std::chrono::floor<std::chrono::days>(The<Calendar>().LocalNow()));
//
class Calendar final : public Module {
 public:
  DateTime UtcNow() const;
  LocalTime LocalNow() const { return ToLocal(UtcNow()); }

  // By how much the player's zone is ahead of UTC at that moment.
  TimeSpan UtcOffset(DateTime time) const;
  LocalTime ToLocal(DateTime time) const;
  DateTime ToUtc(LocalTime time) const;

  // From now on it goes by the real time of the game's `Clock`, beginning with this moment.
  void FollowFrames(DateTime now);
  // As if the device's clock were set, or the game had been put away: no timer notices.
  void Jump(TimeSpan by) { _shift += by; }
  // Instead of the system's zone.
  void SetUtcOffset(TimeSpan offset) { _utcOffset = offset; }

 private:
  TimeSpan _shift{};
  std::optional<TimeSpan> _utcOffset;
  bool _followsFrames = false;
};

}  // namespace engine
