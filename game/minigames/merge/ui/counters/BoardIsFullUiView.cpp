#include "game/minigames/merge/ui/counters/BoardIsFullUiView.h"

#include "engine/animation/Animator.h"

namespace minigames::merge {

COMPONENT(BoardIsFullUiView)

void BoardIsFullUiView::Fields(engine::Fields& f) {
  f("Notice", Notice);
  f("NoRoom", NoRoom);
  f("NoEnergy", NoEnergy);
}

void BoardIsFullUiView::Show(const Ref<SceneObject>& words) {
  constexpr float FreshUntil = 0.9f;
  if (words->IsActive() && Notice->IsIn("Show") && Notice->Progress() < FreshUntil) return;
  NoRoom->SetActive(words == NoRoom);
  NoEnergy->SetActive(words == NoEnergy);
  Notice->Play("Show");
}

void BoardIsFullUiView::Hide() { Notice->Play("Rest"); }

}  // namespace minigames::merge
