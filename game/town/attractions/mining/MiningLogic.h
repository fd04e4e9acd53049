#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/town/attractions/mining/MiningIndicatorView.h"
#include "game/town/map/completion/DistrictCompletionsLogic.h"

namespace town::attractions {

// Keeps what the backend tells of the districts' rewards, and shows it on their gauges. What it fails to tell stays as
// it was.
class MiningLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<network::INetworkClient> NetworkClient;
    Ref<map::DistrictCompletionsLogic> Completions;
    // Of one district, or of all.
    Observable<std::optional<int64_t>> RefreshMining;
    // Without it the gauges still fill, but nothing is asked and no star comes.
    Ref<ReadOnlyProperty<bool>> MiningEnabled;
    std::function<Ref<MiningIndicatorView>(int64_t)> GetIndicatorViewByDistrictId;
  };

  explicit MiningLogic(Ctx ctx);

  std::optional<Mining> MiningOf(int64_t districtId) const;
  Task<> RefreshMining(std::optional<int64_t> districtId);

 private:
  Task<> RefreshOne(int64_t districtId);
  Task<> RefreshAll();
  void FollowTiers(const std::vector<map::IndicatorRefreshEvent>& events);
  void SetIndicators();
  void SetIndicators(int64_t districtId);

  Ctx _ctx;
  std::map<int64_t, Mining> _districtMining;
};

// From 0 to `FullConstruction`, for a completion from 0 to 1.
int ConstructionLevelOf(float completion);

}  // namespace town::attractions
