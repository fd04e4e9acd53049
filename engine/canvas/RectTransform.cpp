/*
 * Turns anchors, pivot, anchored position and size delta into a size and a local position. The
 * setters store what they are given and call Follow, which works both out from the parent's size.
 * When the size comes out different, ChangeShape tells the layout queue and lets the child
 * rectangles follow, so the change has run down the tree before the setter returns. New children
 * or components mark the layout as dirty instead.
 */
#include "engine/canvas/RectTransform.h"

#include "engine/base/Failure.h"
#include "engine/canvas/Layout.h"
#include "engine/canvas/LayoutQueue.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"

namespace engine {

COMPONENT(RectTransform)

void RectTransform::Fields(engine::Fields& f) {
  f("Anchors", _anchors);
  f("Pivot", _anchors.Pivot);
  f("Position", _anchoredPosition);
  f("Size", _sizeDelta);
  FieldsOfTurning(f);
}

void RectTransform::OnFieldsSet() {
  Transform::OnFieldsSet();
  Follow();
  // A new pivot with the old size would not get past Follow, so children are told in any case.
  ChangeShape(_size);
}

void RectTransform::SetAnchors(Vec2 min, Vec2 max) {
  _anchors.Min = min;
  _anchors.Max = max;
  Follow();
}

void RectTransform::SetPivot(Vec2 pivot) {
  if (_anchors.Pivot == pivot) return;
  _anchors.Pivot = pivot;
  ChangeShape(_size);
  Follow();
}

void RectTransform::SetAnchoredPosition(Vec2 position) {
  _anchoredPosition = position;
  Follow();
}

void RectTransform::SetAnchoredPosition(Axis axis, float position) {
  _anchoredPosition[axis] = position;
  Follow();
}

void RectTransform::SetSizeDelta(Vec2 sizeDelta) {
  _sizeDelta = sizeDelta;
  Follow();
}

void RectTransform::SetOffsets(Vec2 min, Vec2 max) {
  _sizeDelta = max - min;
  // With offsets (10, 5) and (-10, 25) and the pivot in the middle, the size delta is (-20, 20)
  // and the position (0, 15).
  _anchoredPosition = min + _sizeDelta * _anchors.Pivot;
  Follow();
}

void RectTransform::FillParent(float margin) {
  _anchors.Min = {0, 0};
  _anchors.Max = {1, 1};
  SetOffsets(Vec2(margin), Vec2(-margin));
}

void RectTransform::SetSize(Vec2 size) { SetSizeDelta(size - Anchorage().Size); }

void RectTransform::SetSize(Axis axis, float size) {
  _sizeDelta[axis] = size - Anchorage().Size[axis];
  Follow();
}

void RectTransform::Place(Axis axis, float start, float size, float scale) {
  // Y goes up while layouts count down from the top, hence the anchor at 1 and the minus: start
  // 10, size 40 and pivot 0.5 give -30.
  _anchors.Min[axis] = _anchors.Max[axis] = axis == AxisX ? 0 : 1;
  _sizeDelta[axis] = size;
  _anchoredPosition[axis] =
      axis == AxisX ? start + size * scale * _anchors.Pivot.x : -start - size * scale * (1 - _anchors.Pivot.y);
  Follow();
}

std::array<Vec3, 4> RectTransform::WorldCorners() const {
  Rect rect = GetRect();
  return {ToWorld({rect.Min, 0}), ToWorld({rect.Min.x, rect.Max().y, 0}), ToWorld({rect.Max(), 0}),
          ToWorld({rect.Max().x, rect.Min.y, 0})};
}

// The reverse of Follow, which calls the base version itself so that it doesn't come back here and
// change its own setting.
void RectTransform::SetLocalPosition(Vec3 position) {
  Rect anchorage = Anchorage();
  _anchoredPosition = Vec2(position) - anchorage.Min - anchorage.Size * _anchors.Pivot;
  Transform::SetLocalPosition(position);
}

Rect RectTransform::Anchorage() const {
  auto* parent = ParentRect();
  if (!parent) return {};
  // Seen from the parent's pivot, its origin: for a parent 400 wide with pivot 0, anchors at 0.25
  // and 0.75 start at 100 and are 200 apart.
  return {(_anchors.Min - parent->Pivot()) * parent->_size, (_anchors.Max - _anchors.Min) * parent->_size};
}

void RectTransform::Follow() {
  Rect anchorage = Anchorage();
  Vec2 position = anchorage.Min + anchorage.Size * _anchors.Pivot + _anchoredPosition;
  Transform::SetLocalPosition({position, LocalPosition().z});
  Vec2 size = anchorage.Size + _sizeDelta;
  if (size != _size) ChangeShape(size);
}

void RectTransform::ChangeShape(Vec2 size) {
  // The same size comes in when the pivot changed: the version grows and children follow, but the
  // layout queue hears nothing.
  if (size != _size) {
    _size = size;
    The<LayoutQueue>().NoteNewSize(*this);
  }
  ++_shapeVersion;
  for (int i = 0; i < ChildCount(); ++i) {
    if (auto* child = dynamic_cast<RectTransform*>(&Child(i))) child->Follow();
  }
}

void RectTransform::NoteNewContent() {
  for (Transform* at = this; at; at = at->Parent()) {
    if (auto* rect = dynamic_cast<RectTransform*>(at)) ++rect->_contentVersion;
  }
}

void RectTransform::OnChildrenChanged() {
  NoteNewContent();
  MarkLayoutDirty();
}

void RectTransform::OnComponentsChanged() {
  _arePartsKnown = false;
  MarkLayoutDirty();
}

const std::vector<RectTransform::LayoutPart>& RectTransform::LayoutParts() {
  // Gathered once and kept until components come or go, which spares the casts below.
  if (std::exchange(_arePartsKnown, true)) return _layoutParts;
  _layoutParts.clear();
  for (auto& component : Owner().Components()) {
    auto* self = component.Get();
    LayoutPart part{self, dynamic_cast<ILayoutElement*>(self), dynamic_cast<ILayoutController*>(self),
                    dynamic_cast<ISizeListener*>(self)};
    if (part.Element || part.Controller || part.SizeListener) _layoutParts.push_back(part);
  }
  return _layoutParts;
}

void RectTransform::MarkLayoutDirty() { The<LayoutQueue>().Mark(*this); }

void RectTransform::RebuildLayout() { The<LayoutQueue>().Rebuild(*this); }

RectTransform& RectOf(const SceneObject& object) {
  auto* rect = dynamic_cast<RectTransform*>(&object.GetTransform());
  if (!rect) throw InvalidOperation(fmt::format("'{}' has no rectangle: it needs a RectTransform", object.Name()));
  return *rect;
}

RectTransform& RectOf(const Component& part) { return RectOf(part.Owner()); }

}  // namespace engine
