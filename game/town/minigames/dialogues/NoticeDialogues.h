#pragma once

#include "game/town/minigames/dialogues/MiniGameDialogue.h"

namespace town::minigames {

// Tells that a level costs more energy than the player has.
class NoEnergyDialogueEntity final : public MiniGameDialogue<NoEnergyDialogueView> {
 public:
  struct Ctx {
    Ref<NoEnergyDialogueView> ViewTemplate;
    Ref<Transform> WidgetMountPoint;
    std::function<void()> BackToGames;
  };

  explicit NoEnergyDialogueEntity(const Ctx& ctx) : MiniGameDialogue(ctx.ViewTemplate, ctx.WidgetMountPoint) {
    OnClick(_view->BackButton, ctx.BackToGames);
  }
};

// Tells that all levels of match-three are passed, and offers random ones.
class Match3LevelsCompletedDialogueEntity final : public MiniGameDialogue<Match3LevelsCompletedDialogueView> {
 public:
  struct Ctx {
    Ref<Match3LevelsCompletedDialogueView> ViewTemplate;
    Ref<Transform> WidgetMountPoint;
    std::function<void()> BackToGames, StartGame;
  };

  explicit Match3LevelsCompletedDialogueEntity(const Ctx& ctx)
      : MiniGameDialogue(ctx.ViewTemplate, ctx.WidgetMountPoint) {
    OnClick(_view->BackButton, ctx.BackToGames);
    OnClick(_view->ConfirmButton, ctx.StartGame);
  }
};

}  // namespace town::minigames
