#pragma once

#include "engine/streams/Collection.h"
#include "game/api/screens/MainScreenData.h"
#include "game/legacy/events/GameEvent.h"

namespace legacy {

// Tells the player what is new at the partners, as soon as there is nothing but the town before them.
class TovnikServiceEvent final : public GameEvent, public IGameEventRepeated {
 public:
  struct Ctx {
    Ref<ReadOnlyProperty<bool>> IsMainScreenIdle;
    // Gets what there is to be told.
    Ref<Collection<api::ServiceEventInfo>> ServiceEvents;
  };

  explicit TovnikServiceEvent(Ctx ctx);

  void Refresh() override;

 private:
  void OnRun() override;
  void SetEvents(const std::vector<api::ServiceEventInfo>& events);
  void Update();

  Ctx _ctx;
};

}  // namespace legacy
