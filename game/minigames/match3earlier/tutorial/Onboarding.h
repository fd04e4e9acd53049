#pragma once

#include "engine/streams/SerialDisposable.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/match3/data/BoosterType.h"
#include "game/minigames/match3/goals/LevelTasksUi.h"
#include "game/minigames/match3earlier/board/Board.h"
#include "game/minigames/match3earlier/board/BoardTemplates.h"
#include "game/minigames/match3earlier/board/LevelChannels.h"
#include "game/minigames/match3earlier/falling/Falling.h"
#include "game/minigames/match3earlier/tutorial/GoalPreview.h"

namespace minigames::match3earlier {

// Leads through the beginning of a level: shows its goal, has the level's lessons done one after the other, and then
// introduces each booster that is new to the player. A level without a list of lessons has none of this.
class Onboarding final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<match3earlier::Board> Board;
    Ref<match3earlier::Falling> Falling;
    Ref<LevelChannels> Channels;
    Ref<BoardTemplates> Templates;
    Ref<match3::LevelTasksUi> TaskPanel;
    Ref<GoalPreview> Preview;
    // Of what is shown on the board.
    Ref<Transform> Parent;
    // By a designer, who needs no introduction to boosters.
    bool IsTrial = false;
  };

  explicit Onboarding(Ctx ctx);

 private:
  Task<> Run();
  void ShowGoal();
  Task<> TakeStep(OnboardingData step, int page);
  // Its piece is where the step wants it.
  bool CanBeDone(const OnboardingData& step) const;
  std::vector<IntVec2> CellsOf(const OnboardingData& step) const;
  Ref<match3::GuideView> ShowGuide(const OnboardingData& step) const;
  // For what the player does with it.
  void Watch(IntVec2 cell);
  Task<> IntroduceBoosters(std::vector<match3::BoosterType> boosters);
  // No page hides what the player has just brought about.
  Task<> WaitForRest();
  Task<> ShowPage(int page);

  Ctx _ctx;
  // Of the step that is to be done.
  std::optional<IntVec2> _wanted;
  const Ref<SerialDisposable> _watched = AddTo(this, New<SerialDisposable>());
};

}  // namespace minigames::match3earlier
