#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/merge/quests/QuestData.h"

namespace minigames::merge {

class QuestUiView;

// Shows one of the town's quests beside the orders. Once it is done, it leads to its reward, which waits in the town.
class QuestEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<QuestUiView> View;
    std::vector<QuestData> PredictableQuests;
    // The tutorial wants the player's whole attention.
    Ref<ReadOnlyProperty<bool>> IsMandatoryTutorialStep;
    // Leaves the game for the quest's reward.
    std::function<void(int64_t)> GoToCollectReward;
  };

  // After a step of the tutorial that hid it.
  static constexpr float QuestShowDelay = 0.65f;

  explicit QuestEntity(Ctx ctx);

 private:
  void Show(const QuestData& quest);
  Task<> LoadPreview(std::string key);
  Task<> ShowProgress();
  void HandleClick() const;

  Ctx _ctx;
  QuestData _quest;
  // Once the card tells so.
  bool _isCollectable = false;
};

}  // namespace minigames::merge
