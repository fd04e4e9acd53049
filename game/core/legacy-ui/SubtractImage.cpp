/*
 * Sets up a PairedImage with the subtract shader and the names of the shader properties for both
 * areas, the second texture and its place.
 */
#include "game/core/legacy-ui/SubtractImage.h"

#include "engine/scene/Register.h"

namespace core {

COMPONENT(SubtractImage)

SubtractImage::SubtractImage()
    : PairedImage("shaders/subtract", {.FirstArea = "_AtlasOffsetScale0",
                                       .SecondTexture = "_SubtractTex",
                                       .SecondArea = "_AtlasOffsetScale1",
                                       .SecondPlace = "_RectOffsetScale"}) {}

}  // namespace core
