#pragma once

#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/match3/board/LevelChannels.h"
#include "game/minigames/match3/config/FeatureConfigs.h"
#include "game/minigames/match3/screens/UIFeature.h"
#include "game/minigames/match3/tutorial/TutorialData.h"

namespace match3 {

class GuideView;

// What the tutorial's steps are made of. Each ends when the player has done as told, and is cancelled with the level.
class TutorialSteps final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<LevelChannels> Channels;
    Ref<UIFeature> Screens;
    UIConfig::Tutorial TutorialScreens;
  };

  // Alone on the white list, it keeps fingers off the whole board.
  static constexpr IntVec2 NoCell{-1, -1};

  explicit TutorialSteps(Ctx ctx);

  // The bubble comes so many seconds later. The board can't be touched from now on.
  Task<> Explain(BubbleData data, float delay = 0);
  // Meanwhile no other cells can be touched. Answers false if the move came to nothing, as on a board that has changed.
  Task<bool> GuideMove(IntVec2 cell, IntVec2 direction);
  Task<> GuideTap(IntVec2 cell);

 private:
  void OnDispose() override;
  Task<> Guide(Ref<GuideView> look, std::vector<IntVec2> cells, float degrees, std::function<bool()> isDone);

  Ctx _ctx;
  Ref<GuideView> _guide;
  // Since the player was last shown something.
  bool _combinationCreated = false, _activatedBonuses = false, _swapUndone = false;
};

}  // namespace match3
