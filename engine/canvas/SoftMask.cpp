/*
 * Describes the area in which things are seen, taken from a separate rectangle when there is one
 * and else from the object's own.
 */
#include "engine/canvas/SoftMask.h"

#include "engine/canvas/Image.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"

namespace engine {

COMPONENT(SoftMask)

void SoftMask::Fields(engine::Fields& f) {
  f("ChannelWeights", ChannelWeights);
  f("Softness", Softness);
  f("SeparateMask", _separateMask);
}

void SoftMask::SetSeparateMask(Ref<RectTransform> mask) {
  _separateMask = std::move(mask);
  RectOf(*this).NoteNewContent();
}

ClipArea SoftMask::Area() const {
  auto& rect = _separateMask ? *_separateMask : RectOf(*this);
  // The corners follow an Image on the masking object; without one they are square.
  auto card = rect.Owner().GetComponent<Image>();
  // Their sum, held within 0 and 1, is the opacity: 0.5 in two channels gives 1.
  auto& weights = ChannelWeights;
  return {.Area = rect.GetRect(),
          .CornerRadius = card ? card->CornerRadius() : 0,
          .Softness = Softness,
          .Place = rect.LocalToWorld(),
          .Opacity = std::clamp(weights.R + weights.G + weights.B + weights.A, 0.0f, 1.0f)};
}

}  // namespace engine
