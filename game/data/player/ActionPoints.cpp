#include "game/data/player/ActionPoints.h"

#include "engine/data/PlainField.h"
#include "engine/data/Records.h"

namespace data {

namespace {

// The backend says null for the usual period.
class RestorationPeriodConverter final : public PlainField<TimeSpan> {
  TimeSpan From(const Json& data) const override {
    return data.is_null() ? std::chrono::minutes(2) : FromJson<TimeSpan>(data);
  }
  Json To(const TimeSpan& period) const override { return ToJson(period); }
};

}  // namespace

void ActionPoints::Fields(engine::Fields& f) {
  f("userId", UserId);
  f("currentAmount", CurrentAmount);
  f("capacity", Capacity);
  f("nextPointRestoredInSec", NextPointRestoredInSec, FieldOption::NullIsMissing);
  f.Through<RestorationPeriodConverter>("restorationPeriod", RestorationPeriod);
}

}  // namespace data
