/*
 * Shares one card among all signs: a click picks the place, the card hides if it is up, and then
 * shows the new choice, if any.
 */
#include "game/tools/widgets/TownSigns.h"

#include "engine/particles/CanvasParticles.h"
#include "engine/scene/Register.h"
#include "game/ui/zorvik/common/UIButton.h"
#include "game/ui/zorvik/common/UIButtonCounter.h"
#include "game/ui/zorvik/common/UIScreen.h"

namespace tools::widgets {

COMPONENT(TownSigns)

void TownSigns::Place::Fields(engine::Fields& f) {
  f("Sign", Sign);
  f("Thing", Thing);
}

void TownSigns::Fields(engine::Fields& f) {
  f("Places", Places);
  f("Card", Card);
  f("CardView", CardView);
  f("Pinata", Pinata);
  f("Sweets", Sweets);
}

void TownSigns::OnAwake() {
  for (auto& place : Places) {
    // The handlers and _chosen keep the addresses of elements, so Places must not grow or shrink
    // from here on.
    AddTo(this, place.Sign->Clicked().Subscribe([this, &place] { Choose(place); }));
  }
  AddTo(this, Pinata->Clicked().Subscribe([this] { Sweets->Play(); }));
  FollowLanguage(CardView);
}

void TownSigns::Choose(const Place& place) {
  place.Sign->SendToFront();
  // Settled before the card hides, because ShowChosen reads it only afterwards. The same sign
  // twice leaves null, and the card stays away.
  _chosen = _chosen == &place ? nullptr : &place;
  if (!Card->IsEnabled()) return ShowChosen();
  Card->PlayHideAnimation([this] { ShowChosen(); });
}

void TownSigns::ShowChosen() {
  if (!_chosen) return;
  CardView->Show(_chosen->Thing);
  Card->PlayShowAnimation({});
}

}  // namespace tools::widgets
