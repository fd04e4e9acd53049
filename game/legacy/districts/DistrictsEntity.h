#pragma once

#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/legacy/districts/DistrictMining.h"

namespace legacy {

// Keeps what is known of the regions' earnings up to date.
class DistrictsEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<ReadOnlyCommand<bool>> TovnikLoaded;
    // Empty until the player is known.
    Ref<ReadOnlyProperty<std::string>> UserId;
    bool FeatureEnabled = false;
    // Buildings have come, gone or changed places.
    Observable<> BuildingsChanged;
    // As they come from the backend's socket.
    Observable<std::string> Notifications;
    Ref<Command<api::RewardData>> RewardClaimed;
  };

  explicit DistrictsEntity(Ctx ctx);

  const Ref<DistrictMining>& Mining() const { return _mining; }

 private:
  Ref<DistrictMining> _mining;
};

}  // namespace legacy
