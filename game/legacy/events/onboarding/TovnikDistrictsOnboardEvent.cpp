/*
 * Plays the districts lesson as one coroutine. `Guide` hides the menu, flies the camera to the
 * terminal, may show a dialogue, waits for a tap on the pointer and opens the card, awaiting a
 * camera callback, a click or a menu state in between. `Leave` saves the lesson as completed and
 * finishes the event, also when there is no terminal or the card doesn't open.
 */
#include "game/legacy/events/onboarding/TovnikDistrictsOnboardEvent.h"

#include "engine/base/Failure.h"
#include "engine/scene/World.h"
#include "engine/tasks/AwaitStream.h"
#include "engine/tasks/CompletionSource.h"
#include "game/core/graph/StateMachine.h"
#include "game/legacy/camera/FocusControl.h"
#include "game/legacy/events/GameEventsPrefs.h"
#include "game/legacy/events/pointers/PointersScreen.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/MainMenuUI.h"
#include "game/legacy/menus/ShowMenu.h"
#include "game/ui/zorvik/common/UIButton.h"

namespace legacy {

namespace {

void LockMap(bool isLocked) {
  if (auto camera = The<FocusControl>().GetCameraControl()) camera->SetFullLock(isLocked);
}

}  // namespace

Task<> TovnikDistrictsOnboardEvent::Guide() {
  constexpr float LookAtIt = 0.5f;
  if (!_districts.Terminal) co_return Leave();
  TheScreen<MainMenuUI>()->PlayHideAnimation(MSElementType::All);
  auto camera = The<FocusControl>().GetCameraControl();
  // Remembered before the flight, to put the camera back once the card hides the map.
  auto before = camera ? camera->GetTransform().Position() : Vec3();
  co_await FlyToTerminal();
  co_await Delay(LookAtIt);
  if (IsDisposed()) co_return;
  TryInvoke(_districts.AllowTaps);
  if (_districts.IsIntroduced && ShowMenu("main_to_districts_onboard")) co_await Reach("main_screen_idle");

  co_await WaitForTap();
  // Locked since `FlyToTerminal`, so that the terminal stays under its pointer until the tap.
  LockMap(false);
  // Without a card, "districts_idle" would be awaited in vain.
  if (!TryInvoke(_districts.ShowCard)) {
    ShowMenu("main_screen_show");
    co_return Leave();
  }
  co_await Reach("districts_idle");
  // Behind the card. The terminal stands at the shore, and around it is mostly sea.
  if (camera) camera->SetPosition(before);
  if (ShowMenu("districts_hint")) co_await Reach("districts_idle");
  TryInvoke(_districts.HighlightClaim);
  Leave();
}

Task<> TovnikDistrictsOnboardEvent::FlyToTerminal() {
  constexpr float Distance = 500, Time = 1;
  constexpr Vec3 Middle(0, 5, 0);
  auto camera = The<FocusControl>().GetCameraControl();
  if (!camera) co_return;
  // Turns the camera's callback into a task, so that `Guide` goes on only after the flight.
  CompletionSource<> arrived;
  camera->SetFullLock(true);
  camera->SetupTween(0);
  camera->AddMoveTween(_districts.Terminal->Position() + Middle, Distance, Time);
  using enum CameraControl::Lock;
  camera->RunTween(false, LockAndHold, LockAndHold, [arrived] { arrived.Complete(); });
  co_await arrived.GetTask();
}

Task<> TovnikDistrictsOnboardEvent::WaitForTap() {
  auto pointers = TheScreen<PointersScreen>();
  pointers->Show("Terminal");
  pointers->PlayShowAnimation({});
  auto* target = pointers->GetPointer("Terminal").Find("Target");
  co_await target->Owner().GetComponent<ui::zorvik::UIButton>()->Clicked();
  pointers->PlayHideAnimation({});
}

// Listens for a change into the state and doesn't look at the current one, so it belongs right
// after the call that sets the menus going.
Task<> TovnikDistrictsOnboardEvent::Reach(std::string stateId) {
  auto menus = The<World>().Find<core::graph::StateMachine>();
  co_await menus->OnStateChanged()
      .Where([stateId](const std::string&, const std::string& to) { return to == stateId; })
      .WithoutValues();
  // The machine is still on its way there.
  co_await DelayFrames(1);
  // Thrown rather than returned, so that the awaiting `Guide` stops as well and takes no further
  // step for a disposed event.
  if (IsDisposed()) throw OperationCancelled();
}

void TovnikDistrictsOnboardEvent::Leave() {
  SetEventPref(EventPrefKeys::DistrictsOnboard, EventState::Completed);
  Finish();
}

}  // namespace legacy
