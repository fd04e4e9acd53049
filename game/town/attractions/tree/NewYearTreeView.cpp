/*
 * Plays the tree's reactions on the parts that Fields binds by name: a tap sets off animation,
 * snow and sound together, and text goes to the speech bubble, which stays up until HideText is
 * called.
 */
#include "game/town/attractions/tree/NewYearTreeView.h"

#include "engine/animation/Animator.h"
#include "engine/particles/ParticleRenderer.h"
#include "engine/scene/Register.h"
#include "engine/sound/SoundEmitter.h"
#include "game/ui/speech/SpeechBubbleView.h"

namespace town::attractions {

COMPONENT(NewYearTreeView)

void NewYearTreeView::Fields(engine::Fields& f) {
  f("Animator", _animator);
  f("Snow", _snow);
  f("TapSound", _tapSound);
  f("Bubble", _bubble);
}

void NewYearTreeView::ShowTap() {
  _animator->SetTrigger("Tap");
  _snow->Play();
  _tapSound->Play();
}

void NewYearTreeView::ShowText(std::string text) {
  _bubble->SetText(std::move(text));
  _bubble->Show();
}

void NewYearTreeView::HideText() { _bubble->Hide(); }

}  // namespace town::attractions
