/*
 * Plays a dialogue, lights the missions button and waits until the missions screen has been opened
 * and left again. The step is then finished on the backend, the full HUD is routed and the
 * guidance ends.
 */
#include "game/town/onboarding/steps/LongTermGoalOnboardingStep.h"

#include "engine/tasks/Waits.h"
#include "game/town/missions/MissionsEntity.h"
#include "game/town/ui/UiWidgetIds.h"

namespace town::onboarding {

Task<> LongTermGoalOnboardingStep::Run() {
  co_await DelayFrames(1);
  StopIfDisposed();
  _ctx.ForceUpdateMissions->Execute();
  co_await ShowDialogue(SubStep::long_term_goal_more_missions_dialogue);

  co_await ShowHud(MainButtons());
  TryInvoke(_ctx.HighlightHudMissionsButton, true);
  Report(SubStep::long_term_goal_missions_widget_highlighted);
  co_await WaitAtLitButton(_ctx.HighlightHudMissionsButton, UiWidgetIds::Missions);
  TryInvoke(_ctx.HighlightHudMissionsButton, false);
  co_await WaitForShown(UiWidgetIds::HudMain);
  Report(SubStep::long_term_goal_missions_widget_clicked);

  // `CompleteStep` isn't used here, because the wait for the HUD and its new route have to come
  // between the finish task and `Finish`.
  co_await TryInvoke(_step.GetFinishStepTask);
  StopIfDisposed();
  // The answer may come when they are shopping already.
  if (!_step.UiCommon->IsInTown()->Value()) co_await WaitForShown(UiWidgetIds::HudMain);
  _step.UiCommon->Route(RouteState{UiWidgetIds::HudWidgets()});
  EndGuidance();
}

}  // namespace town::onboarding
