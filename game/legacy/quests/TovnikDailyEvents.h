#pragma once

#include "game/api/rewards/RewardData.h"
#include "game/legacy/events/GameEvent.h"

namespace legacy {

class DailyInfo;

// Announces the day's quests, once to each player.
class TovnikDailyOpenEvent final : public GameEvent {
 public:
  struct Ctx {
    Ref<legacy::DailyInfo> DailyInfo;
    Ref<ReadOnlyProperty<bool>> IsMainScreenIdle;
    std::string UserId;
    // The button of the quests comes with it.
    Ref<Property<EventState>> DailyOpenEventState;
  };

  explicit TovnikDailyOpenEvent(Ctx ctx);

 private:
  void OnRun() override;
  std::string PreferenceKey() const;
  void Update();

  Ctx _ctx;
};

// Lets the player have what their quests have brought, as soon as there is nothing but the town before them.
class TovnikDailyRewardEvent final : public GameEvent, public IGameEventRepeated {
 public:
  struct Ctx {
    Observable<api::RewardData> Earned;
    Ref<ReadOnlyProperty<bool>> IsMainScreenIdle;
  };

  explicit TovnikDailyRewardEvent(Ctx ctx);

  void Refresh() override;

 private:
  void OnRun() override;
  void Update();

  Ctx _ctx;
  api::RewardData _reward;
};

}  // namespace legacy
