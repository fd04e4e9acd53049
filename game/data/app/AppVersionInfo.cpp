/*
 * Ties the map of toggles to the name of its field.
 */
#include "game/data/app/AppVersionInfo.h"

namespace data {

void AppVersionInfo::Fields(engine::Fields& f) { f("featureToggles", FeatureToggles); }

}  // namespace data
