/*
 * Decides once, in the constructor, what guidance a town gets. The events for the special
 * districts are queued first, whatever the state of the guided steps. Then an empty rest of the
 * list turns guidance off, a player who knows their way has it completed at the backend, and
 * otherwise guidance is turned on and the remaining steps are queued in list order. Both kinds of
 * event report through one analytics logic.
 */
#include "game/town/onboarding/TovnikOnboardingEntity.h"

#include "game/network/endpoints/OnboardingRequests.h"
#include "game/town/onboarding/DistrictEvent.h"
#include "game/town/onboarding/OnboardingStepsFactory.h"

namespace town::onboarding {

TovnikOnboardingEntity::TovnikOnboardingEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  auto reports = AddTo(this, New<OnboardingAnalyticsLogic>(_ctx.Analytics));
  SetSoftSteps(reports);
  if (GetStepsToShow().empty()) {
    _ctx.IsOnboardingEnabled->Set(false);
  } else if (IsNeedSkipOnboarding()) {
    CompleteOnboardingAsync();
  } else {
    _ctx.IsOnboardingEnabled->Set(true);
    QueueSteps(reports);
  }
}

void TovnikOnboardingEntity::SetSoftSteps(const Ref<OnboardingAnalyticsLogic>& reports) {
  for (auto& kind : SoftSteps) {
    if (!kind.IsNewTo(_ctx.InitialDistrictMapItems)) continue;
    auto isBuilt = _ctx.IsDistrictBuilt.Where(
        [kind](const map::DistrictEditingCompleteEvent& built) { return kind.Describes(*built.MapItem); });
    // Also for those that are built after the dialogue.
    AddTo(this, isBuilt.Subscribe([kind, reports] { reports->OnboardSituation(kind.Step, kind.Placement); }));
    auto event = AddTo(this, New<DistrictEvent>({
                                 .Kind = kind,
                                 .Analytics = reports,
                                 .GetShowDialogueTask = _ctx.GetShowDialogueTask,
                                 .IsMainScreenIdle = _ctx.IsMainScreenIdle,
                                 .IsAdmiring = _ctx.IsAdmiring,
                                 .EnableClickCatcher = _ctx.EnableClickCatcher,
                                 .IsDistrictBuilt = isBuilt,
                                 .UiCommon = _ctx.UiCommon,
                             }));
    _ctx.GameEvents->Add(event, GameEventPriority::High);
  }
}

// Runs from the current step to the end of the list. A current step that isn't in the list gives
// an empty span, as find then returns the end. The span points into _ctx, so it must not outlive
// the entity.
std::span<const std::string> TovnikOnboardingEntity::GetStepsToShow() const {
  auto& steps = _ctx.OnboardingSteps.Steps;
  return {std::ranges::find(steps, _ctx.OnboardingSteps.CurrentStep), steps.end()};
}

bool TovnikOnboardingEntity::IsNeedSkipOnboarding() const {
  using enum data::DistrictType;
  // At level 3 this step is skipped, while at level 2 it is still shown.
  if (_ctx.OnboardingSteps.CurrentStep == OnboardingStepsNames::FirstDistrict && _ctx.UserLevel > 2) return true;
  return _ctx.PlacedDistrictTypes->Contains(Transactions) || _ctx.PlacedDistrictTypes->Contains(Content);
}

Task<> TovnikOnboardingEntity::CompleteOnboardingAsync() {
  co_await network::OnboardingCompleteRequest(_ctx.NetworkClient).PutAsync();
  // The town may have closed while the request was under way.
  if (!IsDisposed()) _ctx.IsOnboardingEnabled->Set(false);
}

void TovnikOnboardingEntity::QueueSteps(const Ref<OnboardingAnalyticsLogic>& reports) {
  // Holds the client itself and not the entity, since a step may still ask for its advancement
  // after the entity is disposed.
  auto advance = [client = _ctx.NetworkClient](const std::string& step) {
    return network::UserOnboardingAdvanceStepRequest(client).PostAsync(step);
  };
  OnboardingStepsFactory factory(
      _ctx, AddTo(this, New<OnboardingStepsLogic>({_ctx.OnboardingSteps.CurrentStep, advance})), reports);
  for (auto& name : GetStepsToShow()) {
    auto step = factory.Get(name);
    // An unknown name is passed over, and the later ones are still queued.
    if (!step) continue;
    _ctx.GameEvents->Add(step, GameEventPriority::Critical);
    Log::Info("Created onboarding step: {}", name);
  }
}

}  // namespace town::onboarding
