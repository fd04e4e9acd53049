/*
 * Plays the notice of a full board on an animator. Show leaves a notice alone until it is nine
 * tenths through, so quick repeats can't hold it at its beginning.
 */
#include "game/minigames/merge/ui/counters/BoardIsFullUiView.h"

#include "engine/animation/Animator.h"

namespace minigames::merge {

COMPONENT(BoardIsFullUiView)

void BoardIsFullUiView::Fields(engine::Fields& f) { f("Notice", Notice); }

void BoardIsFullUiView::Show() {
  constexpr float FreshUntil = 0.9f;
  if (Notice->IsIn("Show") && Notice->Progress() < FreshUntil) return;
  Notice->Play("Show");
}

void BoardIsFullUiView::Hide() { Notice->Play("Rest"); }

}  // namespace minigames::merge
