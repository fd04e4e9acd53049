/*
 * Checks in one pass which missions become quests and what their cards show. The log holds four
 * missions that differ only in id and prediction type, so whichever is left tells how the type was
 * matched.
 */
#include "game/town/minigames/merge/PredictableQuests.h"

#include "engine/assets/Assets.h"
#include "engine/test/TestGame.h"

namespace town::minigames {

TEST(MergePredictableQuests, AreTheMissionsOfAKnownKindWithTheirMostTellingReward) {
  TestGame game;
  auto rewards = New<RewardsConfig>();
  rewards->Rewards = {{.Type = data::RewardType::Experience, .RewardSprite = The<Assets>().Load<Sprite>("star")},
                      {.Type = data::RewardType::ActionPoints, .RewardSprite = The<Assets>().Load<Sprite>("energy")}};
  missions::QuestLog log;
  // An empty kind, a wrong case, a number and the exact name. Only the last may pass, and it gets
  // id 4.
  for (auto* kind : {"", "Merge_quantity", "2", "merge_quantity"}) {
    missions::QuestLogMission mission{.Id = int64_t(log.Missions.size()) + 1};
    mission.Progress.Counter = {.Current = 4, .Target = 9};
    mission.MissionSpec.ClientParameters.PredictionType = kind;
    // Energy comes first in the priorities, but the mission brings none, so the choice must fall
    // on the 30 experience and the star.
    mission.MissionSpec.LootPackage.Experience = 30;
    mission.UnlockingMeta = {.MetaId = 7};
    log.Missions.push_back(mission);
  }
  log.Metas = {{.Id = 7, .AssetKey = "buildings/bakery"}};

  auto quests = PredictableQuestsOf(log, *rewards, {data::RewardType::ActionPoints, data::RewardType::Experience});
  // Stops the test if the count is wrong, before quests[0] is read.
  ASSERT_EQ(quests.size(), 1);
  EXPECT_EQ(quests[0].Id, 4);
  EXPECT_EQ(quests[0].Progress->Value(), 4);
  EXPECT_EQ(quests[0].Reward.Count, 30);
  EXPECT_EQ(quests[0].Reward.Picture, rewards->Rewards[0].RewardSprite);
  EXPECT_EQ(quests[0].PreviewKey, "previews/buildings/bakery");
}

}  // namespace town::minigames
