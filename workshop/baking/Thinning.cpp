/*
 * Takes out corners that a model can do without, by sliding them into a neighbour where shape,
 * normals and colours stay nearly the same. Thinner only changes the indices in the faces and
 * leaves the lists of corners and faces as long as they are, so its own tables stay valid through
 * all passes. Tidy clears away the leftovers at the end. Neighbours are found by shared indices,
 * so corners that are alike should have been merged before.
 */
#include "workshop/baking/Thinning.h"

namespace workshop {

using namespace engine;

namespace {

// These are distances over all channels together: one channel may be off by 7 levels of 255, but
// not two at once.
constexpr float PlaceTolerance = 0.001f, NormalTolerance = 0.06f, ColorTolerance = 7 / 255.0f;

Vec4 Channels(Color color) { return {color.R, color.G, color.B, color.A}; }

// Slides one corner after the other into a neighbour.
class Thinner {
 public:
  explicit Thinner(Sculpture& sculpture)
      : _sculpture(sculpture), _facesAt(sculpture.Corners.size()), _goneIn(sculpture.Faces.size()) {
    for (int face = 0; face < int(sculpture.Faces.size()); ++face) {
      for (int i = 0; i < 3; ++i) _facesAt[CornersOf(face)[i]].push_back(face);
    }
  }

  // Whether any has gone.
  bool Pass() {
    bool hasThinned = false;
    for (int corner = 0; corner < int(_facesAt.size()); ++corner) {
      // Stops at the first way that works. A corner that has gone has no faces left, so it offers
      // no ways later.
      hasThinned |= std::ranges::any_of(WaysOf(corner), [&](int into) { return TrySlide(corner, into); });
    }
    return hasThinned;
  }

 private:
  glm::ivec3& CornersOf(int face) { return _sculpture.Faces[face].Corners; }
  static bool Has(glm::ivec3 corners, int corner) { return glm::any(glm::equal(corners, glm::ivec3(corner))); }
  // Twice the true area, like Sculpture::AreaOf, and the limits in TrySlide are in that measure.
  float AreaOf(glm::ivec3 corners) const { return glm::length(_sculpture.AreaOf({corners})); }

  static glm::ivec3 Replaced(glm::ivec3 corners, int corner, int by) {
    return glm::mix(corners, glm::ivec3(by), glm::equal(corners, glm::ivec3(corner)));
  }

  // A corner on a rim may only slide along it, and one where two surfaces touch not at all.
  std::vector<int> WaysOf(int corner) {
    std::vector<int> ways = NeighboursOf(corner), alongRim;
    // An edge inside a surface has two faces, one on a rim has one, and one where surfaces meet
    // has three or more. A plain rim corner has two such neighbours. With any other number it
    // stays where it is.
    std::ranges::copy_if(ways, std::back_inserter(alongRim), [&](int other) {
      return std::ranges::count_if(_facesAt[corner], [&](int face) { return Has(CornersOf(face), other); }) != 2;
    });
    if (alongRim.empty()) return ways;
    return alongRim.size() == 2 ? alongRim : std::vector<int>();
  }

  // The nearest first.
  std::vector<int> NeighboursOf(int corner) {
    std::vector<int> neighbours;
    for (int face : _facesAt[corner]) {
      for (int i = 0; i < 3; ++i) {
        int other = CornersOf(face)[i];
        if (other != corner && !std::ranges::count(neighbours, other)) neighbours.push_back(other);
      }
    }
    auto& all = _sculpture.Corners;
    std::ranges::sort(neighbours, {}, [&](int i) { return glm::distance(all[i].Position, all[corner].Position); });
    return neighbours;
  }

