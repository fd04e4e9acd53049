/*
 * Ties the names in the config's record to the three templates from which the entity builds the
 * panel.
 */
#include "game/config/features/FeaturesConfig.h"

#include "engine/scene/Register.h"

namespace config {

RECORD(FeaturesConfig)

void FeaturesConfig::Fields(engine::Fields& f) {
  f("FeaturesCanvas", FeaturesCanvas);
  f("FeaturesWidgetTemplate", FeaturesWidgetTemplate);
  f("FeatureViewTemplate", FeatureViewTemplate);
}

}  // namespace config
