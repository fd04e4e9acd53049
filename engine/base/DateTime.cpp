/*
 * Converts moments and durations between ISO 8601 texts and counts of microseconds. Both parsers
 * run one scanner over the text from front to back, and the scan functions take their pieces from
 * it in turn. A missing or oversized piece doesn't stop them but clears a flag in the scanner, so
 * values on the way may be meaningless until the check at the end, which also demands that no text
 * is left. The writers go the other way and split a value into calendar and clock fields.
 */
#include "engine/base/DateTime.h"

namespace engine {

namespace {

namespace chrono = std::chrono;
using namespace std::chrono_literals;

// Takes the pieces of a date or duration from the front of a text. One that isn't there spoils the whole.
class TimeScanner {
 public:
  explicit TimeScanner(std::string_view text) : _rest(text) {}

  bool IsAtEnd() const { return _rest.empty(); }
  bool IsAtDigit() const { return !_rest.empty() && _rest[0] >= '0' && _rest[0] <= '9'; }
  bool HasReadAll() const { return _isSound && IsAtEnd(); }

  void Require(bool condition) { _isSound &= condition; }

  bool Skip(char sign) {
    if (!_rest.starts_with(sign)) return false;
    _rest.remove_prefix(1);
    return true;
  }

  // Stops after `mostDigits` even if more follow; those stay for the next piece. The callers ask
  // for 12 at most, so the number can't overflow.
  int64_t Number(int fewestDigits, int mostDigits) {
    int64_t number = 0;
    int count = 0;
    for (; count < mostDigits && IsAtDigit(); ++count) number = number * 10 + Digit();
    Require(count >= fewestDigits);
    return number;
  }

  int TwoDigitsBelow(int limit) {
    auto number = int(Number(2, 2));
    Require(number < limit);
    return number;
  }

  // Of a second, if there is one. What is finer than a `TimeSpan` is cut off.
  TimeSpan Fraction() {
    TimeSpan fraction{};
    if (!Skip('.')) return fraction;
    Require(IsAtDigit());
    // ".25" adds 2 * 100ms and 5 * 10ms. After the sixth digit the unit has become 0 by integer
    // division, so further digits are consumed without effect.
    for (TimeSpan unit = 100ms; IsAtDigit(); unit /= 10) fraction += unit * Digit();
    return fraction;
  }

 private:
  int Digit() {
    int digit = _rest[0] - '0';
    _rest.remove_prefix(1);
    return digit;
  }

