#pragma once

#include "game/town/gameevents/IGameEvent.h"

namespace town {

// The smaller number runs first.
enum class GameEventPriority : uint8_t {
  Maximal = 0,
  Critical = 50,
  High = 100,
  Normal = 150,
  Low = 200,
  Minimal = 255
};

// The queue that runs the town's game events, one at a time.
class IGameEvents {
 public:
  virtual ~IGameEvents() = default;

  virtual void Add(Ref<IGameEvent> event, int priority) = 0;
  void Add(Ref<IGameEvent> event, GameEventPriority priority) { Add(std::move(event), int(priority)); }
};

}  // namespace town
