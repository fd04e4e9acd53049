#pragma once

#include "game/legacy/events/GameEvent.h"

namespace legacy {

// Tells the player one thing about a season, as soon as they have the bare town before them.
class TovnikSeasonalEvent final : public GameEvent, public virtual IGameEventRepeated {
 public:
  struct Ctx {
    Ref<ReadOnlyProperty<bool>> IsMainScreenIdle;
    // Whether the season runs.
    Ref<ReadOnlyProperty<bool>> IsEventAvailable;
    // Whether there is anything to tell. Asked whenever one of the two has changed, and after it was told.
    std::function<bool()> IsDue;
    // Prepares what is to be seen, and remembers that the player knows.
    std::function<void()> Begin;
    std::string ToState;
  };

  explicit TovnikSeasonalEvent(Ctx ctx);

  void Refresh() override;
  void RefreshConditionalState();

 private:
  void OnRun() override;

  Ctx _ctx;
};

}  // namespace legacy
