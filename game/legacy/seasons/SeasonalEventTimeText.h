#pragma once

#include "engine/base/DateTime.h"
#include "engine/streams/Property.h"
#include "engine/streams/SerialDisposable.h"
#include "game/core/entity/BaseDisposable.h"

namespace legacy {

// In days and hours: "2d 5h". The last hour counts as a whole one.
std::string DescribeTimeLeft(TimeSpan left);

// Writes how long a season still runs, or until it begins.
class SeasonalEventTimeText final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<ReadOnlyProperty<bool>> IsEventAvailable;
    Ref<ReadOnlyProperty<TimeSpan>> TimeLeftToStart, TimeLeftToEnd;
    Ref<Property<std::string>> TimeText;
  };

  explicit SeasonalEventTimeText(Ctx ctx);

 private:
  const Ctx _ctx;
  const Ref<SerialDisposable> _countdown = AddTo(this, New<SerialDisposable>());
};

}  // namespace legacy
