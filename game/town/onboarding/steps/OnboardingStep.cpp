/*
 * Gives the guided steps their shared moves: reports, dialogues, HUD routes and waits on the
 * stream of route events. The route waits all go through `WaitForRoute`, where a predicate picks
 * the event. Readiness follows `CurrentStep`, and a script ends through `CompleteStep` or
 * `EndGuidance`.
 */
#include "game/town/onboarding/steps/OnboardingStep.h"

#include "engine/tasks/AwaitStream.h"
#include "engine/tasks/Combine.h"
#include "engine/tasks/Waits.h"
#include "game/town/rewards/obtain/RewardObtainEntity.h"
#include "game/town/ui/UiWidgetIds.h"

namespace town::onboarding {

OnboardingStep::OnboardingStep(Basics basics, Readiness readiness) : _step(std::move(basics)) {
  SetReady(_step.CurrentStep->Value() == _step.StepName);
  if (readiness == Readiness::AtOpening) return;
  AddTo(this, _step.CurrentStep->Changes().Subscribe([this, readiness](const std::string& current) {
    bool isCurrent = current == _step.StepName;
    // When the current step moves from this one to the next, `WhileCurrent` sets ready to false,
    // while `OnceCurrent` skips the change and stays ready.
    if (isCurrent || readiness == Readiness::WhileCurrent) SetReady(isCurrent);
  }));
}

void OnboardingStep::Report(SubStep subStep) const { _step.Analytics->OnboardStep(_step.AnalyticsStep, subStep); }

Task<> OnboardingStep::ShowDialogue(SubStep subStep) {
  Report(subStep);
  co_await TryInvoke(_step.GetShowDialogueTask, _step.StepName);
  StopIfDisposed();
  _step.Analytics->OnboardButtonClicked(_step.AnalyticsStep, subStep, _step.StepName);
}

Task<> OnboardingStep::ShowHud(WidgetIds widgets) {
  // The wait is set up before the route is sent, or an event raised within `Route` would be
  // missed.
  auto shown = WaitForShown(UiWidgetIds::HudMain);
  _step.UiCommon->Route(RouteState{std::move(widgets)});
  return shown;
}

WidgetIds OnboardingStep::MainButtons() {
  using namespace UiWidgetIds;
  return {HudMain, Resources, HudUserProfile, HudMissions, HudShop, HudMiniGames};
}

Task<> OnboardingStep::WaitForRoute(std::function<bool(const RouteStateEvent&)> isAwaited) {
  auto awaited = _step.UiCommon->StateEvent().Where(isAwaited);
  co_await awaited;
  StopIfDisposed();
}

Task<> OnboardingStep::WaitForShowStarted(const char* widgetId) {
  return WaitForRoute([=](const RouteStateEvent& event) { return event.IsStarted() && event.Contains(widgetId); });
}

Task<> OnboardingStep::WaitForShown(const char* widgetId) {
  return WaitForRoute([=](const RouteStateEvent& event) { return event.IsCompleted() && event.Contains(widgetId); });
}

// Any completed route without the widget ends this, even if the widget was never open, so call it
// once the widget is on the screen.
Task<> OnboardingStep::WaitForClosed(const char* widgetId) {
  return WaitForRoute([=](const RouteStateEvent& event) { return event.IsCompleted() && !event.Contains(widgetId); });
}

Task<bool> OnboardingStep::WaitForReward(std::function<bool()> isGone) {
  // Index 0 is the reward screen. If the claim is gone at 1.0 s, the other wait ends at 1.5 s, so
  // a screen that starts at 1.2 s still gives true.
  bool isShown = co_await WhenAny(WaitForShowStarted(UiWidgetIds::RewardObtain), WaitUntilGoneForGood(isGone)) == 0;
  StopIfDisposed();
  co_return isShown;
}

// It is gone as soon as the claim is answered, and its screen comes some frames later.
Task<> OnboardingStep::WaitUntilGoneForGood(std::function<bool()> isGone) {
  co_await WaitUntil([this, isGone] { return IsDisposed() || isGone(); });
  co_await Delay(0.5f);
}

Task<> OnboardingStep::WaitAtLitButton(Highlight highlight, const char* widgetId, WidgetIds hud) {
  _hudKeeper->Set(_step.UiCommon->StateEvent().Subscribe([=, this](const RouteStateEvent& event) {
    // An edit can't be called off in the moment in which it begins.
    if (event.IsStarted()) return;
    if (event.Contains(UiWidgetIds::HudMain)) {
      // A button that was off the screen has lost its light.
      TryInvoke(highlight, true);
    } else if (!event.IsPassing && !event.Contains(widgetId)) {
      _step.UiCommon->Route(RouteState{hud});
    }
  }));
  co_await WaitForShown(widgetId);
  // The guard has to end here, or it would route back to the HUD as soon as the player went on
  // from the awaited screen.
  _hudKeeper->Set(nullptr);
}

// Disposal isn't checked, so the finish task runs for a disposed step too, which the minigames
// step needs when a game is started.
Task<> OnboardingStep::CompleteStep() {
  co_await TryInvoke(_step.GetFinishStepTask);
  Finish();
}

void OnboardingStep::EndGuidance() {
  Finish();
  TryInvoke(_step.End);
}

void OnboardingStep::StopIfDisposed() const {
  if (IsDisposed()) throw OperationCancelled();
}

}  // namespace town::onboarding
