/*
 * Puts a partner's picture and name on a widget whose parts are bound by key in `Fields`.
 */
#include "game/town/partners/PartnerSignView.h"

#include "engine/canvas/Image.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/town/partners/PartnersConfig.h"

namespace town {

COMPONENT(PartnerSignView)

void PartnerSignView::Fields(engine::Fields& f) {
  f("Picture", _picture);
  f("Name", _name);
}

void PartnerSignView::Show(const PartnerLook& partner) {
  // There is no null check here, so the picture must be bound.
  _picture->SetSprite(partner.Picture);
  if (_name) _name->SetText(partner.Name);
}

}  // namespace town
