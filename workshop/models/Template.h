#pragma once

#include "workshop/models/Toy.h"

namespace workshop {

// The toy's objects as a template tells them. One that is tappable gets a child "Colliders" with boxes that follow its
// shape up to the sign on its roof.
engine::Json TemplateOf(const Toy& toy);

}  // namespace workshop
