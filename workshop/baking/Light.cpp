/*
 * Bakes light into the paint of a model and draws the shadow that it throws, both by counting how
 * many rays of a fixed bundle are blocked. The constructor prepares everything: the faces to send
 * rays at, the directions and the bounds of the shadow. Shade and Shadow only read that, so the
 * sculpture may lose faces in between. Shadow pictures lie at the height 0, and SeenAtHeight moves
 * points along the camera's view to get there and back.
 */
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
// Rays start this far out along the normal, so as not to hit the very face that they leave.
constexpr float OffTheSurface = 0.025f;

// Rays of different lengths make near things count more than far ones.
float ReachOfRay(size_t ray, float least, float most) { return std::lerp(least, most, glm::fract(ray * 0.7549f)); }

float ShareBlocked(const Obstacles& obstacles, Vec3 from, const std::vector<Vec3>& directions) {
  return float(std::ranges::count_if(directions, [&](Vec3 way) { return obstacles.Block(from, way); })) /
         directions.size();
}

// The point at this height that the camera sees in the same place.
Vec3 SeenAtHeight(Vec3 point, float height) {
  // The view must not be level, as its height divides. From height 2 down to 0, with a view.y of
  // -0.5, the point moves by 4 views.
  Vec3 view = toy_look::ViewAxes()[2];
  return point + view * (height - point.y) / view.y;
}

// Strongest where the normal lies halfway between the sun and the camera. Flat sides along an axis
// get none: (0, 1, 0) has a roundness of 0, an edge of (0, 0.71, 0.71) has 1.
float Gleam(Vec3 normal) {
  static const Vec3 halfway = glm::normalize(TowardsSun - toy_look::ViewAxes()[2]);
  float roundness = 1 - glm::smoothstep(0.93f, 0.995f, std::max({normal.x, normal.y, normal.z}));
  return std::pow(std::max(glm::dot(normal, halfway), 0.0f), 16) * roundness;
}

}  // namespace

Light::Light(const Sculpture& sculpture, Setting setting)
    : _setting(setting),
      _casters(sculpture, [](auto&) { return true; }),
      _ground(sculpture, &Sculpture::Face::IsOfGround),
      _softSun(DirectionsAround(TowardsSun, 20, 0.22f)),
      _sharpSun(DirectionsAround(TowardsSun, 32, 0.035f)),
      _sky(DirectionsAround({0, 1, 0}, 24, 0.98f)) {
  // Each piece gets only its own faces, as the others move against it. Every corner that Shade
  // works on needs a Piece below PieceCount.
  for (int piece = 0; piece < setting.PieceCount; ++piece) {
    _pieces.emplace_back(sculpture, [&](auto& face) { return face.Occludes && sculpture.PieceOf(face) == piece; });
  }
  for (auto& corner : sculpture.Corners) {
    // A corner below the floor is its own floor, or its shadow would be thrown upwards.
    float floor = std::min(setting.Floor, corner.Position.y);
    _shadowBounds.Add(SeenAtHeight(toy_look::ShadowOf(corner.Position, floor), 0));
    _shadowBounds.Add(
        SeenAtHeight({corner.Position.x, corner.IsGround ? corner.Position.y : floor, corner.Position.z}, 0));
    _top = std::max(_top, corner.Position.y);
  }
}

