#include "engine/frame/Calendar.h"

#include <ctime>

#include "engine/frame/Clock.h"

namespace engine {

namespace {

// In whole milliseconds, so that sixty frames make a second exactly.
TimeSpan TimeOfFrames() {
  return std::chrono::round<std::chrono::milliseconds>(std::chrono::duration<double>(The<Clock>().RealTime()));
}

}  // namespace

DateTime Calendar::UtcNow() const {
  if (_followsFrames) return DateTime(TimeOfFrames() + _shift);
  return std::chrono::floor<TimeSpan>(std::chrono::system_clock::now()) + _shift;
}

TimeSpan Calendar::UtcOffset(DateTime time) const {
  if (_utcOffset) return *_utcOffset;
  std::time_t seconds = std::chrono::floor<std::chrono::seconds>(time).time_since_epoch().count();
  std::tm local{};
  return std::chrono::seconds(localtime_r(&seconds, &local) ? local.tm_gmtoff : 0);
}

LocalTime Calendar::ToLocal(DateTime time) const { return LocalTime(time.time_since_epoch() + UtcOffset(time)); }

DateTime Calendar::ToUtc(LocalTime time) const {
  // The offset depends on the moment that is sought, so the first answer is a guess.
  DateTime asIfUtc(time.time_since_epoch());
  return asIfUtc - UtcOffset(asIfUtc - UtcOffset(asIfUtc));
}

void Calendar::FollowFrames(DateTime now) {
  _followsFrames = true;
  _shift = now.time_since_epoch() - TimeOfFrames();
}

}  // namespace engine
