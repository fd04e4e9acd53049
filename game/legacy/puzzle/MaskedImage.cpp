#include "game/legacy/puzzle/MaskedImage.h"

#include "engine/scene/Register.h"

namespace legacy {

COMPONENT(MaskedImage)

MaskedImage::MaskedImage()
    : PairedImage("shaders/legacy/masked", {.FirstArea = "_ImageArea",
                                            .SecondTexture = "_MaskTex",
                                            .SecondArea = "_MaskArea",
                                            .SecondPlace = "_MaskPlace"}) {}

}  // namespace legacy
