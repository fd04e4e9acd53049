/*
 * Works out where the sun's rays carry things on a square map around its object, and tells shaders
 * how to look this up. WorldToMap is the base on which Reaches, Covers and SetValues build. It
 * depends on the size of the map, so a graphics device must be there when it is first called.
 */
#include "engine/models/SunShadow.h"

#include "engine/data/Fields.h"
#include "engine/draw/Device.h"
#include "engine/models/ModelMaterials.h"
#include "engine/models/ToyLook.h"
#include "engine/scene/Register.h"
#include "engine/scene/Transform.h"

namespace engine {

COMPONENT(SunShadow)

namespace {

// What is farther above or below the area than this throws no shadow.
constexpr float Depth = 100;

class SunShadows final : public Module {
 public:
  std::vector<SunShadow*> All;
};

}  // namespace

void SunShadow::Fields(engine::Fields& f) {
  f("Radius", Radius);
  f("Height", Height);
  f("Opacity", Opacity);
  f("GapOpacity", GapOpacity);
  f("Length", Length);
}

void SunShadow::OnEnable() { The<SunShadows>().All.push_back(this); }

// Erasing keeps the order of the others, so the one enabled before becomes the current one again.
void SunShadow::OnDisable() { std::erase(The<SunShadows>().All, this); }

Ref<SunShadow> SunShadow::Current() {
  auto& all = The<SunShadows>().All;
  return all.empty() ? nullptr : all.back();
}

const Ref<RenderTexture>& SunShadow::Map() const {
  if (!_map) {
    _map = New<RenderTexture>(IntVec2(Device::Current()->IsSparing() ? 512 : 2048), "Sun shadows");
    _softMap = New<RenderTexture>(IntVec2(64), "Soft heights");
  }
  return _map;
}

Vec3 SunShadow::Middle() const {
  Vec3 place = GetTransform().Position();
  float pixel = 2 * Radius / float(Map()->Size().x);
  // With a radius of 8 and a map of 2048, the middle moves in steps of 16 / 2048, or 1/128 of a
  // unit.
  return {std::round(place.x / pixel) * pixel, place.y, std::round(place.z / pixel) * pixel};
}

Mat4 SunShadow::WorldToMap() const {
  // Along the sun's rays onto level ground, and then seen from above.
  Vec3 sun = toy_look::TowardsSun * Length / toy_look::TowardsSun.y, middle = Middle();
  Mat4 map(0);
  map[0] = {1 / Radius, 0, 0, 0};
  // Height shifts a point against the sun and lowers its depth, so that higher things win the
  // depth test.
  map[1] = {-sun.x / Radius, -sun.z / Radius, -1 / Depth, 0};
  map[2] = {0, 1 / Radius, 0, 0};
  map[3] = {(sun.x * middle.y - middle.x) / Radius, (sun.z * middle.y - middle.z) / Radius, middle.y / Depth, 1};
  return map;
}

bool SunShadow::Reaches(Vec3 point, float radius) const {
  Vec3 seen = WorldToMap() * Vec4(point, 1);
  float room = 1 + 2 * radius / Radius;
  // What lies wholly below the object's level is left out.
  return std::abs(seen.x) < room && std::abs(seen.y) < room && point.y + radius > GetTransform().Position().y;
}

bool SunShadow::Covers(const Bounds& box) const {
  Mat4 map = WorldToMap();
  Vec3 half = box.Size() / 2.0f, middle = map * Vec4(box.Center(), 1);
  // The box's half size along each axis of the map: half a width of 4 adds 0.5 at a radius of 8.
  Vec3 room = glm::abs(Vec3(map[0])) * half.x + glm::abs(Vec3(map[1])) * half.y + glm::abs(Vec3(map[2])) * half.z;
  return std::abs(middle.x) < 1 + room.x && std::abs(middle.y) < 1 + room.y;
}

void SunShadow::SetValues(PropertyValues& values) const {
  static const PropertyId SunMap = "_SunMap", SoftSunMap = "_SoftSunMap", X = "_SunMapX", Y = "_SunMapY",
                          High = "_SunMapHeight", Shade = "_SunShade";
  // Moves -1 to 1 into the 0 to 1 of a texture. Transposed, each row is a vector whose dot product
  // with a point gives one coordinate.
  Mat4 place = glm::transpose(glm::translate(Mat4(1), Vec3(0.5f)) * glm::scale(Mat4(1), Vec3(0.5f)) * WorldToMap());
  values.SetTexture(SunMap, Map());
  values.SetTexture(SoftSunMap, _softMap);
  values.SetVector(X, place[0]);
  values.SetVector(Y, place[1]);
  // Gives 0 at the object's level and 1 at Height above it.
  values.SetVector(High, {0, 1 / Height, 0, -GetTransform().Position().y / Height});
  values.SetVector(Shade, {Opacity, GapOpacity, Height, float(Map()->Size().x)});
}

void SunShadow::Soften() const { Blit(*Map(), *_softMap, The<ModelMaterials>().Softening.Get()); }

}  // namespace engine
