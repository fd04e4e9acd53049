#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/data/loot/RewardType.h"
#include "game/town/missions/logic/MissionFace.h"
#include "game/town/missions/logic/MissionLooks.h"

namespace network {
class INetworkClient;
}

namespace town::missions {

// The player's missions as the backend told them last, and which of them the player has seen.
class MissionsLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<missions::MissionsConfig> MissionsConfig;
    Ref<network::INetworkClient> NetworkClient;
    Ref<Property<bool>> HasNewMissions;
    std::optional<missions::StepsDependencies> StepsDependencies;
  };

  explicit MissionsLogic(Ctx ctx);

  // Who has none yet hears of a failure. Otherwise they stay as they were until there is an answer.
  Task<bool> UpdateMissions();
  Observable<> OnUpdateDone() const { return _onUpdateDone; }
  // The reward, to be handed over, if the backend has granted it.
  Task<std::optional<data::RewardMap>> ClaimReward(int64_t id);
  // Of the item that the mission shows.
  Task<std::optional<int64_t>> GetShopItemId(int64_t id);

  // Whether the backend has told them at all.
  bool IsKnown() const { return _updateShown > 0; }
  // In the backend's order.
  const std::vector<QuestLogMission>& Missions() const { return _missions; }
  // Completed ones first, then by section.
  std::vector<QuestLogMission> GetAllMissionsSorted() const;
  // These give nothing when there is none; what they give lasts until the next update.
  const QuestLogMission* Find(int64_t id) const;
  const QuestLogMission* FindBySpecId(std::string_view specBusinessId) const;
  const QuestLogMission* FirstToClaim() const;
  bool IsClaimable(int64_t id) const;
  MissionFace GetFace(const QuestLogMission& mission, LookSize size) const;

  // One that was viewed stays new until that is saved.
  bool IsNew(int64_t id) const { return !_viewedMissionsGlobal.contains(id); }
  void Viewed(int64_t id) { _viewedMissions.insert(id); }
  void SaveViewedMissions();

 private:
  using IconKeys = std::map<int64_t, std::string>;

  void AddDebugOptions();
  Task<bool> Ask(Ref<network::INetworkClient> client);
  void UpdateViewedMissions();
  Task<IconKeys> FindIconKeys(QuestLog log);
  // Empty for an item that can't be had.
  Task<std::string> FindItemIconKey(int64_t shopItemId);
  void MarkClaimed();
  void UpdateHasNew();

  Ctx _ctx;
  Ref<Command<>> _onUpdateDone = AddTo(this, New<Command<>>());
  std::vector<QuestLogMission> _missions;
  IconKeys _iconKeysByMissionId;
  std::set<int64_t> _viewedMissionsGlobal, _viewedMissions;
  // Granted, or being asked for.
  std::set<int64_t> _claimedMissions, _claimsUnderWay;
  // Updates may overtake each other; an older one never replaces a newer.
  int _updatesBegun = 0, _updateShown = 0;
};

}  // namespace town::missions
