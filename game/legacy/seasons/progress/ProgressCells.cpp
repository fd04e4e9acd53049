/*
 * Turns the state of a season into what its views draw: a row of cells, a share of the way, and a
 * text for a wait. `DescribeProgress` walks the targets in the order of their numbers and compares
 * each with the current one and its status. `ShareOfWay` looks at points and numbers alone, not at
 * statuses. Nothing is kept between calls, so views call again when the state changes.
 */
#include "game/legacy/seasons/progress/ProgressCells.h"

#include "engine/frame/Calendar.h"
#include "game/core/localization/Localize.h"
#include "game/minigames/frame/events/IEventState.h"

namespace legacy {

using namespace minigames::frame;
using Kind = ProgressCellKind;
using Link = ProgressCell::Link;

namespace {

// Where the player is, and where they are going.
constexpr float NearLink = 0.4f, FarLink = 0.2f;

// An opening time that has passed gives a wait of zero rather than a negative one, which
// `EventCellView` takes as nothing to show.
ProgressCell CellOf(const IReadOnlyEventTarget& target, Kind kind, bool isLast, float linkAlpha) {
  return {
      .Kind = kind,
      .LinkLength = isLast ? Link::Last : Link::Long,
      .LinkAlpha = linkAlpha,
      .TargetId = target.Id(),
      .Reward = target.RewardData().FirstReward(),
      .TimeToOpen = std::max(TimeSpan(), TimeSpan(target.OpeningDateTime() - The<Calendar>().UtcNow())),
  };
}

}  // namespace

std::vector<ProgressCell> DescribeProgress(const IEventState& season, const std::map<std::string, std::string>& items,
                                           bool isStepwise) {
  std::vector<ProgressCell> cells{{.Kind = Kind::Icon}};
  auto targets = season.Targets();
  int current = season.CurrentTargetId();
  // What the last target has taken.
  int start = 0;
  for (auto& [id, target] : targets) {
    bool isLast = id == targets.rbegin()->first;
    // A target below the current one counts as done whatever its status says. The current one does
    // too once its reward is collected, but it keeps the longer link.
    if (id < current || target->Status() == EventTargetStatus::RewardCollected) {
      auto cell = CellOf(*target, items.contains(std::to_string(id)) ? Kind::Gift : Kind::Done, isLast, 1);
      if (id < current) cell.LinkLength = Link::Short;
      cells.push_back(cell);
    } else if (id > current || target->Status() == EventTargetStatus::Unavailable) {
      cells.push_back(CellOf(*target, Kind::Later, isLast, FarLink));
    } else {
      // The game counts its own scores, and the backend all else.
      int points = std::max(target->ProgressCurrent(), season.CurrentProgress());
      // An open current target makes two cells, this one and the next. Stepwise, with 30 for the
      // last target, 50 for this one and 35 points, it shows 5 of 20.
      cells.push_back({.Kind = Kind::Progress,
                       .CurrentPoints = std::max(points - start, 0),
                       .TargetPoints = target->ProgressTarget() - start});
      cells.push_back(CellOf(*target, Kind::Next, isLast, NearLink));
    }
    // Otherwise `start` stays 0, and points are shown against the full price.
    if (isStepwise) start = target->ProgressTarget();
  }
  if (!isStepwise) cells.push_back({.Kind = Kind::Chest, .LinkLength = Link::None});
  return cells;
}

float ShareOfWay(const IEventState& season) {
  auto targets = season.Targets();
  int current = season.CurrentTargetId();
  if (!targets.contains(current)) return 0;
  // Takes targets to be numbered from 1 without gaps. For prices of 100, 250 and 400, target 2 and
  // 175 points, the part is 75 / 150 = 0.5 and the share (1 + 0.5) / 3 = 0.5.
  int start = targets.contains(current - 1) ? targets[current - 1]->ProgressTarget() : 0;
  int length = targets[current]->ProgressTarget() - start;
  // A target that takes no more than the one before counts as done, which also avoids dividing by
  // zero.
  float part = length > 0 ? float(season.CurrentProgress() - start) / float(length) : 1;
  return std::clamp((float(current - 1) + part) / float(targets.size()), 0.0f, 1.0f);
}

std::string DescribeWait(TimeSpan time) {
  using namespace std::chrono;
  // Rounded up before the choice of unit, so 59 minutes and 12 seconds become 60 and read as "1h".
  // Hours are then cut down: 119 minutes are "1h" too.
  int64_t minutes = ceil<std::chrono::minutes>(time).count();
  auto count = [](int64_t number, const char* unit) {
    return std::to_string(number) + core::Localize(unit).ToString();
  };
  return minutes < 60 ? count(minutes, "{@ui_minutes_short}") : count(minutes / 60, "{@ui_hours_short}");
}

}  // namespace legacy
