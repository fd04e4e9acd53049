/*
 * Counts what happens in the game towards the quests of the matching type, without waiting for the
 * backend. Progress is written through a pointer, so those who hold the same `Progress` see it at
 * once.
 */
#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/merge/quests/QuestData.h"

namespace minigames::merge {

// Lets the town's quests move on at once with what the player does.
class QuestsPredictLogic final : public BaseDisposable {
 public:
  explicit QuestsPredictLogic(std::vector<QuestData> quests) : _quests(std::move(quests)) {}

  void OrderCompleted() const { AddProgress(1, QuestPredictType::orders_completed); }
  void CoinsObtained(int amount) const { AddProgress(amount, QuestPredictType::coins_collected); }
  void ItemsCombined() const { AddProgress(1, QuestPredictType::merge_quantity); }

 private:
  void AddProgress(int progress, QuestPredictType type) const {
    for (auto& quest : _quests) {
      // Stops at the target: at 8 of 10, five more coins give 10, not 13.
      if (quest.Type == type) quest.Progress->Set(std::min(quest.Target, quest.Progress->Value() + progress));
    }
  }

  std::vector<QuestData> _quests;
};

}  // namespace minigames::merge
