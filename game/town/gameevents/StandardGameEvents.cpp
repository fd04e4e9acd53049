/*
 * Turns flags and route states into readiness, and lets a started event last as long as what it
 * shows. The constructors subscribe and call SetReady as their sources change; the queue then
 * picks the event and calls Run. There, listeners are set up before the call that may set them
 * off, and the task waits on them before it calls Finish. Two of the kinds have nothing to wait
 * for and finish right after their callback.
 */
#include "game/town/gameevents/StandardGameEvents.h"

#include "engine/base/Log.h"
#include "engine/tasks/CompletionSource.h"
#include "engine/tasks/Waits.h"
#include "game/town/ui/UiWidgetIds.h"

namespace town {

namespace {

// Listens from now on, so that nothing is missed that happens before the wait begins.
Task<> FirstOf(BaseDisposable& owner, const Observable<>& stream) {
  CompletionSource<> first;
  AddTo(&owner, stream.First().Subscribe([first] { first.Complete(); }));
  return first.GetTask();
}

Observable<> WhenItIs(bool wanted, const Ref<ReadOnlyProperty<bool>>& flag) {
  return flag->Where([wanted](bool value) { return value == wanted; });
}

}  // namespace

ShowScreenGameEvent::ShowScreenGameEvent(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.IsAllowedRouteState.Subscribe([this](bool isAllowed) { SetReady(isAllowed); }));
}

Task<> ShowScreenGameEvent::Run() {
  co_await DelayFrames(1);
  if (IsDisposed()) co_return;
  if (!_ctx.IsMainScreenIdle->Value()) {
    auto idle = FirstOf(*this, WhenItIs(true, _ctx.IsMainScreenIdle));
    _ctx.Route({.Widgets = UiWidgetIds::HudWidgets()});
    co_await idle;
    if (IsDisposed()) co_return;
  }
  // Has to listen before the screen opens, since a route may start before the open task ends. It
  // is awaited after a true answer only; with false no screen came up, so the event ends at once
  // instead of waiting for a route that may not come.
  auto routed = FirstOf(*this, _ctx.StateEvent.Where([](const RouteStateEvent& event) { return event.IsStarted(); }));
  bool wasOpened = co_await _ctx.GetOpenScreenTask();
  if (IsDisposed()) co_return;
  if (wasOpened) co_await routed;
  Finish();
}

ClaimMissionsRewardsGameEvent::ClaimMissionsRewardsGameEvent(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.RouteState.Subscribe([this](const RouteStateEvent& event) {
    _isRouteAllowed = _ctx.IsAllowedRouteState(event);
    UpdateState();
    // Tells a Run under way that the player is back; without one nobody listens and nothing
    // happens.
    if (_isRouteAllowed) _isOver->Execute();
  }));
  AddTo(this, _ctx.HasMissionsToClaim->Subscribe([this](bool hasSome) {
    UpdateState();
    if (!hasSome) _isOver->Execute();
  }));
  AddTo(this, _ctx.IsRewardAnimationPlaying->Subscribe([this] { UpdateState(); }));
}

void ClaimMissionsRewardsGameEvent::UpdateState() {
  SetReady(_isRouteAllowed && _ctx.HasMissionsToClaim->Value() && !_ctx.IsRewardAnimationPlaying->Value());
}

Task<> ClaimMissionsRewardsGameEvent::Run() {
  auto over = FirstOf(*this, _isOver);
  _ctx.ShowMissions();
  co_await over;
  Finish();
}

OpenScreenDeepLinkGameEvent::OpenScreenDeepLinkGameEvent(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.IsApplicationUnfocused->Changes().Subscribe([this] { UpdateState(); }));
  AddTo(this, _ctx.IsUiInRoute->Changes().Subscribe([this] { UpdateState(); }));
  UpdateState();
}

void OpenScreenDeepLinkGameEvent::UpdateState() {
  Log::Info("OPEN DEEPLINK EVENT UPDATE STATE");
  SetReady(!_ctx.IsApplicationUnfocused->Value() && !_ctx.IsUiInRoute->Value());
}

Task<> OpenScreenDeepLinkGameEvent::Run() {
  Log::Info("OPEN DEEPLINK EVENT RUN");
  _ctx.DeepLinkCommand(_ctx.DeepLink);
  Finish();
  co_return;
}

ShowMissionGameEvent::ShowMissionGameEvent(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.IsMainScreenIdle->Subscribe([this](bool isIdle) { SetReady(isIdle); }));
}

Task<> ShowMissionGameEvent::Run() {
  _ctx.OpenMissionDetails();
  Finish();
  co_return;
}

ShowMiningCompleteGameEvent::ShowMiningCompleteGameEvent(Ctx ctx) : _ctx(std::move(ctx)) {
  // Latches: the HUD becoming busy again does not take the readiness back, unlike in
  // ShowMissionGameEvent.
  AddTo(this, WhenItIs(true, _ctx.IsMainScreenIdle).Subscribe([this] { SetReady(true); }));
}

Task<> ShowMiningCompleteGameEvent::Run() {
  // Listens before the delay, so a claim made during that frame still counts and the last wait
  // ends at once.
  auto claimed = FirstOf(*this, _ctx.MiningRewardClaimed);
  co_await DelayFrames(1);
  if (IsDisposed()) co_return;
  _ctx.OpenMiningCompleteScreen();
  co_await claimed;
  Finish();
}

}  // namespace town
