#pragma once

#include "engine/math/Ray.h"

namespace engine {

class ModelRenderer;

// How far along the ray it meets what one sees of a model, to the triangle. Nothing when it goes past. This is for a
// touch now and then; what is asked all the time has a collider.
std::optional<float> MeetModel(const Ray& ray, const ModelRenderer& thing);

}  // namespace engine
