#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"

namespace legacy {

class BuildingView;

enum class DailyStatus : uint8_t {
  Unavailable,
  Available,
  Unlocked,     // the player has quests, but their building has no place yet
  WasAvailable  // the building stands, but there are no quests for the player
};
BOOST_DESCRIBE_ENUM(DailyStatus, Unavailable, Available, Unlocked, WasAvailable)

// Whether the player gets quests each day, as subscribers do. These are found in a building of their own.
class DailyInfo final : public BaseDisposable {
 public:
  struct Ctx {
    // Empty until the player is known.
    Ref<ReadOnlyProperty<std::string>> UserId;
    // From when on it can be told whether the building stands.
    Ref<ReadOnlyProperty<bool>> AreBuildingsShown;
    std::function<std::vector<Ref<BuildingView>>()> GetBuildings;
    Ref<ReadOnlyCommand<Ref<BuildingView>>> BuildingPurchased;
  };

  explicit DailyInfo(Ctx ctx);

  Ref<ReadOnlyProperty<DailyStatus>> Status() const { return _status; }
  // Whether there are quests that the player hasn't looked at.
  Ref<ReadOnlyProperty<bool>> HasNewMissions() const { return _hasNewMissions; }
  void SetViewed() { _hasNewMissions->Set(false); }

  // Nothing changes until it is answered.
  Task<> RequestStatus();
  // The backend has no more quests for the player.
  void EndDaily();

 private:
  void UpdateStatus();

  Ctx _ctx;
  Ref<Property<DailyStatus>> _status = AddTo(this, New<Property<DailyStatus>>());
  Ref<Property<bool>> _hasNewMissions = AddTo(this, New<Property<bool>>(false));
  bool _hasDaily = false, _hasBuilding = false;
};

}  // namespace legacy
