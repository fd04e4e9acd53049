/*
 * Turns the points of a shape into painted corners and faces, and appends them to a sculpture that
 * may hold others already. Without stripes the triangles share corners that are coloured by
 * height; with stripes each triangle gets three corners of its own in one flat colour. Height and
 * stripes are measured on the shape itself, before the call's place moves or turns it.
 */
#include "workshop/models/Painting.h"

namespace workshop {

using namespace engine;

namespace {

std::vector<Color> ColorsOf(const Value& list) {
  std::vector<Color> colors;
  for (auto& item : list.Items()) colors.push_back(item.Color());
  if (colors.empty()) throw BadData("the list is empty");
  return colors;
}

Color ColorAt(const std::vector<Color>& colors, float height) {
  // Three colours at a height of 0.75 give 1.5, half of the second and half of the third. At the
  // very top both indices are the last one, so neither leaves the list.
  float among = std::clamp(height, 0.0f, 1.0f) * (colors.size() - 1);
  return Mix(colors[size_t(among)], colors[size_t(std::ceil(among))], glm::fract(among));
}

bool Occludes(const Call& call, const Bounds& bounds) {
  constexpr float Smallest = 0.3f;
  if (!call["occludes"].IsNone()) return call.Is("occludes");
  std::array<float, 3> sizes;
  for (int axis = 0; axis < 3; ++axis) sizes[axis] = bounds.Size()[axis] * glm::length(Vec3(call.Place[axis]));
  std::ranges::sort(sizes);
  bool isOnWall = call.Fields.Find("rim");
  // The middle size decides: a plate of 2 by 2 by 0.04 occludes, a pole of 0.1 by 0.1 by 3 does
  // not.
  return sizes[1] >= Smallest && !isOnWall;
}

int StripeOf(const Shape& shape, glm::ivec3 triangle, int stripes, float span) {
  // The sum will do, as only its direction matters for the angle.
  Vec3 middle =
      shape.Points[triangle.x].Position + shape.Points[triangle.y].Position + shape.Points[triangle.z].Position;
  float angle = glm::degrees(std::atan2(middle.x, middle.z)), start = span < 360 ? span / 2 : 360;
  return int(std::floor((angle + start) / span * stripes + stripes)) % stripes;
}

}  // namespace

void Paint(const Shape& shape, const Call& call, uint8_t piece, Sculpture& sculpture) {
  auto paint = call.Read("paint", ColorsOf);
  auto glow = call.Is("glow") ? call.Read("glow", ColorsOf) : std::vector{Color{0, 0, 0, 0}};
  int stripes = call.Fields.Find("stripes") ? call.Count("stripes") : 0;
  Bounds bounds = shape.Bounds();
  // Under an uneven scale the plain matrix would tilt normals off their surface.
  glm::mat3 turnNormal = glm::inverseTranspose(glm::mat3(call.Place));
  bool isGround = call.Is("ground"), occludes = Occludes(call, bounds);

  auto add = [&](int point, std::optional<Color> color) {
    auto [position, normal] = shape.Points[point];
    float height = (position.y - bounds.Min.y) / std::max(bounds.Size().y, 1e-6f);
    normal = glm::normalize(turnNormal * normal);
    sculpture.Corners.push_back({call.Place * Vec4(position, 1), normal, color.value_or(ColorAt(paint, height)),
                                 ColorAt(glow, height), piece, isGround && normal.y > 0.7f});
    return int(sculpture.Corners.size() - 1);
  };

  // The shape counts its points from 0, so its triangles must be moved past the corners that are
  // there already.
  int first = sculpture.Corners.size();
  for (size_t point = 0; point < shape.Points.size() && stripes == 0; ++point) add(point, std::nullopt);
  for (glm::ivec3 triangle : shape.Triangles) {
    if (stripes == 0) {
      sculpture.Faces.push_back({triangle + first, occludes, isGround});
    } else {
      Color color = paint[StripeOf(shape, triangle, stripes, call.Number("span")) % paint.size()];
      sculpture.Faces.push_back(
          {{add(triangle.x, color), add(triangle.y, color), add(triangle.z, color)}, occludes, isGround});
    }
  }
}

}  // namespace workshop
