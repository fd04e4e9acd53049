#pragma once

#include "engine/streams/Command.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/town/map/completion/DistrictConstructionCompletion.h"

namespace network {
class INetworkClient;
}

namespace town::map {

// Keeps how far each district has been built, as the backend has last told it.
class DistrictCompletionsLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<network::INetworkClient> NetworkClient;
    std::vector<DistrictConstructionCompletion> Initial;
    // Comes when the town has a new district, whose tags only the backend knows.
    Observable<> RefreshIndicators;
  };

  explicit DistrictCompletionsLogic(Ctx ctx);

  Ref<ReadOnlyCompletions> Completions() const { return _completions; }
  // From 0 to 1; 0 for a district that the backend hasn't told of.
  float CompletionOf(int64_t districtId) const;

  // Asks the backend again, and tells of every district in its answer. A failure changes and tells nothing.
  Task<std::vector<IndicatorRefreshEvent>> RefreshIndicators();
  // The same while nobody waits for it, until there is an answer.
  Task<std::vector<IndicatorRefreshEvent>> UpdateIndicators();
  // After each of these that has succeeded, whoever has asked for it.
  Observable<std::vector<IndicatorRefreshEvent>> Refreshed() const { return _refreshed; }

 private:
  using Answer = std::optional<std::vector<DistrictConstructionCompletion>>;

  Task<std::vector<IndicatorRefreshEvent>> Take(Task<Answer> question);
  void Keep(const std::vector<DistrictConstructionCompletion>& completions);

  Ref<network::INetworkClient> _networkClient;
  // Numbers of requests: an older answer may come after a newer one.
  int _lastAsked = 0, _lastAnswered = 0;
  Ref<Dictionary<int64_t, DistrictConstructionCompletion>> _completions;
  Ref<Command<std::vector<IndicatorRefreshEvent>>> _refreshed =
      AddTo(this, New<Command<std::vector<IndicatorRefreshEvent>>>());
};

}  // namespace town::map
