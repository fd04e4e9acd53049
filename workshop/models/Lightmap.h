#pragma once

#include "engine/models/ModelData.h"

namespace workshop {

// Each way. A lamp post is thinner than a pixel, and would throw a dotted line.
constexpr int ShadowsPerLightmapPixel = 2;

// Takes the shadow and the lamps out of a model, and gives one picture of both. It is white where the sun shines and no
// lamp; shadows take away its red, and lamps its green. Like a shadow it shows what the camera sees at the height 0.
engine::Picture TakeLightmap(engine::ModelData& model);

}  // namespace workshop
