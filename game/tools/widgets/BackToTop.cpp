/*
 * Shows a button once a list is scrolled far enough, and takes the list back to its start when
 * clicked. Scrolling and the beginning and end of a drag all lead to one update, which decides
 * from the list's position and the drag flag.
 */
#include "game/tools/widgets/BackToTop.h"

#include "engine/canvas/ListScroller.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "game/ui/quor/common/UiButton.h"
#include "game/ui/town-common/DragEventsNotifier.h"
#include "game/ui/town-common/ObserveScrollPositionLogic.h"
#include "game/ui/town-common/SimpleShowHideAnimation.h"

namespace tools::widgets {

COMPONENT(BackToTop)

void BackToTop::Fields(engine::Fields& f) {
  f("List", List);
  f("Drags", Drags);
  f("Distance", Distance);
  f("Duration", Duration);
}

void BackToTop::OnStart() {
  // Matches `_isShown`, which starts as false, so the first change to be animated is a showing.
  Owner().GetComponent<ui::town::SimpleShowHideAnimation>()->ResetToHide();
  AddTo(this,
        New<ui::town::ObserveScrollPositionLogic>({.Scroller = List, .OnScrollUpdate = [this](float) { Update(); }}));
  AddTo(this, Owner().GetComponent<ui::quor::UiButton>()->Clicked().Subscribe(
                  [this] { List->JumpTo(0, {.Duration = Duration, .Ease = Ease::OutCubic}); }));
  auto note = [this](bool isDragged) {
    return [this, isDragged](const PointerEvent&) {
      _isDragged = isDragged;
      Update();
    };
  };
  Drags->SetBeginDragHandler(note(true));
  Drags->SetEndDragHandler(note(false));
}

void BackToTop::Update() {
  bool isShown = !_isDragged && List->ScrollPosition() > Distance;
  // Stores the new state and compares it with the old one, as updates come while the list moves.
  // With a distance of 200, going from 190 to 210 plays the showing once, and going on to 230
  // plays nothing.
  if (isShown == std::exchange(_isShown, isShown)) return;
  auto slide = Owner().GetComponent<ui::town::SimpleShowHideAnimation>();
  isShown ? slide->PlayShow() : slide->PlayHide();
}

}  // namespace tools::widgets
