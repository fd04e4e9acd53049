/*
 * Registers the config as a record and names the fields through which an asset supplies the view
 * templates.
 */
#include "game/town/attractions/mining/MiningConfig.h"

#include "engine/scene/Register.h"

namespace town::attractions {

RECORD(MiningConfig)

void MiningConfig::Fields(engine::Fields& f) {
  f("PopupView", PopupView);
  f("MiningInfoPopupView", MiningInfoPopupView);
  f("MiningUICellView", MiningUICellView);
}

}  // namespace town::attractions
