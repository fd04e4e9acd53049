#include "engine/models/StandIn.h"

#include "engine/models/ModelRenderer.h"
#include "engine/models/Photograph.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"

namespace engine {

namespace {

// There are only three sizes, as each takes a step of its own to draw.
int SideOfStandIn(const Rect& area) {
  constexpr float PixelsPerUnit = 30;
  return int(std::clamp(std::bit_ceil(unsigned(std::max(area.Size.x, area.Size.y) * PixelsPerUnit)), 64u, 256u));
}

// Nothing is seen but what glows.
Picture PhotographInTheDark(const Rect& area, IntVec2 size) {
  PropertyValues& values = The<GlobalValues>();
  PropertyValues before = values;
  values.SetColor("_AmbientLight", {0, 0, 0, 1});
  values.SetFloat("_NightMultiplier", 1);
  Picture picture = Photograph(area, size);
  values = before;
  return picture;
}

// As the shader of stand-ins reads it: the colour times how much it covers, then cover and glow in one number.
ByteColor Combined(ByteColor day, ByteColor dark) {
  // All that glows is as yellow as a window, which water isn't.
  float cover = day.w / 255.0f, glow = dark.z > dark.x ? 0 : std::max(dark.x, dark.y) / 255.0f;
  Color color = FromBytes(day);
  return ToBytes({color.R * cover, color.G * cover, color.B * cover, cover * (1 + glow) / 2});
}

}  // namespace

ModelStandIn MakeStandIn(ModelData model) {
  if (model.Mesh.Indices.empty()) return {};
  model.StandIn = {};
  model.Lamps.clear();
  auto object = New<SceneObject>();
  object->AddComponent<ModelRenderer>()->SetModel(New<Model>(std::move(model)));
  The<World>().ActiveScene().Add(object);

  Rect seen = SeenArea(*object);
  IntVec2 size(SideOfStandIn(seen));
  Vec2 margin = seen.Size * 3.0f / Vec2(size);
  Rect area{seen.Min - margin, seen.Size + 2.0f * margin};
  Picture picture = Photograph(area, size), dark = PhotographInTheDark(area, size);
  std::ranges::transform(picture.Pixels, dark.Pixels, picture.Pixels.begin(), Combined);
  object->SetActive(false);
  object->Destroy();
  return {area, std::move(picture)};
}

}  // namespace engine
