#pragma once

#include "engine/data/PlainField.h"
#include "engine/data/Records.h"

namespace data {

// The backend says null for the usual period in which a point of energy returns.
class RestorationPeriodConverter final : public PlainField<TimeSpan> {
  TimeSpan From(const Json& data) const override {
    return data.is_null() ? std::chrono::minutes(2) : FromJson<TimeSpan>(data);
  }
  Json To(const TimeSpan& period) const override { return ToJson(period); }
};

}  // namespace data
