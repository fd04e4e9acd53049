#include "game/town/onboarding/steps/MiniGamesOnboardingStep.h"

#include "engine/tasks/Waits.h"
#include "game/town/minigames/screen/MiniGamesScreenEntity.h"
#include "game/town/ui/UiWidgetIds.h"

namespace town::onboarding {

Task<> MiniGamesOnboardingStep::Run() {
  co_await DelayFrames(1);
  StopIfDisposed();
  co_await ShowDialogue(SubStep::mini_games_dialogue);

  auto hudComes = WaitForShowStarted(UiWidgetIds::HudMain);
  _step.UiCommon->Route(RouteState{MainButtons()});
  co_await hudComes;
  _ctx.HighlightHudMiniGamesButton(true);
  Report(SubStep::mini_games_widget_highlighted);
  co_await WaitAtLitButton(_ctx.HighlightHudMiniGamesButton, UiWidgetIds::MiniGamesScreen);
  Report(SubStep::mini_games_widget_clicked);
  _ctx.HighlightHudMiniGamesButton(false);

  // Starting a game disposes the town and this step, and the backend must hear of it all the same.
  auto closed = WaitForClosed(UiWidgetIds::MiniGamesScreen);
  while (!IsDisposed() && !closed.IsDone()) co_await DelayFrames(1);
  co_await CompleteStep();
}

}  // namespace town::onboarding
