#include "engine/canvas/SafeArea.h"

#include "engine/canvas/RectTransform.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Register.h"

namespace engine {

COMPONENT(SafeArea)

void SafeArea::OnAwake() {
  _min = RectOf(*this).AnchorMin();
  _max = RectOf(*this).AnchorMax();
  // At once, for those who aim at a place in it before the frame ends.
  OnLateUpdate();
}

void SafeArea::OnLateUpdate() {
  Rect area = The<Screen>().SafeArea();
  if (!Bottom) area = {{area.Min.x, 0}, {area.Size.x, area.Max().y}};
  if (std::exchange(_area, area) == area) return;
  RectOf(*this).SetAnchors(area.Min + _min * area.Size, area.Min + _max * area.Size);
}

}  // namespace engine
