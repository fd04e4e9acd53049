#pragma once

#include "engine/streams/Property.h"
#include "game/legacy/events/EventState.h"

namespace legacy {

// Something that comes to the player on the main screen: a lesson, a season, a reward. It decides by itself when it is
// `Ready`, and the `GameEventsTrack` decides which of those that are has its turn.
//
// Once it has that, it stays `Running` until it reports something else: `Completed`, or `Idle` when it has given up and
// may be wanted again. Until then nothing else comes. Most events derive from `GameEvent`, which sees to that.
class IGameEvent : public virtual IDisposable {
 public:
  virtual Ref<ReadOnlyProperty<EventState>> State() const = 0;
  virtual void Run() = 0;
};

// One that isn't disposed when it has completed, but made ready for the next time.
class IGameEventRepeated : public virtual IGameEvent {
 public:
  virtual void Refresh() = 0;
};

}  // namespace legacy
