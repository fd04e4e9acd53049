#pragma once

namespace engine {

// A length of time: `TimeSpan(90s)`.
using TimeSpan = std::chrono::microseconds;

// A moment, the same all over the world. One that was never set is the beginning of 1970.
using DateTime = std::chrono::sys_time<TimeSpan>;

// Reads ISO 8601: "2025-02-14T09:30:00.25+03:00". Without a zone it is UTC, without a time midnight.
std::optional<DateTime> ParseDateTime(std::string_view text);

// In UTC, with a fraction only where there is one: "2025-02-14T06:30:00.25Z".
std::string ToIsoText(DateTime time);

// Reads the durations of XML Schema: "P1DT2H30M1.5S", "-PT5M". A year counts as 365 days and a month as 30.
std::optional<TimeSpan> ParseTimeSpan(std::string_view text);

// With all of hours, minutes and seconds, and days where there are any: "PT1H30M0S".
std::string ToIsoText(TimeSpan span);

}  // namespace engine
