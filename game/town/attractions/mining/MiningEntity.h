#pragma once

#include "game/data/map/MapItem.h"
#include "game/town/attractions/mining/MiningLogic.h"
#include "game/town/attractions/mining/screens/MiningCard.h"
#include "game/town/input/Interactions.h"
#include "game/town/rewards/RewardEvents.h"
#include "game/town/sounds/SoundType.h"
#include "game/town/ui/IUiCommon.h"

namespace analytics {
class IReportAnalytics;
}
namespace content {
class KeyedAssetLoader;
}
namespace town {
class WaitSign;
struct RewardsConfig;
}  // namespace town

namespace town::UiWidgetIds {
inline constexpr auto Mining = "Mining";
inline constexpr auto MiningInfo = "MiningInfo";
}  // namespace town::UiWidgetIds

namespace town::attractions {

class MiningUIEntity;
struct MiningConfig;

// A district that is built far enough gives a reward in each period. A tap on its star claims that, and one on its
// gauge opens the screen that tells what there is to come. Amounts and periods are the backend's.
class MiningEntity final : public BaseDisposable {
 public:
  struct Ctx {
    MiningLogic::Ctx Logic;
    Ref<content::KeyedAssetLoader> AssetLoader;
    // May be missing.
    Ref<analytics::IReportAnalytics> Analytics;
    Observable<ClickInteraction> SceneClick;
    std::function<int64_t(const Ref<MiningIndicatorView>&)> GetDistrictIdByIndicatorView;
    std::function<Ref<data::DistrictMapItem>(int64_t)> GetDistrictMetaById;

    Ref<MiningConfig> Config;
    Ref<IUiCommon> UiCommon;
    Ref<ReadOnlyProperty<bool>> IsMainScreenIdle;
    Ref<town::WaitSign> WaitSign;
    Ref<Command<SoundType>> PlaySound;
    Ref<Command<RewardObtainConfig>> OpenRewardObtain;
    Ref<Command<RewardReceivedEvent>> RewardReceived;
    // See `IUserResources`.
    std::function<std::shared_ptr<void>()> BeginClaim;
    Ref<town::RewardsConfig> RewardsConfig;
    std::function<void(data::RewardType, int)> ShowRewardInfo;
  };

  explicit MiningEntity(Ctx ctx);

  // Does nothing while that district's last claim lasts. A card needs no sign, as it has its own.
  Task<> ClaimReward(int64_t districtId, Ref<WaitSign> sign = nullptr);

 private:
  void OnDispose() override;
  void CreateScreens();
  void OnSceneClick(const ClickInteraction& click);
  void OpenMiningScreen(int64_t districtId);
  void OpenMiningInfoScreen();
  MiningCard GetCard(int64_t districtId) const;
  Task<> Collect(int64_t districtId, Ref<WaitSign> sign);
  Task<> HandOver(data::RewardMap rewards);
  void ReadAmountsAgain(int64_t districtId);
  void UpdatePossibleRewards();
  // These answer whether they could be read.
  Task<bool> FetchAllDistrictPossibleRewards();
  Task<bool> FetchTimeStamp();

  Ctx _ctx;
  Ref<MiningLogic> _miningLogic;
  // Absent while mining is switched off.
  Ref<MiningUIEntity> _miningUI;
  // In the order of the screen.
  tsl::ordered_map<int64_t, std::vector<PossibleRewards>> _districtsPossibleRewards;
  // By how much the server's clock is ahead of the device's.
  TimeSpan _serverOffset{};
  std::set<int64_t> _claiming;
  int _askers = 0;
};

}  // namespace town::attractions
