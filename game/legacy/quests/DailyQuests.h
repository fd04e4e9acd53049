#pragma once

#include "engine/streams/Command.h"
#include "engine/tasks/Task.h"
#include "game/api/errors/ErrorHandler.h"
#include "game/api/requests/ApiRequest.h"
#include "game/api/rewards/RewardData.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/legacy/quests/DailyQuest.h"

namespace legacy {

class DailyInfo;

// The quests that the player has today. Whoever uses a partner's service gets on with them, and the backend rewards
// what is done by itself.
class DailyQuests final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<DailyInfo> Info;
    // Empty until the player is known.
    Ref<ReadOnlyProperty<std::string>> UserId;
    // Tells others what the player has got.
    Ref<Command<api::RewardData>> RewardClaimed;
  };

  explicit DailyQuests(Ctx ctx) : _ctx(std::move(ctx)) {}

  const std::vector<DailyQuest>& AllQuests() const { return _quests; }
  Observable<> QuestsChanged() const { return _questsChanged; }
  // While the backend is asked.
  Ref<ReadOnlyProperty<bool>> IsLoading() const { return _isLoading; }
  // What quests have brought since the last time that the player was told of it.
  Observable<api::RewardData> Earned() const { return _earned; }

  // Brings them up to date, which leads to `QuestsChanged`, also if nothing has changed. The backend is asked once in a
  // minute. In silence, nobody is told that it fails.
  void RequestQuests(api::Failures failures = api::Failures::Reported);
  // The player may have got on with them: the backend is asked in any case.
  void SetDirty() { _requestedAt.reset(); }

 private:
  Task<> Load();
  void OnRefused(const api::ApiResponse& response);
  void Fail(api::ErrorType error);
  void TellRewards();

  Ctx _ctx;
  std::vector<DailyQuest> _quests;
  // In real time; nothing when the last answer is no longer good.
  std::optional<double> _requestedAt;
  Ref<Property<bool>> _isLoading = New<Property<bool>>(false);
  api::Failures _failures = api::Failures::Reported;
  Subject<> _questsChanged{this};
  Subject<api::RewardData> _earned{this};
};

}  // namespace legacy
