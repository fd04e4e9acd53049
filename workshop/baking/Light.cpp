#include "workshop/baking/Light.h"

#include "engine/models/ToyLook.h"

namespace workshop {

using namespace engine;

namespace {

const Vec3 TowardsSun = glm::normalize(toy_look::TowardsSun);
// The same as in the models' shader.
const Vec3 SkyLight{0.84f, 0.785f, 0.87f}, SunLight{0.19f, 0.225f, 0.12f};

// Corners get warm and violet, never grey.
const Vec3 CornerLight{0.74f, 0.62f, 0.70f};
const Vec3 GleamLight = 0.22f * Vec3(1, 0.97f, 0.88f);
constexpr float ContactShadow = 0.34f;
constexpr float OffTheSurface = 0.025f;

// Rays of different lengths make near things count more than far ones.
float ReachOfRay(size_t ray, float least, float most) { return std::lerp(least, most, glm::fract(ray * 0.7549f)); }

float ShareBlocked(const Obstacles& obstacles, Vec3 from, const std::vector<Vec3>& directions) {
  return float(std::ranges::count_if(directions, [&](Vec3 way) { return obstacles.Block(from, way); })) /
         directions.size();
}

bool IsGroundFace(const Sculpture& sculpture, const Sculpture::Face& face) {
  return sculpture.Corners[face.Corners.x].IsGround || sculpture.Corners[face.Corners.y].IsGround ||
         sculpture.Corners[face.Corners.z].IsGround;
}

float Gleam(Vec3 normal) {
  static const Vec3 halfway = glm::normalize(TowardsSun - toy_look::ViewAxes()[2]);
  float roundness = 1 - glm::smoothstep(0.93f, 0.995f, std::max({normal.x, normal.y, normal.z}));
  return std::pow(std::max(glm::dot(normal, halfway), 0.0f), 16) * roundness;
}

}  // namespace

Light::Light(const Sculpture& sculpture, Setting setting)
    : _setting(setting),
      _casters(sculpture, [](auto&) { return true; }),
      _ground(sculpture, [&](auto& face) { return IsGroundFace(sculpture, face); }),
      _softSun(DirectionsAround(TowardsSun, 20, 0.22f)),
      _sharpSun(DirectionsAround(TowardsSun, 8, 0.035f)),
      _sky(DirectionsAround({0, 1, 0}, 24, 0.98f)) {
  for (int piece = 0; piece < setting.PieceCount; ++piece) {
    _pieces.emplace_back(sculpture, [&](auto& face) { return face.Occludes && sculpture.PieceOf(face) == piece; });
  }
  for (auto& corner : sculpture.Corners) {
    _shadowBounds.Add(corner.Position);
    _shadowBounds.Add(toy_look::ShadowOf(corner.Position, std::min(setting.Floor, corner.Position.y)));
  }
}

void Light::Shade(Sculpture& sculpture) const {
  for (auto& corner : sculpture.Corners) {
    if (corner.IsGround) continue;
    Vec3 shade = glm::mix(CornerLight, Vec3(1), Openness(corner)), gleam(0);
    float brightness = shade.y * (SkyLight.y + SunLight.y * 0.75f);
    if (!_setting.Turns && corner.Piece == 0) {
      float facing = std::clamp(glm::dot(corner.Normal, TowardsSun) + 0.3f, 0.0f, 1.0f);
      float sun = 1 - ShareBlocked(_pieces[0], corner.Position + corner.Normal * OffTheSurface, _softSun);
      Vec3 light = shade * (SkyLight + SunLight * facing * std::lerp(0.25f, 1.0f, sun));
      shade = light / (SkyLight + SunLight * facing);
      brightness = light.y;
      gleam = GleamLight * sun * Gleam(corner.Normal);
    }
    // What is in the shade gets deeper in colour, not only darker.
    Vec3 paint(corner.Paint.R, corner.Paint.G, corner.Paint.B);
    Vec3 shaded = glm::pow(paint, Vec3(1 + 0.7f * std::max(1 - brightness, 0.0f))) * shade + gleam;
    shaded = glm::clamp(glm::mix(shaded, paint, 0.6f * corner.Glow.A), 0.0f, 1.0f);
    corner.Paint = {shaded.x, shaded.y, shaded.z, 1};
  }
}

float Light::Openness(const Sculpture::Corner& corner) const {
  Vec3 from = corner.Position + corner.Normal * OffTheSurface;
  bool isAboveFloor = corner.Piece == 0 && corner.Position.y > _setting.Floor - OffTheSurface;
  auto directions = DirectionsAround(corner.Normal, 48, 0.97f);
  int open = 0;
  for (size_t i = 0; i < directions.size(); ++i) {
    float reach = ReachOfRay(i, 0.35f, 1.25f);
    bool meetsFloor = isAboveFloor && from.y + directions[i].y * reach < _setting.Floor;
    open += !meetsFloor && !_pieces[corner.Piece].Block(from, directions[i], reach);
  }
  return std::min(1.12f * open / directions.size(), 1.0f);
}

ModelShadow Light::Shadow(int size) const {
  constexpr float Margin = 0.6f;
  Vec2 min = Vec2(_shadowBounds.Min.x, _shadowBounds.Min.z) - Margin;
  Vec2 extent = Vec2(_shadowBounds.Size().x, _shadowBounds.Size().z) + 2 * Margin;
  ModelShadow shadow{
      .Area = {min, extent}, .Height = _setting.Floor, .Picture = Picture({size, size}, {255, 255, 255, 0})};
  for (int y = 1; y < size - 1; ++y) {
    for (int x = 1; x < size - 1; ++x) {
      shadow.Picture.At(x, y).w = uint8_t(255 * ShadowAt(min + extent * (Vec2(x, y) + 0.5f) / float(size)));
    }
  }
  return shadow;
}

float Light::ShadowAt(Vec2 place) const {
  Vec3 from(place.x, _shadowBounds.Max.y + 1, place.y);
  auto toGround = _ground.DistanceAlong(from, {0, -1, 0});
  from.y = (toGround ? from.y - *toGround : _setting.Floor) + 0.04f;

  int near = 0;
  for (size_t i = 0; i < _sky.size(); ++i) near += _pieces[0].Block(from, _sky[i], ReachOfRay(i, 0.25f, 1));
  return 1 - (1 - toy_look::ShadowOpacity * ShareBlocked(_casters, from, _sharpSun)) *
                 (1 - ContactShadow * near / _sky.size());
}

}  // namespace workshop
