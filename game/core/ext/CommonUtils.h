#pragma once

#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"

// Places between rectangles, and the hierarchy of scene objects.
//
// A point is centred when it is measured from the middle of a rectangle; an anchored one is measured from the anchors
// to the pivot.
namespace core::CommonUtils {

// Where a rectangle is in its parent of this size.
Vec3 GetCenteredAnchoredPoint(const RectTransform& rect, float parentWidth, float parentHeight);
Vec3 GetCenteredAnchoredPoint(const RectTransform& rect, const RectTransform& parent);
// The anchored position that puts it there. Where the anchors are apart, the pivot must be in the middle.
Vec3 ConvertCenteredToAnchoredPoint(const RectTransform& rect, Vec3 point, float parentWidth, float parentHeight);
Vec3 ConvertCenteredToAnchoredPoint(const RectTransform& rect, Vec3 point, const RectTransform& parent);

// From one rectangle into another, both centred.
Vec3 TransformPointFrom(const RectTransform& to, const RectTransform& from, Vec3 point);

// Takes the unit axes to these points as seen from the origin; the origin itself stays at zero.
Mat4 MatrixFromPoints(Vec3 origin, Vec3 axisX, Vec3 axisY, Vec3 axisZ);
Mat4 GetTransformationMatrix(const Mat4& from, const Mat4& to);

// The names from the root down to the object: "Screen.Panel.Button".
std::string GetObjectHierarchy(const SceneObject& object);

// The nearest component of a type above a transform that the predicate accepts. Of each object, only the first one of
// the type is looked at.
template <class T>
Ref<T> GetComponentInParentCustom(const Transform& transform, const std::function<bool(T&)>& predicate = {}) {
  for (auto* above = transform.Parent(); above; above = above->Parent()) {
    auto component = above->Owner().template GetComponent<T>();
    if (component && (!predicate || predicate(*component))) return component;
  }
  return {};
}

}  // namespace core::CommonUtils
