#include "game/legacy/seasons/EventData.h"

#include "engine/frame/Calendar.h"
#include "engine/streams/Timers.h"

namespace legacy {

namespace {

SeasonalEventType TypeOf(const data::Events& announced) {
  if (auto type = ParseEnum<SeasonalEventType>(announced.Type, LetterCase::Exact)) return *type;
  throw BadData(fmt::format("The season {} is of an unknown type: {}", announced.SeasonalBusinessId, announced.Type));
}

}  // namespace

EventData::EventData(data::Events announced, TimeSpan localTimeOffset)
    : _announced(std::move(announced)), _type(TypeOf(_announced)), _localTimeOffset(localTimeOffset) {
  Refresh();
  AddTo(this, EveryFrame().Subscribe([this] { Refresh(); }));
}

void EventData::SetLocalTimeOffset(TimeSpan offset) {
  _localTimeOffset = offset;
  Refresh();
}

// By the date, as no timer goes on while the game is put away.
void EventData::Refresh() {
  using std::chrono::seconds;
  DateTime serverNow = The<Calendar>().UtcNow() - _localTimeOffset;
  auto until = [&](int64_t moment) {
    return std::max(TimeSpan(), TimeSpan(std::chrono::ceil<seconds>(DateTime(seconds(moment)) - serverNow)));
  };
  _timeLeftToStart->Set(until(_announced.StartAt));
  _timeLeftToEnd->Set(until(_announced.EndAt));
  _isAvailable->Set(_timeLeftToStart->Value() == TimeSpan() && _timeLeftToEnd->Value() > TimeSpan());
}

}  // namespace legacy
