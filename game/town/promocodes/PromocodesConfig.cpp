/*
 * Registers the config record and binds its sheet template by name.
 */
#include "game/town/promocodes/PromocodesConfig.h"

#include "engine/scene/Register.h"

namespace town::promocodes {

RECORD(PromocodesConfig)

void PromocodesConfig::Fields(engine::Fields& f) { f("PromocodesUiView", PromocodesUiView); }

}  // namespace town::promocodes
