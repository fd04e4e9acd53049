#pragma once

#include "engine/streams/Property.h"
#include "engine/tasks/Task.h"
#include "game/content/TemplatePool.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/core/input/BuildModeType.h"
#include "game/legacy/districts/DistrictMining.h"
#include "game/legacy/rewards/flights/RewardVfxSpawnParams.h"

namespace legacy {

class MiningStarView;
class TerminalView;

// The terminals on the map. One shows how far its region has come and leads to the region's card, and the star over it
// gives the player what the region has earned.
class TerminalsEntity final : public BaseDisposable {
 public:
  struct Ctx {
    std::vector<Ref<TerminalView>> Terminals;
    Ref<MiningStarView> StarView;
    Observable<Ref<Object>> TapPerform;
    Ref<DistrictMining> Mining;
    Ref<ReadOnlyProperty<bool>> TapAllowed;
    // While the map is edited, terminals and stars let touches through.
    Ref<ReadOnlyProperty<core::BuildModeType>> BuildMode;
    // Tells when there may be other regions on the map.
    Observable<> RegionsChanged;
    std::function<void(const std::string& regionId)> ShowDistrict;
    Ref<Command<RewardVfxSpawnParams>> PlayRewardVfx;
    // What brings the counter of a reward up to date. Nothing for one without a counter.
    std::function<std::function<void()>(api::RewardType, int count)> GetCounterRefreshAction;
  };

  explicit TerminalsEntity(Ctx ctx);

 private:
  bool IsMapEdited() const { return _ctx.BuildMode->Value() != core::BuildModeType::None; }
  void Update();
  void UpdateStar(const TerminalView& terminal, const DistrictMiningStats* stats);
  void HideStar(const std::string& regionId);

  void OnTapped(const Ref<Object>& tapped);
  Task<> Claim(std::string regionId);
  Task<> Show(api::RewardData loot, Vec3 place);

  Ctx _ctx;
  Ref<content::TemplatePool<MiningStarView>> _pool;
  // By the ids of their regions.
  std::map<std::string, Ref<MiningStarView>> _stars;
  // The region whose star was tapped, until the backend answers.
  std::string _claimedRegion;
};

}  // namespace legacy
