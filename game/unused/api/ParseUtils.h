#pragma once

#include "engine/frame/Calendar.h"

// Moments as the backend writes them: seconds since the beginning of 1970, with a fraction.
namespace api::ParseUtils {

inline DateTime UnixTimeStampToUTCDateTime(double seconds) {
  return DateTime(std::chrono::round<std::chrono::milliseconds>(std::chrono::duration<double>(seconds)));
}

// What the player's clock shows then.
inline LocalTime UnixTimeStampToDateTime(double seconds) {
  return The<Calendar>().ToLocal(UnixTimeStampToUTCDateTime(seconds));
}

inline double DateTimeToUnixTimeStamp(DateTime dateTime) {
  return std::chrono::duration<double>(dateTime.time_since_epoch()).count();
}

}  // namespace api::ParseUtils
