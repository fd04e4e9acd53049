#pragma once

#include "engine/streams/SerialDisposable.h"
#include "game/town/gameevents/IGameEvent.h"
#include "game/town/onboarding/OnboardingAnalyticsLogic.h"
#include "game/town/ui/IUiCommon.h"

namespace town::onboarding {

// The base of the guided steps. A step's `Run` reads like a script: every wait that is offered here ends it, by a
// cancellation, when the step was disposed meanwhile.
class OnboardingStep : public BaseGameEvent {
 public:
  struct Basics {
    // Also the id of its dialogue.
    std::string StepName;
    Step AnalyticsStep = Step::none;
    Ref<OnboardingAnalyticsLogic> Analytics;
    Ref<ReadOnlyProperty<std::string>> CurrentStep;
    std::function<Task<>()> GetFinishStepTask;
    std::function<Task<>(std::string)> GetShowDialogueTask;
    // Tells the town that no more steps will come.
    std::function<void()> End;
    Ref<IUiCommon> UiCommon;
  };

  // Lights a button, which is then the only thing that can be touched; or frees the screen.
  using Highlight = std::function<void(bool isOn)>;

 protected:
  // When a step is ready: if it is the current one as the town opens, once it has been, or while it is.
  enum class Readiness { AtOpening, OnceCurrent, WhileCurrent };

  OnboardingStep(Basics basics, Readiness readiness);

  void Report(SubStep subStep) const;
  // Reports the dialogue, and the tap that closes it.
  Task<> ShowDialogue(SubStep subStep);
  // Routes the HUD with just these parts, and waits until it stands.
  Task<> ShowHud(WidgetIds widgets);
  // The HUD with all that the steps have explained.
  static WidgetIds MainButtons();

  // These listen from the moment of the call.
  Task<> WaitForRoute(std::function<bool(const RouteStateEvent&)> isAwaited);
  Task<> WaitForShowStarted(const char* widgetId);
  Task<> WaitForShown(const char* widgetId);
  Task<> WaitForClosed(const char* widgetId);
  // Tells whether a claimed reward is shown. It is none when the answer to the claim was lost, and then only gone.
  Task<bool> WaitForReward(std::function<bool()> isGone);
  // The same as `WaitForShown`, for the screen behind a lit button of this HUD. Nothing else can be touched, so a
  // screen that comes by itself meanwhile, such as an edit after a slow download, is sent away.
  Task<> WaitAtLitButton(Highlight highlight, const char* widgetId, WidgetIds hud = MainButtons());

  // Moves the backend on to the next step, and leaves the queue.
  Task<> CompleteStep();
  // Leaves the queue and the town to the player. The next town begins with whatever step the backend is on.
  void EndGuidance();
  void StopIfDisposed() const;

  const Basics _step;

 private:
  Task<> WaitUntilGoneForGood(std::function<bool()> isGone);

  Ref<SerialDisposable> _hudKeeper = AddTo(this, New<SerialDisposable>());
};

}  // namespace town::onboarding
