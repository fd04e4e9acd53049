#pragma once

#include "engine/draw/Sprite.h"
#include "engine/streams/Property.h"

namespace minigames::merge {

// What advances a quest. Missions name these.
enum class QuestPredictType { coins_collected, orders_completed, merge_quantity };
BOOST_DESCRIBE_ENUM(QuestPredictType, coins_collected, orders_completed, merge_quantity)

// What the player gets for a quest, as far as its card shows it.
struct QuestReward {
  Ref<Sprite> Picture;
  int Count = 0;
};

// A mission of the town whose progress the game can foresee. The backend counts for itself.
struct QuestData {
  QuestPredictType Type{};
  int64_t Id = 0;
  int Target = 0;
  Ref<Property<int>> Progress;
  QuestReward Reward;
  // The picture of what the mission unlocks, if it unlocks anything: shown in place of the reward.
  std::string PreviewKey;

  bool IsComplete() const { return Progress->Value() >= Target; }
};

}  // namespace minigames::merge
