/*
 * Resets, orders, destroys and searches transforms. Siblings later in the order count as further
 * to the front, and moves relative to another transform demand the same parent. Both walks through
 * a hierarchy rest on ForEachBelow and leave out the object they start from.
 */
#include "game/core/ext/TransformExtensions.h"

#include "engine/base/Failure.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/ForEachBelow.h"
#include "engine/scene/SceneObject.h"

namespace core {

void ResetToZero(Transform& transform) {
  transform.SetLocalScale({1, 1, 1});
  transform.SetLocalPosition({0, 0, 0});
  // The rotation that turns nothing: w is 1 and comes first.
  transform.SetLocalRotation({1, 0, 0, 0});
}

void SetAnchoredPosition(RectTransform& rect, Vec3 position) {
  Vec3 place = rect.LocalPosition();
  // Depth is not part of the anchored position, so it is set on its own, with x and y kept until
  // the next line places them.
  if (place.z != position.z) rect.SetLocalPosition({place.x, place.y, position.z});
  rect.SetAnchoredPosition(Vec2(position));
}

void SetRelativeSibling(Transform& transform, const Transform& other, int offset) {
  if (transform.Parent() != other.Parent()) throw ArgumentError("Transforms has different parents");
  // The index is read before the move. In "ato", putting "a" at "t" plus 1 means index 2 and gives
  // "toa".
  transform.SetSiblingIndex(other.SiblingIndex() + offset);
}

void SendToFront(Transform& transform, const Transform* other) {
  if (!other) return transform.MoveToLastSibling();
  if (transform.Parent() != other->Parent()) throw Failure("transforms has different parents");
  // Moves only when it is behind the other. Taking the other's index is enough, because that one
  // slips back by one: "t" sent in front of "o" in "ato" gives "aot".
  if (transform.SiblingIndex() < other->SiblingIndex()) transform.SetSiblingIndex(other->SiblingIndex());
}

void SendToBack(Transform& transform, const Transform* other) {
  if (!other) return transform.MoveToFirstSibling();
  if (transform.Parent() != other->Parent()) throw Failure("transforms has different parents");
  // The mirror image: the other slips forward by one, and a transform already behind it stays.
  if (transform.SiblingIndex() > other->SiblingIndex()) transform.SetSiblingIndex(other->SiblingIndex());
}

void DestroyChildren(Transform& transform) {
  // From last to first, so the indices still to come hold even if a child leaves the list.
  for (int i = transform.ChildCount() - 1; i >= 0; --i) transform.Child(i).Owner().Destroy();
}

void TraverseHierarchy(Transform& transform, const std::function<void(Transform&)>& callback) {
  ForEachBelow(transform, [&](SceneObject& object) {
    if (&object != &transform.Owner()) callback(object.GetTransform());
  });
}

Transform* FindChildInHierarchy(const Transform& parent, std::string_view childName) {
  Transform* found = nullptr;
  ForEachBelow(parent, [&](SceneObject& object) {
    // The check of found keeps the first match, even if the callback runs again afterwards.
    if (!found && &object != &parent.Owner() && object.Name() == childName) found = &object.GetTransform();
    return !found;
  });
  return found;
}

}  // namespace core
