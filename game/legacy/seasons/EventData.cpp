/*
 * Turns the announced start and end of a season into countdowns and a flag, worked out anew each
 * frame and whenever the lead changes. An unknown type throws before anything is subscribed.
 */
#include "game/legacy/seasons/EventData.h"

#include "engine/frame/Clock.h"
#include "engine/streams/Timers.h"

namespace legacy {

namespace {

SeasonalEventType TypeOf(const data::Events& announced) {
  if (auto type = ParseEnum<SeasonalEventType>(announced.Type, LetterCase::Exact)) return *type;
  throw BadData(fmt::format("The season {} is of an unknown type: {}", announced.SeasonalBusinessId, announced.Type));
}

}  // namespace

EventData::EventData(data::Events announced, double serverLead)
    : _announced(std::move(announced)), _type(TypeOf(_announced)), _serverLead(serverLead) {
  Refresh();
  AddTo(this, EveryFrame().Subscribe([this] { Refresh(); }));
}

void EventData::SetServerLead(double lead) {
  _serverLead = lead;
  Refresh();
}

// By the time that really passes, as the player may set their clock.
void EventData::Refresh() {
  double serverNow = The<Clock>().RealTime() + _serverLead;
  auto until = [&](int64_t moment) {
    // Rounded up, so that zero means the moment has come: 1.2 seconds left give 2, and half a
    // second past gives 0.
    return TimeSpan(std::chrono::seconds(std::max<int64_t>(0, std::llround(std::ceil(double(moment) - serverNow)))));
  };
  _timeLeftToStart->Set(until(_announced.StartAt));
  _timeLeftToEnd->Set(until(_announced.EndAt));
  // The start belongs to the season, and the end no longer does.
  _isAvailable->Set(_timeLeftToStart->Value() == TimeSpan() && _timeLeftToEnd->Value() > TimeSpan());
}

}  // namespace legacy
