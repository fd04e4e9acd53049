/*
 * Whenever the mesh is made, tells the material where the first sprite lies in its texture and, if
 * there is a second one, its texture, area and place.
 */
#include "game/core/view/PairedImage.h"

#include "engine/assets/Assets.h"
#include "engine/draw/Material.h"

namespace core {

namespace {

Vec4 ToVector(const Rect& area) { return {area.Min, area.Size}; }

}  // namespace

PairedImage::PairedImage(std::string_view shader, Properties properties)
    : _material(New<Material>(The<Assets>().Load<Shader>(shader))), _properties(properties) {}

void PairedImage::Fields(engine::Fields& f) {
  Image::Fields(f);
  f("SecondSprite", _second);
  f("SecondRect", _secondRect);
}

void PairedImage::OnPopulateMesh(Geometry& mesh) {
  Image::OnPopulateMesh(mesh);
  auto material = GetMaterial();
  material->SetVector(_properties.FirstArea, ToVector(GetSprite() ? GetSprite()->Area() : Rect()));
  if (!_second) return;
  Rect image = RectOf(*this).GetRect();
  // For an image that begins at (-406, -406) and is 812 wide and high, a second rectangle of (0,
  // 0, 406, 406) becomes offset 0.5 and size 0.5 in both directions.
  TellSecond(*material, *_second, {(_secondRect.Min - image.Min) / image.Size, _secondRect.Size / image.Size});
}

void PairedImage::TellSecond(Material& material, const Sprite& second, Vec4 place) {
  material.SetTexture(_properties.SecondTexture, second.GetTexture());
  material.SetVector(_properties.SecondArea, ToVector(second.Area()));
  material.SetVector(_properties.SecondPlace, place);
}

}  // namespace core
