/*
 * Names the shader and the properties through which the base class passes on two sprites, and adds
 * a colour for the second.
 */
#include "game/ui/zorvik/CompoundImage.h"

#include "engine/draw/Material.h"
#include "engine/scene/Register.h"

namespace ui::zorvik {

COMPONENT(CompoundImage)

CompoundImage::CompoundImage()
    : PairedImage("shaders/compound", {.FirstArea = "_Sprite0ST",
                                       .SecondTexture = "_SecondTex",
                                       .SecondArea = "_Sprite1ST",
                                       .SecondPlace = "_RectST"}) {}

void CompoundImage::Fields(engine::Fields& f) {
  PairedImage::Fields(f);
  f("SecondColor", _secondColor);
}

void CompoundImage::TellSecond(Material& material, const Sprite& second, Vec4 place) {
  static const PropertyId Color1 = "_Color1";
  constexpr float Steps = 10'000;
  // Rounds to four decimals: 0.123456 becomes 1234.56, then 1235, then 0.1235. Places that differ
  // by less than that mostly end up as equal values.
  PairedImage::TellSecond(material, second, glm::roundEven(place * Steps) / Steps);
  material.SetColor(Color1, _secondColor);
}

}  // namespace ui::zorvik
