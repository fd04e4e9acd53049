#include "game/legacy/events/onboarding/OnboardEvent.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/streams/MessageBroker.h"
#include "game/core/time/TimeScaler.h"
#include "game/legacy/events/onboarding/QuickOnboardScreenUI.h"
#include "game/legacy/events/pointers/PointersScreen.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/MainMenuUI.h"
#include "game/legacy/menus/ShowHidePlaqueMessage.h"
#include "game/ui/screens/dialogue/InfoDialogueScreenUI.h"

namespace legacy {

using core::legacy::TimeScaler;
using ui::screens::InfoDialogueScreenUI;
using ui::screens::ZorvikScreen;

OnboardEvent::OnboardEvent(Ctx ctx) : _ctx(std::move(ctx)) {
  SetWanted(_ctx.IsWanted());
  AddTo(this, _ctx.Changed.Subscribe([this] { SetWanted(_ctx.IsWanted()); }));
}

void OnboardEvent::Finish() {
  TryInvoke(_ctx.StepUpOnboard);
  Complete();
}

void OnboardPagesEvent::OnRun() {
  auto dialogue = TheScreen<InfoDialogueScreenUI>();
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
  _pages.Cover(true);
}

void QuickOnboardEvent::OnRun() {
  TheScreen<QuickOnboardScreenUI>()->Show(OnBehalfOf(this, [this] { Finish(); }));
}

void OnboardMenuEvent::OnRun() {
  auto menu = TheScreen<MainMenuUI>();
  auto element = menu->GetElement(_lesson.Element);
  // What isn't there needs no lesson.
  if (!element || !element->IsEnabled()) return Finish();

  auto pointers = TheScreen<PointersScreen>();
  pointers->Show(_lesson.Pointer);
  pointers->TakeSnapshot(ui::screens::ZorvikSnapshot::MaskPreset::OverAll, &pointers->Owner());
  pointers->PlayShowAnimation({});
  menu->DisableElements(Without(menu->ElementsToHide, _lesson.Element));
  ZorvikScreen::LockInput();
  SetReachable(true);
  menu->SetActionOverride(_lesson.Element, OnBehalfOf(this, [this] { OnPressed(); }));
}

void OnboardMenuEvent::OnPressed() {
  auto menu = TheScreen<MainMenuUI>();
  auto pointers = TheScreen<PointersScreen>();
  menu->SetDefaultAction(_lesson.Element);
  SetReachable(false);
  pointers->PlayHideAnimation({});
  using enum MSElementType;
  // The counters stay there, as with a click outside of a lesson.
  if (_lesson.Element == Games) {
    menu->ElementsToHide = Without(All, Glintra | Resources);
    menu->EnableElements(Glintra | Resources);
    The<MessageBroker>().Publish(ShowHidePlaqueMessage::Show);
  }
  if (!core::graph::StateMachine::ChangeState(_lesson.StateId)) {
    pointers->ReleaseSnapshot();
    menu->EnableElements(All);
    The<MessageBroker>().Publish(ShowHidePlaqueMessage::Show);
    ZorvikScreen::UnlockInput();
  }
  Finish();
}

void OnboardMenuEvent::SetReachable(bool isReachable) const {
  auto element = TheScreen<MainMenuUI>()->GetElement(_lesson.Element);
  element->SetHighlight(isReachable);
  element->Owner().GetOrAddComponent<CanvasGroup>()->BlocksRegardless = isReachable;
}

}  // namespace legacy
