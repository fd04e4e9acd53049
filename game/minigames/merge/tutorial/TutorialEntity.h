#pragma once

#include "game/minigames/merge/tutorial/TutorialSaveLogic.h"
#include "game/minigames/merge/tutorial/TutorialStates.h"

namespace minigames::merge {

// Teaches the game. Whenever something has changed and no step is running, it looks for the first one whose time has
// come. A step that has ended in any way doesn't come again.
class TutorialEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<SceneConfig> Scene;
    GameParts Game;
    Ref<ItemInfoDisplayLogic> ItemInfo;
    std::set<std::string> PassedSteps;
    TutorialSaveLogic::RequestPassStep RequestPassStep;
  };

  explicit TutorialEntity(Ctx ctx);

  // Nothing while none runs.
  const Ref<BaseState>& CurrentState() const { return _state; }

 private:
  void OnDispose() override;

  // In the next frame, when all that belongs to the change has happened.
  Task<> UpdateState();
  void ClearOldStateAndUpdate();

  bool IsPassed(Steps step) const;
  bool IsDue(Steps step) const;
  // Nothing if there is nothing on the board to show it with.
  Ref<BaseState> TryMakeState(Steps step) const;

  Ref<BaseState> TryMerge(Steps step, std::string_view metaId) const;
  Ref<BaseState> TryMergeOntoLocked(Steps step, std::string_view metaId) const;
  Ref<BaseState> TryTapGenerator(Steps step, std::string requiredItemIdPair = "") const;
  Ref<BaseState> TryTakeFromInventory(Steps step) const;
  Ref<BaseState> TryExplain(Steps step, std::string_view name, bool showIcon,
                            const std::function<bool(const ItemMeta&)>& isMeant) const;

  Ctx _ctx;
  const Board& _board;
  Ref<TutorialSaveLogic> _save;
  BaseState::BaseCtx _baseCtx;
  Ref<BaseState> _state;
};

}  // namespace minigames::merge
