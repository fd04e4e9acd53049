#pragma once

#include "engine/math/Vector.h"

namespace engine {
class RectTransform;
class Transform;
}  // namespace engine

namespace core {

// Scale 1, no offset from its parent and no rotation.
void ResetToZero(Transform& transform);

// Places it on its canvas and, with z, along the canvas's depth.
void SetAnchoredPosition(RectTransform& rect, Vec3 position);

// Puts an object so many places after one of its siblings, or before it. Throws `ArgumentError` for others.
void SetRelativeSibling(Transform& transform, const Transform& other, int offset);

// Moves an object in front of a sibling that covers it, or of all without one. What is in front already stays.
void SendToFront(Transform& transform, const Transform* other = nullptr);
// Moves an object behind a sibling that it covers, or behind all without one.
void SendToBack(Transform& transform, const Transform* other = nullptr);

void DestroyChildren(Transform& transform);

// Visits everything below an object, each before what is below it.
void TraverseHierarchy(Transform& transform, const std::function<void(Transform&)>& callback);

// The first descendant of this name; what is below a child is searched before the next child. Nothing when there is
// none.
Transform* FindChildInHierarchy(const Transform& parent, std::string_view childName);

}  // namespace core
