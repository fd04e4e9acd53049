#pragma once

#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/data/events/SeasonalEvents.h"

namespace legacy {

enum class SeasonalEventType : uint8_t { NONPROGRESSIVE_SEASONAL_EVENT, PROGRESSIVE_SEASONAL_EVENT };
BOOST_DESCRIBE_ENUM(SeasonalEventType, NONPROGRESSIVE_SEASONAL_EVENT, PROGRESSIVE_SEASONAL_EVENT)

// A season that the backend has announced, and whether it runs. It ends when the backend tells of it no longer.
class EventData final : public BaseDisposable {
 public:
  // The lead is by how many seconds the backend's clock is ahead of the game's. Throws `BadData` for an unknown type.
  EventData(data::Events announced, double serverLead);

  const data::Events& Announced() const { return _announced; }
  SeasonalEventType Type() const { return _type; }

  Ref<ReadOnlyProperty<bool>> IsAvailable() const { return _isAvailable; }
  // In whole seconds; none when that has come.
  Ref<ReadOnlyProperty<TimeSpan>> TimeLeftToStart() const { return _timeLeftToStart; }
  Ref<ReadOnlyProperty<TimeSpan>> TimeLeftToEnd() const { return _timeLeftToEnd; }

  const Ref<Property<bool>> IsShowNotification = New<Property<bool>>(false);

  // As a fresh list tells it.
  void SetServerLead(double lead);

 private:
  void Refresh();
  void OnDispose() override { _isAvailable->Set(false); }

  const data::Events _announced;
  const SeasonalEventType _type;
  double _serverLead;
  const Ref<Property<bool>> _isAvailable = New<Property<bool>>(false);
  const Ref<Property<TimeSpan>> _timeLeftToStart = New<Property<TimeSpan>>();
  const Ref<Property<TimeSpan>> _timeLeftToEnd = New<Property<TimeSpan>>();
};

}  // namespace legacy
