#pragma once

#include "engine/canvas/Anchors.h"
#include "engine/math/Rect.h"
#include "engine/scene/Transform.h"

namespace engine {

class ILayoutController;
class ILayoutElement;
class ISizeListener;

// One of the two directions of a canvas, and its place in a `Vec2`.
enum Axis : int { AxisX, AxisY };
BOOST_DESCRIBE_ENUM(Axis, AxisX, AxisY)

inline Axis Across(Axis axis) { return axis == AxisX ? AxisY : AxisX; }

// The room that something needs along one axis. Below 0 means that it doesn't care.
struct LayoutNeeds {
  float Min = -1;
  float Preferred = -1;
  // Its share of the room that is left when everybody has what they prefer.
  float Flexible = -1;

  bool operator==(const LayoutNeeds&) const = default;
};

// Where an object is on a canvas: a rectangle that is tied to the one above it.
//
// The rectangle is as large as the space between its anchors plus its size delta; with both anchors on one spot it has
// a size of its own. The pivot is the point around which it turns and grows, and the origin of its local space. Below a
// plain transform, the parent's rectangle is a point.
class RectTransform final : public Transform {
 public:
  void Fields(engine::Fields& f) override;
  void OnFieldsSet() override;

  Vec2 AnchorMin() const { return _anchors.Min; }
  Vec2 AnchorMax() const { return _anchors.Max; }
  void SetAnchors(Vec2 min, Vec2 max);
  void SetAnchors(Vec2 both) { SetAnchors(both, both); }

  Vec2 Pivot() const { return _anchors.Pivot; }
  void SetPivot(Vec2 pivot);

  // Where the pivot is, seen from where it would be if the rectangle filled the space between its anchors.
  Vec2 AnchoredPosition() const { return _anchoredPosition; }
  void SetAnchoredPosition(Vec2 position);
  void SetAnchoredPosition(Axis axis, float position);

  Vec2 SizeDelta() const { return _sizeDelta; }
  void SetSizeDelta(Vec2 sizeDelta);

  // From each anchor to the corner that is tied to it.
  Vec2 OffsetMin() const { return _anchoredPosition - _sizeDelta * Pivot(); }
  Vec2 OffsetMax() const { return _anchoredPosition + _sizeDelta * (Vec2(1) - Pivot()); }
  void SetOffsets(Vec2 min, Vec2 max);

  // Ties it to all four sides of the parent, at this distance.
  void FillParent(float margin = 0);

  Vec2 Size() const { return _size; }
  // The anchors stay where they are.
  void SetSize(Vec2 size);
  void SetSize(Axis axis, float size);

  // Ties it to the parent's upper left and puts it that far from there, to the right or down: how layouts place what
  // they are in charge of. The size is the one before its own scale.
  void Place(Axis axis, float start, float size, float scale = 1);

  // In its own space, where the pivot is at (0, 0).
  Rect GetRect() const { return {-Pivot() * _size, _size}; }

  // Lower left, upper left, upper right, lower right.
  std::array<Vec3, 4> WorldCorners() const;

  void SetLocalPosition(Vec3 position) override;

  // Grows whenever the size or the pivot changes.
  uint32_t ShapeVersion() const { return _shapeVersion; }

  // Grows whenever something on a canvas here or below came, went or changed places with another.
  uint32_t ContentVersion() const { return _contentVersion; }
  // For components, when they begin or end to matter.
  void NoteNewContent();

  // What the object needs in the layout above, as of the last time that it was laid out.
  const LayoutNeeds& Needs(Axis axis) const { return _needs[axis]; }

  // Lets the layouts that depend on it work before the frame is drawn. Cheap, however often it is called.
  void MarkLayoutDirty();
  // Lays out everything from here downwards at once, whether it is active in a scene or not. What is above stays as it
  // is.
  void RebuildLayout();

  // A component of the same object that layouts have to do with, seen as what it is.
  struct LayoutPart {
    Component* Self;
    ILayoutElement* Element;
    ILayoutController* Controller;
    ISizeListener* SizeListener;
  };
  const std::vector<LayoutPart>& LayoutParts();

  // The rectangle above, or nothing.
  RectTransform* ParentRect() const { return dynamic_cast<RectTransform*>(Parent()); }

 protected:
  void OnParentChanged() override { Follow(); }
  void OnChildrenChanged() override;
  void OnComponentsChanged() override;

 private:
  friend class LayoutQueue;

  // The space between the anchors, in the parent's space.
  Rect Anchorage() const;
  // Brings size and place in line with the parent and the own settings.
  void Follow();
  void ChangeShape(Vec2 size);

  Anchors _anchors;
  Vec2 _anchoredPosition{0, 0};
  Vec2 _sizeDelta{0, 0};
  Vec2 _size{0, 0};
  uint32_t _shapeVersion = 0;
  uint32_t _contentVersion = 0;

  std::vector<LayoutPart> _layoutParts;
  bool _arePartsKnown = false;
  std::array<LayoutNeeds, 2> _needs;
  bool _isLayoutDirty = false;
  bool _hasNewSize = false;
};

// The rectangle of an object on a canvas; an error for one that has only a plain transform.
RectTransform& RectOf(const SceneObject& object);
RectTransform& RectOf(const Component& part);

}  // namespace engine
