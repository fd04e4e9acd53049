#pragma once

#include "engine/scene/Transform.h"

namespace core::legacy::TransformExtensions {

// The first descendant of this name; what is below a child is searched before the next child. Nothing when there is
// none.
Transform* FindChildInHierarchy(const Transform& parent, std::string_view childName);

}  // namespace core::legacy::TransformExtensions
