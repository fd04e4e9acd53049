/*
 * Converts positions between the middle, the pivot and the anchors of rectangles, builds matrices
 * and names scene objects by their path. The overloads that take a parent rectangle pass its size
 * on to those that take numbers.
 */
#include "game/core/ext/CommonUtils.h"

namespace core::CommonUtils {

namespace {

// From the pivot of a rectangle to its middle.
Vec2 MiddleOf(const RectTransform& rect) { return rect.Size() * (0.5f - rect.Pivot()); }

}  // namespace

Vec3 GetCenteredAnchoredPoint(const RectTransform& rect, float parentWidth, float parentHeight) {
  Vec2 parent(parentWidth, parentHeight);
  // Both corners are measured from the parent's lower left corner. Their mean less half the parent
  // is the middle as seen from the parent's middle.
  Vec2 low = rect.AnchorMin() * parent + rect.OffsetMin(), high = rect.AnchorMax() * parent + rect.OffsetMax();
  return Vec3((low + high - parent) / 2.0f, rect.LocalPosition().z);
}

Vec3 GetCenteredAnchoredPoint(const RectTransform& rect, const RectTransform& parent) {
  return GetCenteredAnchoredPoint(rect, parent.Size().x, parent.Size().y);
}

Vec3 ConvertCenteredToAnchoredPoint(const RectTransform& rect, Vec3 point, float parentWidth, float parentHeight) {
  Vec2 parent(parentWidth, parentHeight);
  // Zero for anchors in the middle of the parent, 1 for anchors at its low edge, -1 at its high
  // edge.
  Vec2 anchors = Vec2(1) - rect.AnchorMin() - rect.AnchorMax();
  return point + Vec3(parent / 2.0f * anchors - MiddleOf(rect), 0);
}

Vec3 ConvertCenteredToAnchoredPoint(const RectTransform& rect, Vec3 point, const RectTransform& parent) {
  return ConvertCenteredToAnchoredPoint(rect, point, parent.Size().x, parent.Size().y);
}

Vec3 TransformPointFrom(const RectTransform& to, const RectTransform& from, Vec3 point) {
  // Local points count from the pivot, so the way to the middle is added before leaving one
  // rectangle and taken off after entering the other.
  return to.ToLocal(from.ToWorld(point + Vec3(MiddleOf(from), 0))) - Vec3(MiddleOf(to), 0);
}

Mat4 MatrixFromPoints(Vec3 origin, Vec3 axisX, Vec3 axisY, Vec3 axisZ) {
  // The vectors are columns; the last one holds no translation.
  return {Vec4(axisX - origin, 0), Vec4(axisY - origin, 0), Vec4(axisZ - origin, 0), Vec4(0, 0, 0, 1)};
}

// Undoes the first matrix, then applies the second.
Mat4 GetTransformationMatrix(const Mat4& from, const Mat4& to) { return to * glm::inverse(from); }

std::string GetObjectHierarchy(const SceneObject& object) {
  auto* parent = object.GetTransform().Parent();
  return parent ? fmt::format("{}.{}", GetObjectHierarchy(parent->Owner()), object.Name()) : object.Name();
}

}  // namespace core::CommonUtils
