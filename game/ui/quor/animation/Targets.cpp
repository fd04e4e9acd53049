#include "game/ui/quor/animation/Targets.h"

#include "engine/data/Register.h"

namespace ui::quor {

COMPONENT(BaseTargets)
COMPONENT(CanvasGroupAlphaTargets)
COMPONENT(GraphicAlphaTargets)
COMPONENT(RectTransformAnchoredPositionTargets)
COMPONENT(TransformLocalEulerAnglesTargets)
COMPONENT(TransformLocalScaleTargets)

void RectTransformAnchoredPositionTargets::Apply(RectTransform& rect, const Vec3& position) {
  Vec3 place = rect.LocalPosition();
  if (place.z != position.z) rect.SetLocalPosition({place.x, place.y, position.z});
  rect.SetAnchoredPosition(Vec2(position));
}

}  // namespace ui::quor
