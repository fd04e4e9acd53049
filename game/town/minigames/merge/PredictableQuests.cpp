/*
 * Turns the town's mission log into quests for the merge-two game, in the log's order. A mission
 * whose prediction type the game doesn't know is left out; the others get their counter, one
 * reward and a picture's key. Nothing is written back to the log.
 */
#include "game/town/minigames/merge/PredictableQuests.h"

#include "engine/base/Enum.h"
#include "game/data/loot/RewardsExtensions.h"

namespace town::minigames {

namespace {

using ::minigames::merge::QuestData;
using ::minigames::merge::QuestPredictType;
using ::minigames::merge::QuestReward;
using missions::QuestLog;
using missions::QuestLogMission;

// Names must match exactly, case included: "merge_quantity" is found, while "Merge_quantity" and
// "2" give nothing.
std::optional<QuestPredictType> TypeOf(const QuestLogMission& mission) {
  for (auto& member : EnumMembers<QuestPredictType>()) {
    if (member.Name == mission.MissionSpec.ClientParameters.PredictionType) return QuestPredictType(member.Value);
  }
  return {};
}

// The order of the priorities decides, not the size of the counts. With energy before experience,
// a mission that brings 30 experience and no energy gives 30 experience. If none of the kinds is
// there, the reward is empty.
QuestReward RewardOf(const QuestLogMission& mission, const RewardsConfig& rewards,
                     const std::vector<data::RewardType>& priorities) {
  auto counts = data::ToRewardTypesDictionary(mission.MissionSpec.LootPackage);
  for (auto type : priorities) {
    auto found = counts.find(type);
    if (found != counts.end() && found->second > 0) return {rewards.GetRewardLook(type).RewardSprite, found->second};
  }
  return {};
}

std::string PreviewOf(const QuestLogMission& mission, const QuestLog& log) {
  // Without an unlocking meta the id is empty and matches none, so the key is empty too.
  auto id = mission.UnlockingMeta ? mission.UnlockingMeta->MetaId : std::nullopt;
  auto meta = std::ranges::find_if(log.Metas, [&](auto& meta) { return id == meta.Id; });
  return meta == log.Metas.end() ? "" : "previews/" + meta->AssetKey;
}

}  // namespace

std::vector<QuestData> PredictableQuestsOf(const QuestLog& log, const RewardsConfig& rewards,
                                           const std::vector<data::RewardType>& priorities) {
  std::vector<QuestData> quests;
  for (auto& mission : log.Missions) {
    auto type = TypeOf(mission);
    if (!type) continue;
    auto& counter = mission.Progress.Counter;
    // The progress starts as a copy of the counter, so the game can advance it without changing
    // the log.
    quests.push_back({.Type = *type,
                      .Id = mission.Id,
                      .Target = counter.Target,
                      .Progress = New<Property<int>>(counter.Current),
                      .Reward = RewardOf(mission, rewards, priorities),
                      .PreviewKey = PreviewOf(mission, log)});
  }
  return quests;
}

}  // namespace town::minigames