  // The faces that are left must cover just what they all did, and show the same where any corner has been.
  bool TrySlide(int corner, int into) {
    std::vector<int> left, gone{corner};
    float before = 0, after = 0;
    for (int face : _facesAt[corner]) {
      before += AreaOf(CornersOf(face));
      // A face that has both corners shrinks to nothing, and the others must take over its area.
      if (Has(CornersOf(face), into)) continue;
      float area = AreaOf(Replaced(CornersOf(face), corner, into));
      if (area < 1e-5f) return false;
      after += area;
      left.push_back(face);
    }
    // A sum that has grown means that faces fold over each other or leave the surface, and one
    // that has shrunk means that something is uncovered.
    if (std::abs(after - before) > before * 2e-4f) return false;

    // Corners that went earlier are tested again with each slide, so small errors can't add up
    // from pass to pass.
    for (int face : _facesAt[corner]) gone.insert(gone.end(), _goneIn[face].begin(), _goneIn[face].end());
    std::vector<int> homes;
    for (int one : gone) {
      auto home =
          std::ranges::find_if(left, [&](int face) { return Shows(Replaced(CornersOf(face), corner, into), one); });
      // Nothing has been changed up to here, so a refusal leaves everything as it was.
      if (home == left.end()) return false;
      homes.push_back(*home);
    }
    Slide(corner, into);
    // Only after Slide, which empties these lists for all faces around the corner.
    for (size_t i = 0; i < gone.size(); ++i) _goneIn[homes[i]].push_back(gone[i]);
    return true;
  }

  void Slide(int corner, int into) {
    // The list is taken out first, as the loop erases from the lists of the corners that it
    // visits, this one among them.
    for (int face : std::exchange(_facesAt[corner], {})) {
      _goneIn[face].clear();
      if (Has(CornersOf(face), into)) {
        // The face itself stays, with two equal corners, until Tidy drops it.
        for (int i = 0; i < 3; ++i) std::erase(_facesAt[CornersOf(face)[i]], face);
      } else {
        _facesAt[into].push_back(face);
      }
      CornersOf(face) = Replaced(CornersOf(face), corner, into);
    }
  }

  // Whether the triangle, blended between its corners, looks at this place as the corner did. It
  // must have an area, as that divides, and TrySlide has seen to it.
  bool Shows(glm::ivec3 corners, int corner) const {
    auto& all = _sculpture.Corners;
    auto &a = all[corners.x], &b = all[corners.y], &c = all[corners.z], &wanted = all[corner];
    Vec3 up = glm::cross(b.Position - a.Position, c.Position - a.Position);
    auto weight = [&](auto& from, auto& to) {
      return glm::dot(up, glm::cross(to.Position - from.Position, wanted.Position - from.Position)) / glm::dot(up, up);
    };
    // They add up to 1: a third each in the middle, and (1, 0, 0) at the first corner. One below 0
    // means outside, and the small slack below admits places right on an edge.
    Vec3 weights(weight(b, c), weight(c, a), weight(a, b));
    auto fits = [&](auto of, float tolerance) {
      return glm::distance(of(a) * weights.x + of(b) * weights.y + of(c) * weights.z, of(wanted)) <= tolerance;
    };
    return glm::all(glm::greaterThan(weights, Vec3(-1e-3f))) &&
           fits([](auto& x) { return x.Position; }, PlaceTolerance) &&
           fits([](auto& x) { return x.Normal; }, NormalTolerance) &&
           fits([](auto& x) { return Channels(x.Paint); }, ColorTolerance) &&
           fits([](auto& x) { return Channels(x.Glow); }, 2 * ColorTolerance);
  }

  Sculpture& _sculpture;
  std::vector<std::vector<int>> _facesAt;
  // For each face, the corners that have gone from where it is.
  std::vector<std::vector<int>> _goneIn;
};

}  // namespace

void Thin(Sculpture& sculpture) {
  constexpr int MostPasses = 4;
  Thinner thinner(sculpture);
  // A slide changes the neighbours of others and may open a way for them, hence several passes. It
  // ends early when one has changed nothing.
  for (int pass = 0; pass < MostPasses && thinner.Pass(); ++pass) continue;
  sculpture.Tidy();
}

}  // namespace workshop
