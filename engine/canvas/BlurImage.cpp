/*
 * Draws one rectangle with a material of its own, which mixes the blurred picture of a source with
 * the colour of the graphic. The setters keep each value twice, here and in that material.
 */
#include "engine/canvas/BlurImage.h"

#include "engine/draw/BlurSource.h"
#include "engine/draw/Material.h"
#include "engine/draw/RoundedRect.h"
#include "engine/draw/Shaders.h"
#include "engine/scene/Register.h"

namespace engine {

COMPONENT(BlurImage)

BlurImage::BlurImage() : _glass(New<Material>(The<Shaders>().Find("FrostedGlass"))) {}

void BlurImage::Fields(engine::Fields& f) {
  Graphic::Fields(f);
  f("CornerRadius", CornerRadius);
  f("Source", _source);
  f("Blending", _blending);
}

// `Fields` fills the members directly, past the setters, so they are called here to bring the
// material up to date.
void BlurImage::OnFieldsSet() {
  Graphic::OnFieldsSet();
  SetSource(_source);
  SetBlending(_blending);
}

void BlurImage::SetSource(Ref<BlurSource> source) {
  _source = std::move(source);
  _glass->SetTexture("_Blurred", _source ? _source->Picture() : nullptr);
}

void BlurImage::SetBlending(float blending) {
  _blending = blending;
  _glass->SetFloat("_Blending", blending);
}

void BlurImage::OnPopulateMesh(Geometry& mesh) {
  RoundedRect pane{.Area = RectOf(*this).GetRect(), .CornerRadius = CornerRadius, .Tint = ToBytes(GetColor())};
  mesh.AddQuad(pane.Corners());
}

}  // namespace engine
