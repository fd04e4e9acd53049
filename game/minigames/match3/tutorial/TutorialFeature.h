#pragma once

#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/match3/screens/WaitingSign.h"
#include "game/minigames/match3/tutorial/TutorialData.h"
#include "game/minigames/match3/tutorial/TutorialSteps.h"

namespace match3 {

// Introduces each booster once, and leads the player through the levels that the content server has steps for.
class TutorialFeature final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<LevelChannels> Channels;
    Ref<UIFeature> Screens;
    UIConfig::Tutorial TutorialScreens;
    // Tells that the steps are slow to come. May be missing.
    Ref<WaitingSign> Waiting;
    bool IsTestLevels = false;
    int CurrentLevel = 0;
    // As the level begins.
    int Erasers = 0, Brushes = 0, Hooks = 0;
    // The text of the steps, in place of the content server's.
    std::optional<std::string> FixedConfig;
  };

  explicit TutorialFeature(Ctx ctx);

  Task<> Process();

 private:
  Task<std::optional<TutorialData>> LoadConfig();
  Task<> RunSteps(TutorialData data);
  Task<> IntroduceBooster(std::string key, int count, BubbleData bubble);
  Task<> RunStep(TutorialData::RawData step);
  bool IsOver() const { return IsDisposed() || _ctx.Channels->IsGameEnd->Value(); }

  Ctx _ctx;
  Ref<TutorialSteps> _steps;
};

}  // namespace match3
