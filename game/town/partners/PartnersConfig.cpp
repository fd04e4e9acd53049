/*
 * Ties the keys of a partner's entry to its members, so a key renamed here must be renamed in the
 * data too.
 */
#include "game/town/partners/PartnersConfig.h"

#include "engine/draw/Material.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Register.h"

namespace town {

RECORD(PartnersConfig)

void PartnerLook::Fields(engine::Fields& f) {
  f("Category", Category);
  f("Name", Name);
  f("Picture", Picture);
  f("Tint", Tint);
  f("Ground", Ground);
  f("CardMaterial", CardMaterial);
  f("IsOwn", IsOwn);
}

}  // namespace town
