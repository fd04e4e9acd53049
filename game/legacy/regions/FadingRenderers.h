#pragma once

#include "engine/draw/Renderer.h"
#include "engine/draw/Shader.h"

namespace legacy {

// The property by which materials of the map fade.
inline const PropertyId Opacity = "_Opacity";

// Those at and below an object whose material can fade.
std::vector<Ref<Renderer>> FindFadingRenderers(Transform& top);

}  // namespace legacy
