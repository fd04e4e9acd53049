/*
 * Lists the asset's curve under a field name, and draws a parameter's first position from the
 * shared random source.
 */
#include "game/town/population/ai/StaticParameter.h"

#include "engine/random/Random.h"
#include "engine/scene/Register.h"

namespace town::population {

RECORD(ParameterAsset)

void ParameterAsset::Fields(engine::Fields& f) { f("Curve", Curve); }

StaticParameter::StaticParameter(Ref<ParameterAsset> asset)
    : _asset(std::move(asset)), _position(The<Random>().Float(0, 1)) {}

}  // namespace town::population
