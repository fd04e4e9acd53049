/*
 * Narrows the main menu down to one element until it is tapped. `PointAtMenu` shows the pointer,
 * takes the snapshot, locks input and overrides the element's action. The tap then runs `Follow`,
 * which restores the action, hides the pointer and changes to the lesson's state, before the
 * caller hears of it.
 */
#include "game/legacy/events/pointers/MenuLesson.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/streams/MessageBroker.h"
#include "game/core/graph/StateMachine.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/legacy/events/pointers/PointersScreen.h"
#include "game/legacy/games/GamesScreenUI.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/MainMenuUI.h"
#include "game/legacy/menus/ShowHidePlaqueMessage.h"
#include "game/ui/zorvik/screens/base/ZorvikScreen.h"

namespace legacy {

namespace {

using ui::zorvik::ZorvikScreen;

// Alone of all elements.
void SetReachable(MSElementType type, bool isReachable) {
  auto element = TheScreen<MainMenuUI>()->GetElement(type);
  element->SetHighlight(isReachable);
  // Goes with the input lock in `PointAtMenu`, under which this one element must still take the
  // tap.
  element->Owner().GetOrAddComponent<CanvasGroup>()->BlocksRegardless = isReachable;
}

void Follow(const MenuLesson& lesson) {
  auto menu = TheScreen<MainMenuUI>();
  auto pointers = TheScreen<PointersScreen>();
  menu->SetDefaultAction(lesson.Element);
  SetReachable(lesson.Element, false);
  pointers->PlayHideAnimation({});
  using enum MSElementType;
  if (lesson.Element == Games) {
    // Who comes for the first time finds one game there, and a tap begins it.
    if (auto games = TheScreen<GamesScreenUI>()->Logic()) games->SetOnboardState(true);
    menu->KeepCounters();
    menu->EnableElements(Glintra | Resources);
    The<MessageBroker>().Publish(ShowHidePlaqueMessage::Show);
  }
  // When the change succeeds, the rest is left to the menu that comes next. When it fails, nothing
  // else would end the snapshot and the input lock, so it is done here.
  if (core::graph::StateMachine::ChangeState(lesson.StateId)) return;
  pointers->ReleaseSnapshot();
  menu->EnableElements(All);
  The<MessageBroker>().Publish(ShowHidePlaqueMessage::Show);
  ZorvikScreen::UnlockInput();
}

}  // namespace

void PointAtMenu(const MenuLesson& lesson, std::function<void()> followed) {
  auto menu = TheScreen<MainMenuUI>();
  auto element = menu->GetElement(lesson.Element);
  // A disabled element counts as a missing one. Calling back at once keeps a caller that awaits
  // the tap from waiting forever.
  if (!element || !element->IsEnabled()) return TryInvoke(followed);

  auto pointers = TheScreen<PointersScreen>();
  pointers->Show(lesson.Pointer);
  pointers->TakeSnapshot(ui::zorvik::ZorvikSnapshot::MaskPreset::OverAll, &pointers->Owner());
  pointers->PlayShowAnimation({});
  menu->DisableElements(Without(menu->ElementsToHide, lesson.Element));
  ZorvikScreen::LockInput();
  SetReachable(lesson.Element, true);
  // Holds a copy of the lesson, because the tap comes long after the caller's reference may have
  // ended.
  menu->SetActionOverride(lesson.Element, [lesson, followed = std::move(followed)] {
    Follow(lesson);
    TryInvoke(followed);
  });
}

}  // namespace legacy
