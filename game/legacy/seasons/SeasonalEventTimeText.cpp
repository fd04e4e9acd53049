/*
 * Turns the time left into a short text and keeps it current, counting to the end of an open
 * season and to the start of another.
 */
#include "game/legacy/seasons/SeasonalEventTimeText.h"

#include "game/core/localization/Localize.h"

namespace legacy {

namespace {

constexpr const char *HoursKey = "{@ui_hours_short}", *DaysKey = "{@ui_days_short}";

std::string Count(int64_t count, const char* unit) {
  return count > 0 ? std::to_string(count) + core::Localize(unit).ToString() : "";
}

}  // namespace

std::string DescribeTimeLeft(TimeSpan left) {
  // Whole hours, at least one: 53.5 hours become 2 days and 5 hours, 10 minutes become 1 hour.
  int64_t hours = std::max<int64_t>(1, std::chrono::floor<std::chrono::hours>(left).count());
  return Count(hours / 24, DaysKey) + Count(hours % 24, HoursKey);
}

SeasonalEventTimeText::SeasonalEventTimeText(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.IsEventAvailable->Subscribe([this](bool isAvailable) {
    auto& left = isAvailable ? _ctx.TimeLeftToEnd : _ctx.TimeLeftToStart;
    // Setting the new subscription drops the earlier one, so the two countdowns don't both write
    // the text.
    _countdown->Set(left->Subscribe([this](TimeSpan time) { _ctx.TimeText->Set(DescribeTimeLeft(time)); }));
  }));
}

}  // namespace legacy