  std::string_view _rest;
  bool _isSound = true;
};

chrono::year_month_day ScanDay(TimeScanner& text) {
  chrono::year year(int(text.Number(4, 4)));
  text.Require(text.Skip('-'));
  chrono::month month(unsigned(text.Number(2, 2)));
  text.Require(text.Skip('-'));
  return year / month / chrono::day(unsigned(text.Number(2, 2)));
}

TimeSpan ScanTimeOfDay(TimeScanner& text) {
  TimeSpan time = chrono::hours(text.TwoDigitsBelow(24));
  text.Require(text.Skip(':'));
  time += chrono::minutes(text.TwoDigitsBelow(60));
  // Seconds may be left out, and a fraction can only follow them.
  if (!text.Skip(':')) return time;
  time += chrono::seconds(text.TwoDigitsBelow(60));
  return time + text.Fraction();
}

// How far the clocks there are ahead of UTC.
TimeSpan ScanZone(TimeScanner& text) {
  if (text.IsAtEnd() || text.Skip('Z')) return {};
  bool isBehind = text.Skip('-');
  text.Require(isBehind || text.Skip('+'));
  TimeSpan offset = chrono::hours(text.TwoDigitsBelow(24));
  // Minutes may come with a colon, without one or not at all: "+03:00", "-0130", "+05". After a
  // colon they are required.
  if (text.Skip(':') || !text.IsAtEnd()) offset += chrono::minutes(text.TwoDigitsBelow(60));
  return isBehind ? -offset : offset;
}

struct TimeUnit {
  char Letter;
  chrono::seconds Length;
};

// Two tables, because M is a month before the T and a minute after it.
constexpr TimeUnit UnitsOfDays[] = {{'Y', chrono::days(365)}, {'M', chrono::days(30)}, {'D', chrono::days(1)}};
constexpr TimeUnit UnitsOfHours[] = {{'H', 1h}, {'M', 1min}, {'S', 1s}};

// Counts of some of the units, in their order: "2H5S".
TimeSpan ScanCounts(TimeScanner& text, std::span<const TimeUnit> units) {
  // So that all six together can't overflow.
  constexpr chrono::seconds longestCount = chrono::days(365 * 10'000);
  TimeSpan sum{};
  // `unit` only moves forward, so a repeated or misplaced letter isn't found: in "1S2M" the search
  // for M begins behind S, at the end.
  for (auto unit = units.begin(); text.IsAtDigit(); ++unit) {
    int64_t count = text.Number(1, 12);
    TimeSpan fraction = text.Fraction();
    while (unit != units.end() && !text.Skip(unit->Letter)) ++unit;
    // Compared by division, since multiplying first could overflow: at most 10'000 years pass.
    // Only seconds may have a fraction.
    bool fits = unit != units.end() && count <= longestCount / unit->Length && (fraction == 0s || unit->Length == 1s);
    text.Require(fits);
    if (!fits) break;
    sum += unit->Length * count + fraction;
  }
  return sum;
}

// Takes no negative fraction. 250000 becomes ".250000" and then ".25".
std::string FractionText(TimeSpan fraction) {
  if (fraction == 0s) return "";
  std::string text = fmt::format(".{:06}", fraction.count());
  return text.substr(0, text.find_last_not_of('0') + 1);
}

}  // namespace

std::optional<DateTime> ParseDateTime(std::string_view isoText) {
  TimeScanner text(isoText);
  chrono::year_month_day date = ScanDay(text);
  // Must come before `sys_days`, which would turn February 30 of 2025 into March 2.
  if (!date.ok()) return {};
  DateTime time = chrono::sys_days(date);
  if (text.Skip('T') || text.Skip(' ')) {
    time += ScanTimeOfDay(text);
    // Clocks ahead of UTC show a later time, so the offset is taken off: 09:30 at +03:00 is 06:30.
    time -= ScanZone(text);
  }
  return text.HasReadAll() ? std::optional(time) : std::nullopt;
}

std::string ToIsoText(DateTime time) {
  // Rounds towards the past, so the time of day isn't negative before 1970 either: one hour before
  // its start is 23:00 of the previous day.
  auto midnight = chrono::floor<chrono::days>(time);
  chrono::year_month_day date(midnight);
  chrono::hh_mm_ss clock(time - midnight);
  return fmt::format("{:04}-{:02}-{:02}T{:02}:{:02}:{:02}{}Z", int(date.year()), unsigned(date.month()),
                     unsigned(date.day()), clock.hours().count(), clock.minutes().count(), clock.seconds().count(),
                     FractionText(clock.subseconds()));
}

std::optional<TimeSpan> ParseTimeSpan(std::string_view isoText) {
  TimeScanner text(isoText);
  bool isNegative = text.Skip('-');
  text.Require(text.Skip('P') && !text.IsAtEnd());
  TimeSpan span = ScanCounts(text, UnitsOfDays);
  if (text.Skip('T')) {
    // Refuses a T with nothing behind it, as in "P1DT".
    text.Require(text.IsAtDigit());
    span += ScanCounts(text, UnitsOfHours);
  }
  return text.HasReadAll() ? std::optional(isNegative ? -span : span) : std::nullopt;
}

std::string ToIsoText(TimeSpan span) {
  // Split without its sign, which then stands once in front: -26 hours are "-P1DT2H0M0S".
  auto wholeDays = chrono::floor<chrono::days>(chrono::abs(span));
  chrono::hh_mm_ss rest(chrono::abs(span) - wholeDays);
  return fmt::format("{}P{}T{}H{}M{}{}S", span < 0s ? "-" : "",
                     wholeDays > 0s ? fmt::format("{}D", wholeDays.count()) : "", rest.hours().count(),
                     rest.minutes().count(), rest.seconds().count(), FractionText(rest.subseconds()));
}

}  // namespace engine
