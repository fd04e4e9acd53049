#pragma once

#include "engine/draw/Picture.h"

// Pictures of models as the town's camera sees them, without perspective. They need a graphics context. Areas are in
// units, to the right of the world's origin and above it.
namespace engine {

class SceneObject;

// What the models of an object and of those below it cover at this moment, without their shadows.
Rect SeenArea(const SceneObject& object);

// The area with a margin on all sides, as a share of its size, and widened to the shape of a picture of this size.
Rect FramedArea(const Rect& area, IntVec2 size, float margin = 0.06f);

struct PhotographOptions {
  Color Background{0, 0, 0, 0};
  // Shadows also fall where there is no ground, as on a sheet of paper.
  bool CatchesShadows = false;
};

// Of all that is in the world at this moment, in the light that it has.
Picture Photograph(const Rect& area, IntVec2 size, const PhotographOptions& options = {});

}  // namespace engine
