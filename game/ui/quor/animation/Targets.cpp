/*
 * Registers the targets, so that data can name them; what they do is in the header's templates.
 */
#include "game/ui/quor/animation/Targets.h"

#include "engine/scene/Register.h"

namespace ui::quor {

COMPONENT(BaseTargets)
COMPONENT(CanvasGroupAlphaTargets)
COMPONENT(GraphicAlphaTargets)
COMPONENT(RectTransformAnchoredPositionTargets)
COMPONENT(TransformLocalEulerAnglesTargets)
COMPONENT(TransformLocalScaleTargets)

}  // namespace ui::quor