void Light::Shade(Sculpture& sculpture) const {
  // A rod has corners only at its ends, which stick in something; they must not darken all of it.
  std::vector<float> depths(sculpture.Corners.size(), 0.55f);
  for (auto& face : sculpture.Faces) {
    // A corner that also belongs to a face that occludes gets 1, whatever the order of the faces.
    for (int i = 0; i < 3 && face.Occludes; ++i) depths[face.Corners[i]] = 1;
  }
  for (size_t i = 0; auto& corner : sculpture.Corners) {
    // Counted on before ground is skipped, or the depths would fall out of step with the corners.
    float depth = depths[i++];
    if (corner.IsGround) continue;
    // Half open at depth 1 gives (0.87, 0.81, 0.85).
    Vec3 shade = glm::mix(Vec3(1), CornerLight, depth * (1 - Openness(corner))), gleam(0);
    float brightness = shade.y * (SkyLight.y + SunLight.y * 0.75f);
    if (!_setting.Turns && corner.Piece == 0) {
      float facing = std::clamp(glm::dot(corner.Normal, TowardsSun) + 0.3f, 0.0f, 1.0f);
      float sun = 1 - ShareBlocked(_pieces[0], corner.Position + corner.Normal * OffTheSurface, _softSun);
      Vec3 light = shade * (SkyLight + SunLight * facing * std::lerp(0.25f, 1.0f, sun));
      // The shader multiplies by this light itself, so it is divided out here. In full sun nothing
      // changes. With the sun blocked and `facing` at 1, green keeps 0.841 / 1.01 = 0.83.
      shade = light / (SkyLight + SunLight * facing);
      brightness = light.y;
      gleam = GleamLight * sun * Gleam(corner.Normal);
    }
    // What is in the shade gets deeper in colour, not only darker.
    Vec3 paint(corner.Paint.R, corner.Paint.G, corner.Paint.B);
    // At a brightness of 0.6 the power is 1.28: a channel of 0.9 falls to 0.87, but one of 0.5 to
    // 0.41.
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
    // The floor is no part of the sculpture, so it is reckoned as a plane.
    bool meetsFloor = isAboveFloor && from.y + directions[i].y * reach < _setting.Floor;
    open += !meetsFloor && !_pieces[corner.Piece].Block(from, directions[i], reach);
  }
  // A few blocked rays are forgiven: 43 open ones of 48 still make 1, and 42 make 0.98.
  return std::min(1.12f * open / directions.size(), 1.0f);
}

ModelShadow Light::Shadow(int size) const {
  constexpr float Margin = 0.6f;
  Vec2 min = Vec2(_shadowBounds.Min.x, _shadowBounds.Min.z) - Margin;
  Vec2 extent = Vec2(_shadowBounds.Size().x, _shadowBounds.Size().z) + 2 * Margin;
  // At 1, one would see from near how coarse the picture is.
  return Shadow(size, {min, extent}, 2.4f);
}

ModelShadow Light::Shadow(int size, const Rect& area, float softness) const {
  auto [min, extent] = area;
  Vec2 pixel = extent / float(size);
  ModelShadow shadow{.Area = area, .Picture = Picture({size, size}, {255, 255, 255, 0})};
  // The outermost pixels stay clear, so that no shadow touches the edge of the picture.
  for (int y = 1; y < size - 1; ++y) {
    for (int x = 1; x < size - 1; ++x) {
      shadow.Picture.At(x, y).w = uint8_t(255 * ShadowAt(min + pixel * (Vec2(x, y) + 0.5f), softness * pixel));
    }
  }
  return shadow;
}

float Light::ShadowAt(Vec2 place, Vec2 size) const {
  // Starts above the whole model and follows the view down to the model's own ground, or to the
  // floor where there is none. Then it steps back a little, so that the rays don't start inside
  // the ground.
  Vec3 eye = SeenAtHeight({place.x, 0, place.y}, _top + 1), view = toy_look::ViewAxes()[2];
  auto toGround = _ground.DistanceAlong(eye, view);
  Vec3 from = (toGround ? eye + view * *toGround : SeenAtHeight(eye, _setting.Floor)) - view * 0.06f;

  int near = 0;
  for (size_t i = 0; i < _sky.size(); ++i) near += _pieces[0].Block(from, _sky[i], ReachOfRay(i, 0.25f, 1));
  int shaded = 0;
  for (size_t i = 0; i < _sharpSun.size(); ++i) {
    // Each ray starts elsewhere in the rectangle, so one bundle serves for both the width of the
    // sun and that of the pixel.
    Vec2 beside = size * (glm::fract(float(i) * Vec2(0.7549f, 0.5698f)) - 0.5f);
    shaded += _casters.Block(from + Vec3(beside.x, 0, beside.y), _sharpSun[i]);
  }
  // What the two shadows let through is multiplied, so together they can't exceed 1. With half the
  // sky blocked nearby, the contact shadow takes 0.17.
  return 1 - (1 - toy_look::ShadowOpacity * shaded / _sharpSun.size()) * (1 - ContactShadow * near / _sky.size());
}

}  // namespace workshop
