/*
 * Plays the lessons. The base class keeps an event wanted for as long as its context says so, and
 * Finish has the step advanced and completes the event. Pages, the quick onboarding and the
 * Glintra step end in Finish; the welcome hands over to ShowState instead and asks for no
 * advancement itself.
 */
#include "game/legacy/events/onboarding/OnboardEvent.h"

#include "engine/tasks/Waits.h"
#include "game/core/time/TimeScaler.h"
#include "game/legacy/events/GameEventsPrefs.h"
#include "game/legacy/events/onboarding/QuickOnboardScreenUI.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/ui/zorvik/screens/dialogue/InfoDialogueScreenUI.h"

namespace legacy {

using core::TimeScaler;
using ui::zorvik::InfoDialogueScreenUI;

OnboardEvent::OnboardEvent(Ctx ctx) : _ctx(std::move(ctx)) {
  // Asked once at the start, since Changed tells only of what comes later.
  SetWanted(_ctx.IsWanted());
  AddTo(this, _ctx.Changed.Subscribe([this] { SetWanted(_ctx.IsWanted()); }));
}

void OnboardEvent::Finish() {
  // The backend's answer isn't waited for, so the event is completed even if the advancement
  // fails.
  TryInvoke(_ctx.StepUpOnboard);
  Complete();
}

void OnboardPagesEvent::OnRun() {
  auto dialogue = TheScreen<InfoDialogueScreenUI>();
  // Time stands still until the dialogue has closed, where Play makes up for this.
  The<TimeScaler>().Pause();
  dialogue->SendToFront();
  dialogue->LoadContent(_pages.Places, _pages.Group);
  dialogue->Open(_pages.Snapshot, OnBehalfOf(this, [this, dialogue] {
                   dialogue->Close(OnBehalfOf(this, [this] {
                     _pages.Cover(false);
                     The<TimeScaler>().Play();
                     Finish();
                   }));
                 }));
  // Comes after Open, so that what gets covered can still be on the picture behind the dialogue.
  _pages.Cover(true);
}

void TovnikWelcomeEvent::OnRun() { ShowState("main_to_start_boost", {}, std::string(EventPrefKeys::Welcome)); }

Task<> OnboardGlintraEvent::Pass() {
  // Keeps the event from completing within its own OnRun.
  co_await DelayFrames(1);
  if (!IsDisposed()) Finish();
}

void QuickOnboardEvent::OnRun() {
  TheScreen<QuickOnboardScreenUI>()->Show(OnBehalfOf(this, [this] { Finish(); }));
}

}  // namespace legacy
