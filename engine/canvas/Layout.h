#pragma once

#include "engine/canvas/RectTransform.h"

namespace engine {

// Where something stands in the room that it has.
enum class Alignment { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight };
BOOST_DESCRIBE_ENUM(Alignment, TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight)

// The same as a point in a rectangle, from (0, 0), its lower left, to (1, 1).
inline Vec2 PointOf(Alignment alignment) { return {float(int(alignment) % 3) / 2, 1 - float(int(alignment) / 3) / 2}; }

// A component that tells the layouts above how much room its object needs.
class ILayoutElement {
 public:
  virtual ~ILayoutElement() = default;

  // Asked for the width when everything below has been asked, and for the height when the widths are set. Also called
  // in templates, which are never active.
  virtual LayoutNeeds Needs(Axis axis) = 0;

  // Where several components of one object disagree, the highest one that cares is heard.
  virtual int LayoutPriority() const { return 0; }

  // Keeps its object out of the layout above.
  virtual bool IgnoresLayout() const { return false; }
};

// A component that sets sizes and places: first everybody's width, from the top downwards, then everybody's height.
class ILayoutController {
 public:
  virtual ~ILayoutController() = default;

  virtual void Arrange(Axis axis) = 0;

  // Whether it is in charge of the objects below its own, or only of the size of its own.
  virtual bool ArrangesChildren() const { return true; }
};

// A component that wants to know when the rectangle of its object has got another size, whatever the reason. It is told
// once the layout has settled, in the same frame.
class ISizeListener {
 public:
  virtual ~ISizeListener() = default;
  virtual void OnSizeChanged() = 0;
};

}  // namespace engine
