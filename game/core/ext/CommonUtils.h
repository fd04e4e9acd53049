#pragma once

#include "engine/base/Failure.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "engine/tasks/Task.h"

// Places between rectangles, the hierarchy of scene objects, and compressed texts.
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

// Centred in a rectangle. Nothing when there is no rectangle, no main camera where one is needed, or when the point
// isn't over the rectangle's plane.
std::optional<Vec2> ScreenToRectTransformPoint(const RectTransform* rect, Vec2 screenPoint);
std::optional<Vec2> WorldToRectTransformPoint(const RectTransform* rect, Vec3 worldPoint);
std::optional<Vec2> ViewportToRectTransformPoint(const RectTransform* rect, Vec2 viewportPoint);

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

// Some of the elements of a text of bytes or a vector.
template <class List>
List SubArray(const List& data, size_t index, size_t length) {
  if (index > data.size() || length > data.size() - index) {
    throw ArgumentError(fmt::format("{} elements from {} on are not within {}", length, index, data.size()));
  }
  return List(data.begin() + ptrdiff_t(index), data.begin() + ptrdiff_t(index + length));
}

void CopyTo(std::istream& source, std::ostream& destination);

std::string Zip(std::string_view text);
std::string Unzip(std::string_view bytes);
std::string UnzipBytes(std::string_view bytes);

// Calls back after the end of so many frames; at once when there are none to wait for. Nothing comes of it when the
// component's object is destroyed or deactivated meanwhile.
Task<> WaitForFrames(Ref<Component> component, int framesCount, std::function<void()> callback);

}  // namespace core::CommonUtils
