#include "game/town/onboarding/steps/FirstDistrictOnboardingStep.h"

#include "engine/tasks/AwaitStream.h"
#include "engine/tasks/Combine.h"
#include "engine/tasks/Waits.h"
#include "game/town/ui/UiWidgetIds.h"
#include "game/town/ui/widgets/WaitSign.h"

namespace town::onboarding {

namespace {

constexpr float PollSeconds = 0.2f;
// After which a purchase is asked for again that the map has dropped, as it does when the model doesn't come.
constexpr float SecondsBeforeAskingAgain = 3;
// A district without experience brings no reward.
constexpr float LongestWaitForReward = 6;

}  // namespace

FirstDistrictOnboardingStep::FirstDistrictOnboardingStep(Ctx ctx)
    : OnboardingStep(ctx.Step, Readiness::AtOpening), _ctx(std::move(ctx)) {
  AddTo(this, _step.CurrentStep->Subscribe([this](const std::string& current) {
    if (current == _step.StepName) _ctx.Arhitector->SetGreating(true);
  }));
}

Task<> FirstDistrictOnboardingStep::Run() {
  if (!TryInvoke(_ctx.HasRegularDistrict)) {
    auto card = co_await _step.UiCommon->WaitSign()->During(TryInvoke(_ctx.GetFirstRegularDistrictData));
    StopIfDisposed();
    if (!card) Log::Error("can't get first regular district data");
    // The placement has no way back, and the player may have spent their coins in a town that opened unguided.
    if (!card || !TryInvoke(_ctx.CanAfford, *card)) {
      _ctx.Arhitector->SetGreating(false);
      co_return EndGuidance();
    }
    co_await Greet();

    _ctx.SetCustomHudRouteState->Execute(RouteState{{UiWidgetIds::HudMain, UiWidgetIds::HudUserProfile}});
    Report(SubStep::first_district_placement);
    co_await PlaceDistrict(*card);
    // Nothing has opened that HUD if a page of the host's was up by then.
    _ctx.SetCustomHudRouteState->Execute(RouteState{UiWidgetIds::HudWidgets()});
    Report(SubStep::first_district_placement_accepted);
    co_await WhenAny(_ctx.RewardReceived, Delay(LongestWaitForReward));
    // What the architect says next would cover the new district.
    co_await WaitUntil(
        [this] { return IsDisposed() || (_ctx.IsMainScreenIdle->Value() && !_ctx.IsAdmiring->Value()); });
    StopIfDisposed();
  }
  _ctx.Arhitector->SetGreating(false);
  co_await CompleteStep();
}

Task<> FirstDistrictOnboardingStep::Greet() {
  co_await _ctx.Arhitector->Zoom();
  StopIfDisposed();
  Report(SubStep::first_district_architector_shown);
  _ctx.Arhitector->SetGreating(false);
  co_await ShowDialogue(SubStep::first_district_greetings_dialogue);
}

Task<> FirstDistrictOnboardingStep::PlaceDistrict(shop::CardData card) {
  auto onConfirmed = OnBehalfOf(this, [this, card] {
    _isPurchaseConfirmed = true;
    TryInvoke(_ctx.BookPrice, card);
  });
  map::PurchaseConfig purchase{
      .Meta = card.Meta, .ShopItemId = card.Id, .OnPurchaseConfirmed = onConfirmed, .NoCancel = true};

  float idleSeconds = SecondsBeforeAskingAgain;
  while (!_isPurchaseConfirmed) {
    if (idleSeconds >= SecondsBeforeAskingAgain) {
      idleSeconds = 0;
      TryInvoke(_ctx.PurchaseMapItem, purchase);
    }
    co_await Pause(PollSeconds);
    idleSeconds = TryInvoke(_ctx.IsMapBusy) ? 0 : idleSeconds + PollSeconds;
  }
  while (!TryInvoke(_ctx.HasRegularDistrict)) co_await Pause(PollSeconds);
}

Task<> FirstDistrictOnboardingStep::Pause(float seconds) {
  co_await Delay(seconds);
  StopIfDisposed();
}

}  // namespace town::onboarding
