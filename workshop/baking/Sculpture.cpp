/*
 * Merges corners that are alike and drops faces without area. Tidy walks the faces and copies each
 * corner at its first use, so those that no face has fall away by themselves. It renumbers the
 * corners, so indices from before it no longer hold.
 */
#include "workshop/baking/Sculpture.h"

namespace workshop {

using namespace engine;

namespace {

using CornerKey = std::array<int, 12>;

// Rounds to steps of 0.0002 for places and 0.02 for normals, so that tiny differences don't keep
// corners apart.
CornerKey KeyOf(const Sculpture::Corner& corner) {
  glm::ivec3 place(glm::round(corner.Position * 5000.0f)), normal(glm::round(corner.Normal * 50.0f));
  auto level = [](float channel) { return int(std::round(channel * 255)); };
  auto [red, green, blue, opacity] = corner.Paint;
  return {place.x,    place.y,      place.z,     normal.x,     normal.y,        normal.z,
          level(red), level(green), level(blue), corner.Piece, corner.IsGround, level(corner.Glow.G * corner.Glow.A)};
}

}  // namespace

Vec3 Sculpture::AreaOf(const Face& face) const {
  Vec3 area = glm::cross(PlaceOf(face, 1) - PlaceOf(face, 0), PlaceOf(face, 2) - PlaceOf(face, 0));
  Vec3 outwards = Corners[face.Corners.x].Normal + Corners[face.Corners.y].Normal + Corners[face.Corners.z].Normal;
  // The normals decide which way is out, so the order of a face's corners doesn't matter.
  return glm::dot(area, outwards) < 0 ? -area : area;
}

void Sculpture::Tidy() {
  // Put as a negation, so that an area that is not a number goes too.
  std::erase_if(Faces, [this](const Face& face) { return !(glm::length(AreaOf(face)) > 1e-6f); });
  std::vector<Corner> kept;
  std::vector<int> newIndices(Corners.size(), -1);
  std::map<CornerKey, int> known;
  for (auto& face : Faces) {
    for (int i = 0; i < 3; ++i) {
      const Corner& corner = Corners[face.Corners[i]];
      int& index = newIndices[face.Corners[i]];
      // A new key gets the next free index, which is how the line below knows that the corner has
      // yet to be stored. With 5 kept, a new one gets 5, a known one less.
      if (index < 0) index = known.try_emplace(KeyOf(corner), kept.size()).first->second;
      if (index == int(kept.size())) kept.push_back(corner);
      face.Corners[i] = index;
    }
  }
  Corners = std::move(kept);
  // Merging may have made two corners of a face the same.
  std::erase_if(Faces, [](const Face& face) {
    return face.Corners.x == face.Corners.y || face.Corners.y == face.Corners.z || face.Corners.z == face.Corners.x;
  });
}

}  // namespace workshop
